import { useRef, useState } from 'react';
import type { RowHandlers } from './rows/rowHandlers';

/** One record for a thread's life, whose methods and values are always those of the latest render. */
export function useStableHandlers(handlers: RowHandlers): RowHandlers {
  'use no memo';
  const latest = useRef(handlers);
  // Rows that are drawn in the same pass read it.
  latest.current = handlers;
  const [stable] = useState<RowHandlers>(() => ({
    onImagePress: (url) => latest.current.onImagePress(url),
    onAttachmentPress: (url, title) => latest.current.onAttachmentPress(url, title),
    onRetry: (messageId) => latest.current.onRetry(messageId),
    onFeedbackSubmitted: (messageId, choice) =>
      latest.current.onFeedbackSubmitted(messageId, choice),
    get sendBlockedText() {
      return latest.current.sendBlockedText;
    },
    get zoomImages() {
      return latest.current.zoomImages;
    },
  }));
  return stable;
}
