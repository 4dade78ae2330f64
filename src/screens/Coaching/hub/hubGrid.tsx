import { type ReactNode, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { BENTO_GAP, BENTO_TILE_HEIGHT } from '@/components/ui/bento';
import { coachingBentoRows, HUB_TILES, type HubTile } from './bentoRows';
import { CoachCard } from './coachCard';
import type { PlacedCardProps } from './hubCard';
import { LastSessionCard } from './lastSessionCard';
import { NotesCard } from './notesCard';
import { ResourcesCard } from './resourcesCard';
import { AttendanceTrackerCard, HomeworkTrackerCard } from './trackerCards';
import { UpcomingEventsCard } from './upcomingEventsCard';
import { UpcomingTasksCard } from './upcomingTasksCard';

/** Of the page around the cards. */
export const HUB_PADDING = 16;

interface HubGridProps {
  /** The student has a coach: what the cards read beside the overview may be read. */
  isActive: boolean;
  testID?: string;
}

/** The hub's cards, in tiles where there is room for columns. */
export function HubGrid({ isActive, testID }: HubGridProps) {
  const window = useWindowDimensions();
  const [measured, setMeasured] = useState<number>();
  // A good guess spares all cards from being drawn twice.
  const rows = coachingBentoRows(measured ?? window.width - 2 * HUB_PADDING);

  const cards: Record<HubTile, (place: PlacedCardProps) => ReactNode> = {
    coach: (place) => <CoachCard {...place} />,
    calendar: (place) => <UpcomingEventsCard {...place} />,
    tasks: (place) => <UpcomingTasksCard {...place} />,
    session: (place) => <LastSessionCard {...place} />,
    notes: (place) => <NotesCard enabled={isActive} {...place} />,
    resources: (place) => <ResourcesCard {...place} />,
    attendance: (place) => <AttendanceTrackerCard {...place} />,
    homework: (place) => <HomeworkTrackerCard {...place} />,
  };

  return (
    <View
      testID={testID}
      onLayout={({ nativeEvent }) => setMeasured(nativeEvent.layout.width)}
      style={{ gap: BENTO_GAP }}
    >
      {rows
        ? rows.map((row) => (
            <View key={row[0]?.tile} className="flex-row" style={{ gap: BENTO_GAP }}>
              {row.map(({ tile, width }) => (
                <View key={tile} style={{ width, height: BENTO_TILE_HEIGHT }}>
                  {cards[tile]({ layout: 'fill' })}
                </View>
              ))}
            </View>
          ))
        : HUB_TILES.map((tile) => <View key={tile}>{cards[tile]({})}</View>)}
    </View>
  );
}
