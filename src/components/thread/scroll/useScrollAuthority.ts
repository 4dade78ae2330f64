import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { Dimensions, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { isAndroid } from '@/platform/platformFacts';
import { CHAT_BOTTOM_FOLLOW_THRESHOLD } from '../threadLayout';
import { hasSentRowArrived } from './authority';
import { createScrollAuthority, type ScrollHost } from './createScrollAuthority';
import { derivePinRelease, findLastLiveRowAfterTurn, findLastUserRow } from './pinRelease';
import { useAtBottom } from './useAtBottom';

/** How much of the visible height a long question may take before its answer. */
const PIN_ANCHOR_MAX_FRACTION = 0.6;
/** A finger that lets go slower than this leaves the list where it is. */
const REST_VELOCITY = 0.05;
const GROWTH_SETTLE_MS = isAndroid ? 250 : undefined;

/** Until the list is measured it counts as being as high as the window. */
export const FALLBACK_FOLLOW_THRESHOLD_FRACTION =
  CHAT_BOTTOM_FOLLOW_THRESHOLD / Dimensions.get('window').height;

export const fractionOfViewport = (px: number, viewportHeight: number): number =>
  viewportHeight > 0 ? px / viewportHeight : FALLBACK_FOLLOW_THRESHOLD_FRACTION;

const KEEP_IN_PLACE = { size: true, data: true };
const FOLLOW_END = { animated: isAndroid, on: { dataAppend: true, itemLayout: true } };
/** A fast answer would outrun an animation, and the list would count as left by the student. */
const FOLLOW_STREAM = { ...FOLLOW_END, animated: false };

export interface ScrollAuthorityOptions
  extends Pick<
    ScrollHost,
    | 'listRef'
    | 'rows'
    | 'keyboard'
    | 'keyboardFreeze'
    | 'driveTravel'
    | 'driveCollapse'
    | 'listEndRef'
  > {
  /** Another conversation starts over. */
  conversationKey: string | undefined;
  /** How far below the list's top a sent message comes to stand. */
  viewOffset: number;
  isLoadingMore: boolean;
  isWaitingForResponse: boolean;
  pinOnSend?: boolean;
  restFittingThreadAtTop?: boolean;
  /** Clear space below the last row. */
  endPadding?: number;
  sentRowId?: string | null;
  threshold?: number;
  composerOverlap?: number;
  surfaceOverlap?: number;
}

/** Binds the scroll authority to one list. */
export function useScrollAuthority({
  conversationKey,
  viewOffset,
  isLoadingMore,
  isWaitingForResponse,
  pinOnSend = true,
  restFittingThreadAtTop = false,
  endPadding = 0,
  sentRowId = null,
  threshold = CHAT_BOTTOM_FOLLOW_THRESHOLD,
  composerOverlap = 0,
  surfaceOverlap = 0,
  ...means
}: ScrollAuthorityOptions) {
  const { rows, listEndRef } = means;
  const [authority] = useState(createScrollAuthority);
  const snapshot = useSyncExternalStore(authority.subscribe, authority.getSnapshot);
  const { pinnedRowId, travelPending, pillSuppressed } = snapshot;

  const atBottom = useAtBottom({
    conversationKey,
    threshold,
    listEndRef,
    growthSettleMs: GROWTH_SETTLE_MS,
    onViewportChange: authority.resizeViewport,
    onScrollMeasured: (distanceFromBottom) =>
      authority.dispatch({ type: 'SCROLL_SETTLED', distanceFromBottom, threshold }),
  });
  const { viewportHeight, distanceNow, refresh } = atBottom;

  const { id: lastUserRowId, index: lastUserRowIndex } = findLastUserRow(rows);
  const lastLiveRowId = findLastLiveRowAfterTurn(rows, lastUserRowIndex);
  const release =
    pinnedRowId === null ? 'hold' : derivePinRelease(pinnedRowId, rows, isWaitingForResponse);
  // Else the list would run to its end before the sent message is pinned.
  const isAboutToPin = pinOnSend && hasSentRowArrived(snapshot, { lastUserRowId, sentRowId });
  const followsEnd = snapshot.state === 'following-tail' && !isAboutToPin;
  const lastRow = rows.at(-1);
  const isStreaming = lastRow?.kind === 'assistant' && lastRow.isStreaming;
  const anchorIndex = pinnedRowId === null ? -1 : rows.findIndex(({ id }) => id === pinnedRowId);

  useLayoutEffect(() =>
    authority.serve({
      ...means,
      threshold,
      endPadding,
      restFittingThreadAtTop,
      distanceNow,
      refresh,
    }),
  );
  useLayoutEffect(() => authority.showConversation(conversationKey), [authority, conversationKey]);
  useLayoutEffect(() => {
    authority.dispatch({ type: isLoadingMore ? 'OLDER_PAGE_ARRIVING' : 'OLDER_PAGE_SETTLED' });
  }, [authority, isLoadingMore]);
  useLayoutEffect(() => authority.resizeComposer(composerOverlap), [authority, composerOverlap]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another conversation may have rows alike
  useLayoutEffect(() => {
    authority.dispatch({
      type: 'ROWS_CHANGED',
      rowCount: rows.length,
      lastUserRowId,
      lastUserRowIndex,
      viewOffset,
      pinOnSend,
      sentRowId,
      lastLiveRowId,
    });
  }, [
    authority,
    conversationKey,
    rows.length,
    lastUserRowId,
    lastUserRowIndex,
    viewOffset,
    pinOnSend,
    sentRowId,
    lastLiveRowId,
  ]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: measures are read when the release is due
  useLayoutEffect(() => {
    // The space below a released pin is gone: where it ended, the list may now end.
    if (pinnedRowId === null) return refresh();
    if (release === 'hold') return;
    if (release === 'unanswered' && travelPending) return;
    const distanceFromBottom = distanceNow();
    authority.dispatch({
      type: 'PIN_RELEASE_REQUESTED',
      pinnedRowId,
      release,
      distanceFromBottom,
      threshold,
    });
    refresh();
  }, [authority, release, pinnedRowId, travelPending, threshold]);
  useEffect(() => authority.dispose, [authority]);

  return {
    ...atBottom,
    state: snapshot.state,
    maintainScrollAtEnd: followsEnd ? (isStreaming ? FOLLOW_STREAM : FOLLOW_END) : undefined,
    followThresholdFraction: fractionOfViewport(threshold, viewportHeight),
    mvcp: KEEP_IN_PLACE,
    anchoredEndSpace:
      anchorIndex < 0
        ? undefined
        : {
            anchorIndex,
            anchorOffset: viewOffset,
            anchorMaxSize:
              viewportHeight > 0
                ? (viewportHeight - composerOverlap - surfaceOverlap) * PIN_ANCHOR_MAX_FRACTION
                : undefined,
            onSizeChanged: (size: number) => authority.dispatch({ type: 'PIN_SIZE_CHANGED', size }),
            onReady: () => authority.dispatch({ type: 'PIN_READY' }),
          },

    handleContentSizeChange(width: number, height: number) {
      atBottom.handleContentSizeChange(width, height);
      authority.resizeContent(height);
    },
    handleReady: authority.showList,
    handleScrollBeginDrag: authority.beginDrag,
    handleScrollToTop: authority.travelToStart,
    handleScrollEndDrag({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      authority.endDrag();
      const speed = Math.abs(nativeEvent.velocity?.y ?? Number.POSITIVE_INFINITY);
      if (speed < REST_VELOCITY) authority.rest();
    },
    handleMomentumScrollEnd: authority.rest,
    travelToStartIntent: snapshot.travelToStartIntent,
    endTravelToStart: authority.endTravelToStart,
    requestBottom: authority.requestBottom,
    pillSuppressed,
    showScrollToBottom: (!atBottom.isAtBottom || snapshot.pillForced) && !pillSuppressed,
  };
}
