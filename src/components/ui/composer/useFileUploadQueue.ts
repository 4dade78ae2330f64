import { useEffect, useState, useSyncExternalStore } from 'react';
import type { Uploader } from './types';
import { createUploadQueue, hasUnfinishedUploads } from './uploadQueue';

interface UploadQueueOptions {
  /** Read once. */
  uploader: Uploader;
  concurrencyLimit?: number;
}

/** The upload queue of a message, which ends with the component that writes it. */
export function useFileUploadQueue({ uploader, concurrencyLimit }: UploadQueueOptions) {
  const [queue] = useState(() => createUploadQueue(uploader, concurrencyLimit));
  const items = useSyncExternalStore(queue.subscribe, queue.getItems);

  useEffect(() => {
    queue.open();
    return queue.close;
  }, [queue]);

  return { ...queue, items, hasActiveUploads: hasUnfinishedUploads(items) };
}
