import { createRecorder } from '@/platform/recorder';
import { registerTestHandle } from '@/platform/testHandle';
import type { ShareText } from './types';

const { record, calls } = createRecorder();

registerTestHandle('share', { calls });

/** Many browsers on computers have nothing to share with: a message to write takes its place. */
export const shareText: ShareText = async (text) => {
  record('shareText', text);
  if (!navigator.share) {
    location.href = `mailto:?body=${encodeURIComponent(text)}`;
    return;
  }
  try {
    await navigator.share({ text });
  } catch (error) {
    // The student has closed it.
    if (!(error instanceof DOMException && error.name === 'AbortError')) throw error;
  }
};
