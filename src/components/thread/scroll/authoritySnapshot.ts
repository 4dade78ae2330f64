import { isPillForced, isPillSuppressed, type ScrollAuthorityContext } from './authority';

/** What of the scroll authority is drawn. Its measures change with every scroll, this seldom does. */
export type ScrollAuthoritySnapshot = Pick<
  ScrollAuthorityContext,
  'state' | 'pinnedRowId' | 'lastUserRowId' | 'consumedSentRowId' | 'awaitingFirstLand'
> & {
  travelPending: boolean;
  pillSuppressed: boolean;
  pillForced: boolean;
  /** The student is on the way to the first message. */
  travelToStartIntent: boolean;
};

export const snapshotOf = (
  context: ScrollAuthorityContext,
  travelToStartIntent: boolean,
): ScrollAuthoritySnapshot => ({
  state: context.state,
  pinnedRowId: context.pinnedRowId,
  lastUserRowId: context.lastUserRowId,
  consumedSentRowId: context.consumedSentRowId,
  awaitingFirstLand: context.awaitingFirstLand,
  travelPending: context.pendingTravel !== null,
  pillSuppressed: isPillSuppressed(context),
  pillForced: isPillForced(context),
  travelToStartIntent,
});

export const isSameSnapshot = (
  one: ScrollAuthoritySnapshot,
  other: ScrollAuthoritySnapshot,
): boolean =>
  (Object.keys(one) as (keyof ScrollAuthoritySnapshot)[]).every((key) => one[key] === other[key]);
