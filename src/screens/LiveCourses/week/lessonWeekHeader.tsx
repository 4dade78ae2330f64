import { TestIDs } from '@/components/ui/testIds';
import { WeekHeader } from '@/components/ui/weekHeader';
import type { FetchedWeek } from '@/data/liveCourses/useLiveCourseWeek';
import { type TranslateFn, toBcp47, useTranslation } from '@/localization';
import { dateFromDayKey, dayCellA11yLabel, dayKey } from '@/utils/countryClock';
import { dateFormat } from '@/utils/dateFormat';
import type { UpcomingWeek } from './useUpcomingWeek';
import { countryTodayKey } from './weekDays';

const testIDs = TestIDs.liveCourses.upcomingWeek;

function rangeOf(days: readonly Date[], t: TranslateFn): string | undefined {
  const [first, last] = [days[0], days.at(-1)];
  if (!first || !last) return undefined;
  const day = dateFormat(toBcp47(t.locale), { day: 'numeric', month: 'long' });
  return t('v3.calendar.week.range', { start: day.format(first), end: day.format(last) });
}

interface LessonWeekHeaderProps
  extends Pick<UpcomingWeek, 'dayIndex' | 'showPrevious' | 'showNext' | 'selectDay'> {
  week: FetchedWeek;
}

/** Which week it is, its neighbours and its days. */
export function LessonWeekHeader({
  week,
  dayIndex,
  showPrevious,
  showNext,
  selectDay,
}: LessonWeekHeaderProps) {
  const { t } = useTranslation();
  const localeTag = toBcp47(t.locale);
  const dates = week.results.map(({ day }) => dateFromDayKey(day));
  const days = dates.filter((date) => date !== null);
  const today = countryTodayKey(week);
  return (
    <WeekHeader
      title={t('v3.calendar.week.title', { week: week.current })}
      subtitle={rangeOf(days, t)}
      onPrev={showPrevious}
      onNext={showNext}
      prevDisabled={week.prev === null}
      nextDisabled={week.next === null}
      navA11yLabels={{
        prev: t('v3.calendar.week.previousLabel'),
        next: t('v3.calendar.week.nextLabel'),
      }}
      navTestIDs={{ prev: testIDs.prevWeek, next: testIDs.nextWeek }}
      days={days}
      selectedDate={dates[dayIndex] ?? undefined}
      today={(today && dateFromDayKey(today)) || undefined}
      onSelectDay={(date) => {
        const index = week.results.findIndex(({ day }) => day === dayKey(date));
        if (index >= 0) selectDay(index);
      }}
      weekdayFormat="narrow"
      locale={localeTag}
      stripA11yLabels={{
        dayButton: (_, __, date) => dayCellA11yLabel(date, localeTag, dayKey(date) === today, t),
      }}
      stripTestIDs={{ dayButton: testIDs.dayButton }}
      className="gap-2 px-2 pb-2"
    />
  );
}
