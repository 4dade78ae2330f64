import { TestIDs } from '@/components/ui/testIds';
import { WeekHeader } from '@/components/ui/weekHeader';
import { toBcp47, useTranslation } from '@/localization';
import { dayCellA11yLabel, dayKey, getISOWeekNumber } from '@/utils/countryClock';
import { dateFormat } from '@/utils/dateFormat';
import type { useCalendarPage } from './useCalendarPage';

const testIDs = TestIDs.calendar;

/** The week by its number and dates, the steps to its neighbours, and its days. */
export function CalendarWeekHeader({ page }: { page: ReturnType<typeof useCalendarPage> }) {
  const { t } = useTranslation();
  const { days, today } = page;
  const localeTag = toBcp47(t.locale);
  const date = dateFormat(localeTag, { day: 'numeric', month: 'long' });
  const [first, last] = [days[0] ?? today, days.at(-1) ?? today];
  return (
    <WeekHeader
      className="bg-background shrink-0 pt-4"
      navClassName="px-4 pb-4"
      title={t('v3.calendar.week.title', { week: getISOWeekNumber(first) })}
      subtitle={t('v3.calendar.week.range', { start: date.format(first), end: date.format(last) })}
      onPrev={page.onPrevWeek}
      onNext={page.onNextWeek}
      navA11yLabels={{
        prev: t('v3.calendar.week.previousLabel'),
        next: t('v3.calendar.week.nextLabel'),
      }}
      navTestIDs={{ prev: testIDs.nav.prevWeek, next: testIDs.nav.nextWeek }}
      days={days}
      selectedDate={page.selectedDay}
      today={today}
      onSelectDay={page.onSelectDay}
      weekdayFormat="narrow"
      locale={localeTag}
      stripA11yLabels={{
        dayButton: (_weekday, _number, day) =>
          dayCellA11yLabel(day, localeTag, dayKey(day) === dayKey(today), t),
      }}
      stripTestIDs={{ dayButton: testIDs.strip.dayButton }}
    />
  );
}
