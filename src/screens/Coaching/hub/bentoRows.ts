import { BENTO_GAP, BENTO_SIX_COLUMNS_FROM, BENTO_TWO_COLUMNS_FROM } from '@/components/ui/bento';

/** In the order in which they stand one below the other. */
export const HUB_TILES = [
  'coach',
  'calendar',
  'tasks',
  'session',
  'notes',
  'resources',
  'attendance',
  'homework',
] as const;

export type HubTile = (typeof HUB_TILES)[number];

type Row = readonly (readonly [tile: HubTile, columns: number])[];

const SIX_COLUMNS: readonly Row[] = [
  [
    ['coach', 2],
    ['calendar', 2],
    ['tasks', 2],
  ],
  [
    ['session', 4],
    ['resources', 2],
  ],
  [
    ['attendance', 2],
    ['homework', 2],
    ['notes', 2],
  ],
];

const TWO_COLUMNS: readonly Row[] = [
  [
    ['coach', 1],
    ['calendar', 1],
  ],
  [
    ['tasks', 1],
    ['resources', 1],
  ],
  [['session', 2]],
  [
    ['attendance', 1],
    ['homework', 1],
  ],
  [['notes', 1]],
];

export type BentoCell = { tile: HubTile; width: number };

/** The hub's grid for a width; nothing where the cards stand one below the other. */
export function coachingBentoRows(width: number): BentoCell[][] | undefined {
  if (width < BENTO_TWO_COLUMNS_FROM) return undefined;
  const isWide = width >= BENTO_SIX_COLUMNS_FROM;
  const columns = isWide ? 6 : 2;
  const column = (width - (columns - 1) * BENTO_GAP) / columns;
  return (isWide ? SIX_COLUMNS : TWO_COLUMNS).map((row) =>
    row.map(([tile, span]) => ({ tile, width: span * column + (span - 1) * BENTO_GAP })),
  );
}
