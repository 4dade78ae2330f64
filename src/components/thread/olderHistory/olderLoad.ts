import { useEffect, useRef, useState } from 'react';

export type OlderLoadState = {
  hasMore: boolean;
  isLoadingMore: boolean;
  hasOlderError: boolean;
  /** Asked for, and not yet seen to load. */
  requestInFlight: boolean;
  viewportMeasured: boolean;
  contentFillsViewport: boolean;
  /** The student wants to see the first message. */
  travelToStartIntent: boolean;
};

type LoadFacts = Pick<
  OlderLoadState,
  'hasMore' | 'isLoadingMore' | 'hasOlderError' | 'requestInFlight'
>;

export const shouldAutoLoadOlder = (state: LoadFacts): boolean =>
  state.hasMore && !state.isLoadingMore && !state.hasOlderError && !state.requestInFlight;

export const shouldAutoFillOlder = (
  state: LoadFacts & Pick<OlderLoadState, 'viewportMeasured' | 'contentFillsViewport'>,
): boolean => state.viewportMeasured && !state.contentFillsViewport && shouldAutoLoadOlder(state);

export const shouldChainOlderToStart = (
  state: LoadFacts & Pick<OlderLoadState, 'travelToStartIntent'>,
): boolean => state.travelToStartIntent && shouldAutoLoadOlder(state);

export const isTravelToStartOver = ({
  hasMore,
  hasOlderError,
}: Pick<OlderLoadState, 'hasMore' | 'hasOlderError'>): boolean => !hasMore || hasOlderError;

interface OlderAutoLoadOptions
  extends Omit<OlderLoadState, 'requestInFlight' | 'travelToStartIntent'> {
  travelToStartIntent?: boolean;
  onTravelToStartOver?: () => void;
  onLoadMore?: () => void;
}

/**
 * Asks for older messages while a short thread does not fill the screen and while the student travels
 * to the start. Gives the handler for a list that has come near its start.
 */
export function useOlderAutoLoad({
  onLoadMore,
  onTravelToStartOver,
  travelToStartIntent = false,
  ...state
}: OlderAutoLoadOptions): () => void {
  const { hasMore, isLoadingMore, hasOlderError, contentFillsViewport, viewportMeasured } = state;
  const isRequested = useRef(false);
  const loadWhen = (isDue: (state: OlderLoadState) => boolean) => {
    const isDueNow = isDue({
      ...state,
      travelToStartIntent,
      requestInFlight: isRequested.current,
    });
    if (!isDueNow || !onLoadMore) return;
    isRequested.current = true;
    onLoadMore();
  };

  useEffect(() => {
    if (isLoadingMore || hasOlderError) isRequested.current = false;
  }, [isLoadingMore, hasOlderError]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: asks when one of these changes
  useEffect(
    () => loadWhen(shouldAutoFillOlder),
    [hasMore, isLoadingMore, hasOlderError, contentFillsViewport, viewportMeasured],
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: asks when one of these changes
  useEffect(() => {
    if (travelToStartIntent && isTravelToStartOver(state)) onTravelToStartOver?.();
    else loadWhen(shouldChainOlderToStart);
  }, [travelToStartIntent, hasMore, isLoadingMore, hasOlderError]);

  return () => loadWhen(shouldAutoLoadOlder);
}

/** Whether the list has reported the size of just these rows: an older report says nothing of them. */
export function useRowsMeasured(key: string) {
  const [measuredKey, setMeasuredKey] = useState<string | null>(null);
  return { rowsMeasured: measuredKey === key, onContentSize: () => setMeasuredKey(key) };
}
