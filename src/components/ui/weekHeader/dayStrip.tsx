import type { ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';
import { dateFormat, WEEKDAY_AND_DATE } from '@/utils/dateFormat';
import { localDayKey } from '@/utils/localDayKey';
import { cn } from '../cn';
import { Pressable } from '../pressable';
import { Text } from '../variantText';

export interface DayStripProps extends Omit<ViewProps, 'children'> {
  data: readonly Date[];
  selectedDate?: Date;
  today?: Date;
  /** Makes the days buttons; receives the date as it stands in the data. */
  onSelect?: (date: Date) => void;
  disabledDates?: readonly Date[];
  weekdayFormat?: 'narrow' | 'short' | 'long';
  locale?: string;
  leadingSlot?: ReactNode;
  a11yLabels?: {
    dayButton?: (weekday: string, dayOfMonth: number, date: Date) => string | undefined;
  };
  testIDs?: { dayButton?: (dayKey: string) => string };
}

/** A row of days, each with its weekday above its number. */
export function DayStrip({
  data,
  selectedDate,
  today,
  onSelect,
  disabledDates = [],
  weekdayFormat = 'short',
  locale,
  leadingSlot,
  a11yLabels,
  testIDs,
  className,
  ...props
}: DayStripProps) {
  const selectedKey = selectedDate && localDayKey(selectedDate);
  const todayKey = today && localDayKey(today);
  const disabledKeys = new Set(disabledDates.map(localDayKey));
  const weekdays = dateFormat(locale, { weekday: weekdayFormat });
  const fullDates = dateFormat(locale, WEEKDAY_AND_DATE);
  return (
    <View className={cn('border-border flex-row border-b', className)} {...props}>
      {leadingSlot}
      {data.map((date) => {
        const key = localDayKey(date);
        const weekday = weekdays.format(date);
        const label = a11yLabels?.dayButton?.(weekday, date.getDate(), date);
        return (
          <DayCell
            key={key}
            weekday={weekday}
            dayOfMonth={date.getDate()}
            isSelected={key === selectedKey}
            isToday={key === todayKey}
            isDisabled={disabledKeys.has(key)}
            label={label || fullDates.format(date)}
            testID={testIDs?.dayButton?.(key)}
            onPress={onSelect && (() => onSelect(date))}
          />
        );
      })}
    </View>
  );
}

interface DayCellProps {
  weekday: string;
  dayOfMonth: number;
  isSelected: boolean;
  isToday: boolean;
  isDisabled: boolean;
  label: string;
  testID?: string;
  onPress?: () => void;
}

function DayCell({
  weekday,
  dayOfMonth,
  isSelected,
  isToday,
  isDisabled,
  label,
  testID,
  onPress,
}: DayCellProps) {
  const className = cn(
    'flex-1 flex-col items-center justify-center gap-1.5 py-2',
    isDisabled && 'opacity-50',
  );
  const content = (
    <>
      <Text
        numberOfLines={1}
        className={cn(
          'text-xs font-medium',
          isSelected ? 'text-foreground' : 'text-muted-foreground',
        )}
      >
        {weekday}
      </Text>
      <View
        className={cn(
          'size-8 items-center justify-center rounded-full',
          isToday && 'bg-primary-subtle',
          isSelected && 'bg-primary',
        )}
      >
        <Text
          className={cn(
            'text-muted-foreground text-sm tabular-nums',
            isToday && 'text-primary-subtle-foreground',
            isSelected && 'text-primary-foreground font-semibold',
          )}
        >
          {dayOfMonth}
        </Text>
      </View>
    </>
  );
  if (!onPress) {
    return (
      <View
        accessible
        accessibilityLabel={label}
        aria-disabled={isDisabled}
        testID={testID}
        className={className}
      >
        {content}
      </View>
    );
  }
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      accessibilityState={{ selected: isSelected, disabled: isDisabled }}
      testID={testID}
      disabled={isDisabled}
      onPress={onPress}
      className={className}
    >
      {content}
    </Pressable>
  );
}
