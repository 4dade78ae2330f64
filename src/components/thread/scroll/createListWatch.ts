import { REPORTS_OWN_SCROLLS } from '@/components/ui/list';
import {
  fitsWithoutPadding,
  isCommandInFlight,
  isFollowingTail,
  isPillSuppressed,
} from './authority';
import type { ScrollAuthority } from './createScrollAuthority';
import { shouldRepinToEnd } from './useAtBottom';
import { createKeyboardWait, createTimer } from './waits';

const FIRST_LAND_SETTLE_MS = 400;
/** A list that gets another row is shorter for a moment than it was and will be. */
const CONTENT_SETTLE_MS = 60;

/** Tells the scroll authority of a list's sizes and of the student's fingers. */
export function createListWatch(authority: ScrollAuthority) {
  const { dispatch, getContext, getHost } = authority;
  let conversationKey: string | undefined;
  let composerOverlap = 0;
  let contentHeight = 0;
  let viewportHeight = 0;
  let isDragging = false;
  /** The next content size tells whether the thread now rests at its top. */
  let checksRest = false;
  const repin = createKeyboardWait(() => getHost().keyboard);
  const firstLand = createTimer();
  const contentRest = createTimer();

  const isKeyboardClosed = () => {
    const { keyboard } = getHost();
    return !keyboard || (keyboard.progress.get() === 0 && !keyboard.inCurve.get());
  };

  const measure = () => {
    const { endPadding, restFittingThreadAtTop } = getHost();
    return { contentHeight, viewportHeight, endPadding, restFittingThreadAtTop };
  };

  const resize = () => {
    const sizes = measure();
    const restFittingThreadAtTop = sizes.restFittingThreadAtTop && isKeyboardClosed();
    dispatch({ type: 'VIEWPORT_RESIZED', ...sizes, restFittingThreadAtTop });
  };

  const fitsAtTop = () => {
    const sizes = measure();
    const isResting = isFollowingTail(getContext()) && isKeyboardClosed();
    return isResting && sizes.restFittingThreadAtTop && fitsWithoutPadding(sizes);
  };

  const repinAfter = (previousHeight: number, nextHeight: number): boolean => {
    const isDue = shouldRepinToEnd(previousHeight, nextHeight, isFollowingTail(getContext()));
    if (isDue) repin.run(resize);
    return isDue;
  };

  /** The space below a question was made for the former height of the list. */
  const holdQuestion = () => {
    const context = getContext();
    const { pinTravel, pinnedRowId, pendingTravel } = context;
    if (!pinTravel || !pinnedRowId || !isPillSuppressed(context)) return;
    if (pendingTravel || isCommandInFlight(context)) return;
    authority.execute({
      kind: 'scroll-to-index',
      ...pinTravel,
      animated: false,
      forRowId: pinnedRowId,
    });
  };

  const tellRest = () => {
    const { distanceNow, threshold } = getHost();
    dispatch({ type: 'SCROLL_RESTED', distanceFromBottom: distanceNow(), threshold });
  };

  const awaitFirstLandRest = () => {
    firstLand.cancel();
    const { awaitingFirstLand, firstLandRested } = getContext();
    if (!awaitingFirstLand || (REPORTS_OWN_SCROLLS && !firstLandRested)) return;
    firstLand.start(FIRST_LAND_SETTLE_MS, () => {
      if (!REPORTS_OWN_SCROLLS) tellRest();
      dispatch({ type: 'FIRST_LAND_SETTLED' });
    });
  };

  const stopWaiting = () => {
    repin.cancel();
    firstLand.cancel();
    contentRest.cancel();
  };

  return {
    showConversation(key: string | undefined) {
      if (key === conversationKey) return;
      conversationKey = key;
      stopWaiting();
      isDragging = false;
      checksRest = false;
      authority.reset();
    },

    resizeViewport(previousHeight: number, nextHeight: number) {
      viewportHeight = nextHeight;
      const { restFittingThreadAtTop } = getHost();
      if (repinAfter(previousHeight, nextHeight)) {
        checksRest = restFittingThreadAtTop && isKeyboardClosed();
      }
      if (previousHeight > 0) holdQuestion();
    },

    /** A composer that grows over the list leaves it less room, as a smaller viewport does. */
    resizeComposer(overlap: number) {
      const previousHeight = viewportHeight - composerOverlap;
      composerOverlap = overlap;
      repinAfter(previousHeight, viewportHeight - overlap);
    },

    resizeContent(height: number) {
      const hasGrown = height > contentHeight;
      contentHeight = height;
      const sizes = measure();
      if (checksRest && fitsAtTop()) {
        contentRest.start(CONTENT_SETTLE_MS, () => {
          if (fitsAtTop()) resize();
        });
      }
      checksRest = false;
      if (!getContext().awaitingFirstLand) return;
      dispatch({ type: 'CONTENT_MEASURED', ...sizes });
      if (hasGrown) awaitFirstLandRest();
    },

    beginDrag() {
      stopWaiting();
      isDragging = true;
      authority.setOnWayToStart(false);
      dispatch({ type: 'USER_DRAG_BEGAN' });
    },

    endDrag() {
      isDragging = false;
    },

    rest() {
      if (isDragging) return;
      tellRest();
      awaitFirstLandRest();
    },

    travelToStart() {
      stopWaiting();
      authority.setOnWayToStart(true);
      dispatch({ type: 'USER_DRAG_BEGAN' });
    },

    requestBottom() {
      authority.setOnWayToStart(false);
      dispatch({ type: 'USER_REQUESTED_BOTTOM' });
      getHost().refresh();
    },

    dispose: stopWaiting,
  };
}
