import { type RefObject, useCallback, useRef } from 'react';
import { Dimensions } from 'react-native';
import { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import type { ListProps, ListRef } from '@/components/ui/list';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import { useClaimComposerOverlap } from '../composerFloat';
import { useOlderAutoLoad, useRowsMeasured } from '../olderHistory/olderLoad';
import { useHeldPlace } from '../olderHistory/useHeldPlace';
import type { TimelineRow } from '../rows/timelineRows';
import { useKeyboardSettle } from '../threadKeyboard';
import { CHAT_BOTTOM_FOLLOW_THRESHOLD, CHAT_TOP_BUFFER, OLDER_SLOT_HEIGHT } from '../threadLayout';
import {
  inColumn,
  useComposerKeyboardOffset,
  useSpaceUnderHeader,
  useThreadColumn,
  useThreadExperience,
  useThreadScreen,
} from '../threadScreen';
import { renderKeyboardRoom } from './keyboardRoom';
import { useSurfaceReserve } from './surfaceReserve';
import { useSettledOffsetResync } from './travel/settledOffsetResync';
import { useTravelDriver } from './travel/useTravelDriver';
import { useLandRequest } from './useLandRequest';
import { useOpeningKey } from './useOpeningKey';
import { fractionOfViewport, useScrollAuthority } from './useScrollAuthority';
import { useThreadGeometrySignals } from './useThreadGeometrySignals';

const SETTINGS: Partial<ListProps<TimelineRow>> = {
  initialScrollAtEnd: true,
  estimatedItemSize: 320,
  estimatedListSize: Dimensions.get('window'),
  drawDistance: 600,
  scrollEventThrottle: 16,
  keyboardDismissMode: 'interactive',
  keyboardShouldPersistTaps: 'handled',
  showsVerticalScrollIndicator: false,
};

/** What a thread's place in its list follows. */
export interface ThreadScrollProps {
  /** The message that the student has just sent. */
  sentRowId?: string | null;
  /** Each new value asks once for the end of the thread. */
  landRequest?: string;
  onLandHandled?: () => void;
  isWaitingForResponse?: boolean;
  hasMore?: boolean;
  isLoadingMore?: boolean;
  hasOlderError?: boolean;
  onLoadMore?: () => void;
}

interface ThreadScrollOptions extends ThreadScrollProps {
  conversationKey: string | undefined;
  rows: readonly TimelineRow[];
}

function useListHandle(
  listRef: RefObject<ListRef | null>,
  attach: (list: ListRef | null) => void,
): (list: ListRef | null) => void {
  return useCallback(
    (list) => {
      listRef.current = list;
      attach(list);
    },
    [listRef, attach],
  );
}

/** Joins what moves a thread's list and what it makes room for into the properties of that list. */
export function useThreadScroll({
  conversationKey,
  rows,
  sentRowId = null,
  landRequest,
  onLandHandled,
  isWaitingForResponse = false,
  hasMore = false,
  isLoadingMore = false,
  hasOlderError = false,
  onLoadMore,
}: ThreadScrollOptions) {
  const keyboard = useThreadScreen();
  const column = useThreadColumn();
  const { gutter } = column;
  const { bottomClearance, pinOnSend, restFittingThreadAtTop, alignItemsAtEnd, contentFlexGrow } =
    useThreadExperience();
  const keyboardOffset = useComposerKeyboardOffset();
  const { overlap, surfaceExcess } = useClaimComposerOverlap();
  const paddingTop = useSpaceUnderHeader();

  const listRef = useRef<ListRef>(null);
  const keyboardFreeze = useSharedValue(false);
  const contentEnd = useSharedValue(-1);
  const paddingTopRef = useSyncedRef(paddingTop);
  const headerSizeRef = useRef(0);
  const reserveSizeRef = useRef(0);
  const keyboardInsetRef = useRef(0);
  const listEndRef = useRef(-1);
  useKeyboardSettle(keyboard, ({ height, progress }) => {
    keyboardInsetRef.current = Math.max(0, height - keyboardOffset * progress);
  });

  const [openingKey, judgeOpening] = useOpeningKey(conversationKey, rows);
  const driver = useTravelDriver({
    listRef,
    paddingTopRef,
    headerSizeRef,
    reserveSizeRef,
    keyboardInsetRef,
    keyboard,
    resetKey: openingKey,
    onLanded: (offset) => resync.landed(offset),
  });
  const resync = useSettledOffsetResync(() => listRef.current, openingKey, driver.driving);
  const { rowsMeasured, onContentSize } = useRowsMeasured(`${openingKey}:${rows.length}`);
  const authority = useScrollAuthority({
    listRef,
    conversationKey: openingKey,
    rows,
    viewOffset: paddingTop,
    isLoadingMore,
    isWaitingForResponse,
    pinOnSend,
    restFittingThreadAtTop,
    endPadding: bottomClearance,
    sentRowId,
    keyboard,
    keyboardFreeze,
    driveTravel: driver.drive,
    driveCollapse: driver.collapse,
    composerOverlap: overlap,
    surfaceOverlap: surfaceExcess,
    listEndRef,
    onContentMeasured: onContentSize,
  });
  const { anchoredEndSpace, viewportHeight, requestBottom } = authority;
  judgeOpening(authority.state === 'following-tail');
  const surface = useSurfaceReserve({
    excess: surfaceExcess,
    listRef,
    isAtEnd: () => !isWaitingForResponse && authority.distanceNow() <= CHAT_BOTTOM_FOLLOW_THRESHOLD,
    getEndOffset() {
      const { contentLength = 0, scrollLength = 0 } = listRef.current?.getState() ?? {};
      const end = listEndRef.current - reserveSizeRef.current;
      return (authority.state === 'following-tail' ? contentLength : end) - scrollLength;
    },
    getTravelOwned: () => anchoredEndSpace !== undefined || isWaitingForResponse,
  });
  const endGapRef = useSyncedRef(overlap + surface.reserve + gutter);
  useThreadGeometrySignals({
    listRef,
    conversationKey: openingKey,
    hasMore,
    headerSizeRef,
    reserveSizeRef,
    paddingTopRef,
    endGapRef,
    contentEnd,
    listEndRef,
  });
  useLandRequest(landRequest, requestBottom, onLandHandled);

  const loadOlder = useOlderAutoLoad({
    hasMore,
    isLoadingMore,
    hasOlderError,
    contentFillsViewport: authority.contentFillsViewport,
    viewportMeasured: viewportHeight > 0 && rowsMeasured,
    travelToStartIntent: authority.travelToStartIntent,
    onTravelToStartOver: authority.endTravelToStart,
    onLoadMore,
  });

  const isReadingHistory =
    authority.state === 'restoring-prepend' || authority.state === 'reading-history';
  const place = useHeldPlace(listRef, rows, isLoadingMore && isReadingHistory);

  const lift = overlap + surface.reserve;
  const aboveComposerStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: -keyboard.height.get() - lift }],
  }));

  const listProps: Partial<ListProps<TimelineRow>> = {
    ...SETTINGS,
    ref: useListHandle(listRef, driver.attach),
    dataKey: openingKey,
    contentContainerStyle: {
      ...inColumn(column),
      flexGrow: contentFlexGrow ? 1 : undefined,
      paddingHorizontal: gutter,
      paddingTop,
      paddingBottom: bottomClearance + overlap + surface.reserve,
    },
    ListFooterComponent: renderKeyboardRoom({
      listRef,
      keyboardOffset,
      viewportHeight,
      contentEnd,
      clearance: bottomClearance - gutter,
      freeze: keyboardFreeze,
    }),
    estimatedHeaderSize: hasMore ? OLDER_SLOT_HEIGHT : 0,
    alignItemsAtEnd,
    maintainScrollAtEnd: authority.maintainScrollAtEnd,
    maintainScrollAtEndThreshold: authority.followThresholdFraction,
    maintainVisibleContentPosition: authority.mvcp,
    anchoredEndSpace,
    bounces: authority.contentFillsViewport,
    onStartReachedThreshold: fractionOfViewport(CHAT_TOP_BUFFER, viewportHeight),
    onStartReached: loadOlder,
    onReady: authority.handleReady,
    onLayout: authority.handleLayout,
    onContentSizeChange(width, height) {
      authority.handleContentSizeChange(width, height);
      if (isReadingHistory) place.keep();
    },
    onScrollBeginDrag() {
      place.release();
      driver.cancel();
      surface.onDragStart();
      authority.handleScrollBeginDrag();
    },
    onScrollEndDrag: authority.handleScrollEndDrag,
    ...resync.wrap({
      onScroll(event) {
        authority.handleScroll(event);
        surface.onScrolled();
      },
      onScrollToTop() {
        driver.cancel();
        authority.handleScrollToTop();
      },
      onMomentumScrollEnd() {
        if (driver.driving()) return;
        authority.handleMomentumScrollEnd();
        place.hold();
      },
    }),
  };

  return {
    listProps,
    commitStyle: driver.commitStyle,
    aboveComposerStyle,
    showScrollToBottom: authority.showScrollToBottom,
    requestBottom,
  };
}
