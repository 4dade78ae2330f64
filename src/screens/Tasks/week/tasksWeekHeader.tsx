import { TestIDs } from '@/components/ui/testIds';
import { WeekHeader, WeekNavigatorTitlePlaceholder } from '@/components/ui/weekHeader';
import { toBcp47, useTranslation } from '@/localization';
import { dateFromDayKey, dayCellA11yLabel, dayKey } from '@/utils/countryClock';
import { dateFormat } from '@/utils/dateFormat';
import type { useTasksPage } from './useTasksPage';

/** The coach's week by its number and dates, the steps to its neighbours, and its days. */
export function TasksWeekHeader({ page }: { page: ReturnType<typeof useTasksPage> }) {
  const { t } = useTranslation();
  const { days, today, headerWeek, selectedDay } = page;
  const localeTag = toBcp47(t.locale);
  const number = headerWeek?.number ?? null;
  const range = [days[0], days.at(-1)].map((day) =>
    dateFormat(localeTag, { day: 'numeric', month: 'long' }).format(day),
  );
  return (
    <WeekHeader
      className="bg-background shrink-0 pt-4"
      navClassName="px-4 pb-4"
      title={
        number === null ? (
          <WeekNavigatorTitlePlaceholder>
            {t('v3.tasks.week.title', { week: '00' })}
          </WeekNavigatorTitlePlaceholder>
        ) : (
          t('v3.tasks.week.title', { week: number })
        )
      }
      subtitle={range.join(' - ')}
      onPrev={page.onPrevWeek}
      onNext={page.onNextWeek}
      prevDisabled={!page.canStepBack}
      nextDisabled={!page.canStepAhead}
      navA11yLabels={{
        prev: t('v3.tasks.week.previousLabel'),
        next: t('v3.tasks.week.nextLabel'),
      }}
      navTestIDs={{ prev: TestIDs.tasks.nav.prevWeek, next: TestIDs.tasks.nav.nextWeek }}
      days={days}
      selectedDate={(selectedDay && dateFromDayKey(selectedDay)) || undefined}
      today={dateFromDayKey(today) ?? undefined}
      onSelectDay={page.onSelectDay}
      weekdayFormat="narrow"
      locale={localeTag}
      stripA11yLabels={{
        dayButton: (_weekday, _number, day) =>
          dayCellA11yLabel(day, localeTag, dayKey(day) === today, t),
      }}
      stripTestIDs={{ dayButton: TestIDs.tasks.strip.dayButton }}
    />
  );
}
