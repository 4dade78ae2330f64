import { View, type ViewProps } from 'react-native';
import { cn } from '../cn';
import { DayStrip, type DayStripProps } from './dayStrip';
import { WeekNavigator, type WeekNavigatorProps } from './weekNavigator';

type NavigatorProps = Pick<
  WeekNavigatorProps,
  'title' | 'subtitle' | 'onPrev' | 'onNext' | 'prevDisabled' | 'nextDisabled' | 'chevronPosition'
>;

type StripProps = Pick<
  DayStripProps,
  'selectedDate' | 'today' | 'disabledDates' | 'weekdayFormat' | 'leadingSlot' | 'locale'
>;

interface WeekHeaderProps extends Omit<ViewProps, 'children'>, NavigatorProps, StripProps {
  navA11yLabels: WeekNavigatorProps['a11yLabels'];
  navTestIDs?: WeekNavigatorProps['testIDs'];
  navClassName?: string;
  /** Without them there is no strip. */
  days?: readonly Date[];
  onSelectDay?: DayStripProps['onSelect'];
  stripA11yLabels?: DayStripProps['a11yLabels'];
  stripTestIDs?: DayStripProps['testIDs'];
  stripClassName?: string;
}

/** The top of a screen that shows a week: its title with the steps, and its days. */
export function WeekHeader({
  title,
  subtitle,
  onPrev,
  onNext,
  prevDisabled,
  nextDisabled,
  chevronPosition = 'trailing',
  navA11yLabels,
  navTestIDs,
  navClassName,
  days,
  selectedDate,
  today,
  onSelectDay,
  disabledDates,
  weekdayFormat,
  leadingSlot,
  locale,
  stripA11yLabels,
  stripTestIDs,
  stripClassName,
  className,
  ...props
}: WeekHeaderProps) {
  return (
    <View className={cn('w-full flex-col', className)} {...props}>
      <WeekNavigator
        title={title}
        subtitle={subtitle}
        onPrev={onPrev}
        onNext={onNext}
        prevDisabled={prevDisabled}
        nextDisabled={nextDisabled}
        chevronPosition={chevronPosition}
        a11yLabels={navA11yLabels}
        testIDs={navTestIDs}
        className={navClassName}
      />
      {days && (
        <DayStrip
          data={days}
          selectedDate={selectedDate}
          today={today}
          onSelect={onSelectDay}
          disabledDates={disabledDates}
          weekdayFormat={weekdayFormat}
          leadingSlot={leadingSlot}
          locale={locale}
          a11yLabels={stripA11yLabels}
          testIDs={stripTestIDs}
          className={stripClassName}
        />
      )}
    </View>
  );
}
