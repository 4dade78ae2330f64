import { type RefObject, useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { Dimensions, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { isAndroid } from '@/platform/platformFacts';
import { CHAT_BOTTOM_FOLLOW_THRESHOLD } from '../threadLayout';
import { hasSentRowArrived, isFollowingTail } from './authority';
import { createListWatch } from './createListWatch';
import { createScrollAuthority, type ScrollHost } from './createScrollAuthority';
import { derivePinRelease, findLastLiveRowAfterTurn, findLastUserRow } from './pinRelease';
import { useAtBottom } from './useAtBottom';

/** How much of the visible height a long question may take before its answer. */
const PIN_ANCHOR_MAX_FRACTION = 0.6;
/** A finger that lets go slower than this leaves the list where it is. */
const REST_VELOCITY = 0.05;
const ANSWER_SETTLE_MS = 250;
const GROWTH_SETTLE_MS = isAndroid ? 250 : undefined;

/** Until the list is measured it counts as being as high as the window. */
export const FALLBACK_FOLLOW_THRESHOLD_FRACTION =
  CHAT_BOTTOM_FOLLOW_THRESHOLD / Dimensions.get('window').height;

export const fractionOfViewport = (px: number, viewportHeight: number): number =>
  viewportHeight > 0 ? px / viewportHeight : FALLBACK_FOLLOW_THRESHOLD_FRACTION;

const KEEP_IN_PLACE = { size: true, data: true };
const FOLLOW_END = { animated: isAndroid, on: { dataAppend: true, itemLayout: true } };
/** A fast answer would outrun an animation, and a thread that opens should not be seen moving. */
const FOLLOW_AT_ONCE = { ...FOLLOW_END, animated: false };

export interface ScrollAuthorityOptions
  extends Pick<
    ScrollHost,
    'listRef' | 'rows' | 'keyboard' | 'keyboardFreeze' | 'driveTravel' | 'driveCollapse'
  > {
  /** Where the content ends, clear space left out; -1 while that is unknown. */
  listEndRef?: RefObject<number>;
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
  /** The rows have their sizes. */
  onContentMeasured?: () => void;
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
  listEndRef,
  onContentMeasured,
  ...means
}: ScrollAuthorityOptions) {
  const { rows } = means;
  const [authority] = useState(createScrollAuthority);
  const [watch] = useState(() => createListWatch(authority));
  const snapshot = useSyncExternalStore(authority.subscribe, authority.getSnapshot);
  const { pinnedRowId, travelPending, pillSuppressed } = snapshot;

  // Only the student's own scrolling takes a list away from the end that it follows.
  const isHeadingForEnd = () =>
    isFollowingTail(authority.getContext()) &&
    means.listRef.current?.getState().isFollowingEnd === true;
  const atBottom = useAtBottom({
    conversationKey,
    threshold,
    listEndRef,
    isHeadingForEnd,
    growthSettleMs: GROWTH_SETTLE_MS,
    onViewportChange: watch.resizeViewport,
    onScrollMeasured(distanceFromBottom) {
      if (distanceFromBottom > threshold && isHeadingForEnd()) return;
      authority.dispatch({ type: 'SCROLL_SETTLED', distanceFromBottom, threshold });
    },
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
  const follow = isStreaming || snapshot.awaitingFirstLand ? FOLLOW_AT_ONCE : FOLLOW_END;
  const anchorIndex = pinnedRowId === null ? -1 : rows.findIndex(({ id }) => id === pinnedRowId);

  const handleContentSizeChange = (width: number, height: number) => {
    // The rows of an opening list have no sizes yet, and any thread seems to fit.
    if (!authority.isOpened()) return;
    atBottom.handleContentSizeChange(width, height);
    watch.resizeContent(height);
    onContentMeasured?.();
  };
  const questionRoom =
    viewportHeight > 0
      ? (viewportHeight - composerOverlap - surfaceOverlap) * PIN_ANCHOR_MAX_FRACTION
      : undefined;
  useLayoutEffect(() =>
    authority.serve({
      ...means,
      questionRoom,
      threshold,
      endPadding,
      restFittingThreadAtTop,
      distanceNow,
      refresh,
    }),
  );
  useLayoutEffect(() => watch.showConversation(conversationKey), [watch, conversationKey]);
  useLayoutEffect(() => {
    authority.dispatch({ type: isLoadingMore ? 'OLDER_PAGE_ARRIVING' : 'OLDER_PAGE_SETTLED' });
  }, [authority, isLoadingMore]);
  useLayoutEffect(() => watch.resizeComposer(composerOverlap), [watch, composerOverlap]);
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
    if (release === 'hold' || (release === 'unanswered' && travelPending)) return;
    const requestRelease = () => {
      authority.dispatch({
        type: 'PIN_RELEASE_REQUESTED',
        pinnedRowId,
        release,
        distanceFromBottom: distanceNow(),
        threshold,
      });
      refresh();
    };
    if (release !== 'soft') return requestRelease();
    // What can be done with an answer makes it longer: it would be followed, and push its question off.
    const timer = setTimeout(requestRelease, ANSWER_SETTLE_MS);
    return () => clearTimeout(timer);
  }, [authority, release, pinnedRowId, travelPending, threshold]);
  useEffect(
    () => () => {
      watch.dispose();
      authority.dispose();
    },
    [watch, authority],
  );

  return {
    ...atBottom,
    state: snapshot.state,
    maintainScrollAtEnd: followsEnd ? follow : undefined,
    followThresholdFraction: fractionOfViewport(threshold, viewportHeight),
    mvcp: KEEP_IN_PLACE,
    anchoredEndSpace:
      anchorIndex < 0
        ? undefined
        : {
            anchorIndex,
            anchorOffset: viewOffset,
            anchorMaxSize: questionRoom,
            onSizeChanged: (size: number) => authority.dispatch({ type: 'PIN_SIZE_CHANGED', size }),
            onReady: () => authority.dispatch({ type: 'PIN_READY' }),
          },

    handleContentSizeChange,
    /** The list has its place and shows its rows. */
    handleReady() {
      authority.open();
      const list = means.listRef.current;
      if (list) handleContentSizeChange(0, list.getState().contentLength);
    },
    handleScrollBeginDrag: watch.beginDrag,
    handleScrollToTop: watch.travelToStart,
    handleScrollEndDrag({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      watch.endDrag();
      const speed = Math.abs(nativeEvent.velocity?.y ?? Number.POSITIVE_INFINITY);
      if (speed < REST_VELOCITY) watch.rest();
    },
    handleMomentumScrollEnd: watch.rest,
    travelToStartIntent: snapshot.travelToStartIntent,
    endTravelToStart: () => authority.setOnWayToStart(false),
    requestBottom: watch.requestBottom,
    pillSuppressed,
    showScrollToBottom: (!atBottom.isAtBottom || snapshot.pillForced) && !pillSuppressed,
  };
}
