import { type ReactElement, useMemo, useRef } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { CalendarEventBlock } from '@/components/calendar/eventBlock';
import type { CalendarEvent } from '@/components/calendar/eventKinds';
import { cn } from '@/components/ui/cn';
import type { PullToRefreshProps } from '@/components/ui/pullToRefresh';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';
import { toBcp47, useTranslation } from '@/localization';
import { type CountryClock, countryClockKey, countryNow, dayKey } from '@/utils/countryClock';
import { CLOCK_TIME, dateFormat, WEEKDAY_AND_DATE } from '@/utils/dateFormat';
import { useCalendarInstant } from '@/utils/react/useCalendarInstant';
import { twoDigits } from '@/utils/twoDigits';
import { eventsOfDay, type PositionedEvent } from './dayLayout';
import { useGridScrollPosition } from './useGridScrollPosition';

const HOUR_HEIGHT = 48;
const HOURS = Array.from({ length: 24 }, (_, hour) => hour);
/** How far the number of an hour stands above its line. */
const LABEL_OVERHANG = 6;
/** A lower block has no room for a second line, whatever the size of the type. */
const MIN_HEIGHT_FOR_TIME = 30;
/** As large as the numbers of the hours can be beside the day. */
const MAX_LABEL_SCALE = 1.5;

/** Hours grow with the type, or the texts of an event would be cut through. */
const useHourHeight = () => HOUR_HEIGHT * Math.max(1, useWindowDimensions().fontScale);

interface CalendarTimeGridProps {
  day: Date;
  events: readonly CalendarEvent[];
  clock: CountryClock;
  /** Hides the day, which can still be pulled to refresh. */
  isCovered: boolean;
  refreshControl: ReactElement<PullToRefreshProps>;
  onEventPress: (id: string) => void;
}

/** The hours of a day with its events, and a line at the present time. */
export function CalendarTimeGrid({
  day,
  events,
  clock,
  isCovered,
  refreshControl,
  onEventPress,
}: CalendarTimeGridProps) {
  const { t } = useTranslation();
  const scrollView = useRef<ScrollView>(null);
  const hourHeight = useHourHeight();
  const key = dayKey(day);
  const positioned = useMemo(() => eventsOfDay(events, key), [events, key]);

  const presentHourOffset = () => {
    const now = new Date();
    const hour = (countryNow(clock, now) ?? now).getHours();
    return Math.max(0, hour * hourHeight - LABEL_OVERHANG);
  };
  const { isPositioned, onContentSizeChange } = useGridScrollPosition(
    scrollView,
    presentHourOffset,
    `${key} ${countryClockKey(clock)}`,
  );

  return (
    <View className="flex-1">
      <ScrollView
        ref={scrollView}
        accessibilityLabel={t('v3.calendar.grid.label')}
        refreshControl={refreshControl}
        onContentSizeChange={onContentSizeChange}
        className="flex-1"
        contentContainerClassName="pb-4"
      >
        <View className={cn('flex-row px-4', !isPositioned && 'opacity-0')}>
          <HourLabels hourHeight={hourHeight} />
          <View className="border-border flex-1 border-l">
            {HOURS.map((hour) => (
              <View
                key={hour}
                className="border-border/50 border-b"
                style={{ height: hourHeight }}
              />
            ))}
            {positioned.length === 0 && !isCovered && <EmptyDayLabel day={day} />}
            {positioned.map((event) => (
              <EventBox
                key={event.id}
                event={event}
                hourHeight={hourHeight}
                onPress={onEventPress}
              />
            ))}
            <NowLine day={key} clock={clock} hourHeight={hourHeight} />
          </View>
        </View>
      </ScrollView>
      {isCovered && <View pointerEvents="none" className="bg-background absolute inset-0" />}
    </View>
  );
}

const HourLabels = ({ hourHeight }: { hourHeight: number }) => (
  <View aria-hidden importantForAccessibility="no-hide-descendants" className="w-8 shrink-0">
    {HOURS.map((hour) => (
      <View key={hour} style={{ height: hourHeight }}>
        {hour > 0 && (
          <Text
            maxFontSizeMultiplier={MAX_LABEL_SCALE}
            className="text-muted-foreground text-3xs absolute right-1.5 -left-4 text-right tabular-nums"
            style={{ top: -LABEL_OVERHANG }}
          >
            {`${twoDigits(hour)}:00`}
          </Text>
        )}
      </View>
    ))}
  </View>
);

/** What a screen reader finds on a day without events. */
function EmptyDayLabel({ day }: { day: Date }) {
  const { t } = useTranslation();
  const date = dateFormat(toBcp47(t.locale), WEEKDAY_AND_DATE).format(day);
  return (
    <View
      accessible
      role="group"
      aria-label={t('v3.calendar.grid.noEventsA11y', { day: date })}
      pointerEvents="none"
      className="absolute inset-x-0 top-0"
      style={{ height: HOUR_HEIGHT }}
    />
  );
}

interface EventBoxProps {
  event: PositionedEvent;
  hourHeight: number;
  onPress: (id: string) => void;
}

function EventBox({ event, hourHeight, onPress }: EventBoxProps) {
  const { t } = useTranslation();
  const { id, title, color, start, end, startHour, endHour, col, cols } = event;
  const localeTag = toBcp47(t.locale);
  const time = dateFormat(localeTag, CLOCK_TIME);
  const range = `${time.format(start)} – ${time.format(end)}`;
  const date = dateFormat(localeTag, WEEKDAY_AND_DATE).format(start);
  const hours = endHour - startHour;
  return (
    <View
      className="absolute px-px"
      style={{
        top: startHour * hourHeight,
        height: hours * hourHeight,
        width: `${100 / cols}%`,
        left: `${(100 / cols) * col}%`,
      }}
    >
      <CalendarEventBlock
        color={color}
        title={title}
        subtitle={hours * HOUR_HEIGHT < MIN_HEIGHT_FOR_TIME ? null : range}
        accessibilityLabel={[date, title, range].join(', ')}
        testID={TestIDs.calendar.grid.event(id)}
        onPress={() => onPress(id)}
        className="flex-1"
      />
    </View>
  );
}

interface NowLineProps {
  /** The day of the grid. */
  day: string;
  clock: CountryClock;
  hourHeight: number;
}

/** Ticks by itself, so that nothing else is drawn every minute. */
function NowLine({ day, clock, hourHeight }: NowLineProps) {
  const { t } = useTranslation();
  const instant = useCalendarInstant();
  const now = countryNow(clock, instant) ?? instant;
  if (dayKey(now) !== day) return null;
  const top = (now.getHours() + now.getMinutes() / 60) * hourHeight;
  return (
    <View pointerEvents="none" className="absolute inset-x-0 z-10" style={{ top }}>
      <View
        accessible
        role="group"
        aria-label={t('v3.calendar.grid.nowLabel')}
        className="bg-now-indicator h-px"
      />
      <View
        aria-hidden
        className="bg-now-indicator absolute -top-[5px] -left-[5px] size-2.5 rounded-full"
      />
    </View>
  );
}
