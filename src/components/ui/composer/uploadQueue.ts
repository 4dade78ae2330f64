import { i18n } from '@/localization';
import { createSignal } from '@/utils/signal';
import type { Uploader, UploadItem } from './types';

export type NewUpload = Omit<UploadItem, 'status' | 'progress' | 'error' | 's3Key'>;
type Attempt = { abort: () => void };

const DEFAULT_CONCURRENCY = 3;

/** Whether a message with these files has to wait; a failed one holds it up until it is dealt with. */
export const hasUnfinishedUploads = (items: readonly UploadItem[]): boolean =>
  items.some(({ status }) => status !== 'success');

/** Uploads the files of one message, a few at a time and in their order. */
export function createUploadQueue(upload: Uploader, concurrencyLimit = DEFAULT_CONCURRENCY) {
  const limit =
    Number.isSafeInteger(concurrencyLimit) && concurrencyLimit > 0
      ? concurrencyLimit
      : DEFAULT_CONCURRENCY;
  const changed = createSignal();
  /** By item. What comes of an upload counts only as long as its attempt stands here. */
  const attempts = new Map<string, Attempt>();
  let items: readonly UploadItem[] = [];
  let isOpen = true;

  const publish = (next: readonly UploadItem[]) => {
    items = next;
    changed.notify();
  };
  const change = (id: string, fields: Partial<UploadItem>) =>
    publish(items.map((item) => (item.id === id ? { ...item, ...fields } : item)));

  const append = (files: readonly NewUpload[], state: Pick<UploadItem, 'status'>): UploadItem[] => {
    if (!isOpen) return [];
    const known = new Set(items.map(({ id }) => id));
    const added = files.flatMap((file) => {
      if (known.has(file.id)) return [];
      known.add(file.id);
      return { ...file, ...state };
    });
    if (added.length > 0) publish([...items, ...added]);
    return added;
  };

  function startWaiting() {
    while (isOpen && attempts.size < limit) {
      const next = items.find(({ status }) => status === 'preview');
      if (!next) return;
      start(next);
    }
  }

  function start({ id, url, name, mediaType = 'application/octet-stream' }: UploadItem) {
    if (!url || !name) {
      return change(id, {
        status: 'error',
        error: i18n.t('v3.chat.composer.upload.missingFile'),
      });
    }
    const attempt: Attempt = { abort: () => {} };
    const ifCurrent = (react: () => void) => {
      if (attempts.get(id) === attempt) react();
    };
    const settle = (fields: Partial<UploadItem>) =>
      ifCurrent(() => {
        attempts.delete(id);
        change(id, fields);
        startWaiting();
      });

    attempts.set(id, attempt);
    change(id, { status: 'uploading', progress: 0 });
    const run = async () => {
      const { promise, abort } = upload(url, name, mediaType, (progress) =>
        ifCurrent(() => change(id, { progress })),
      );
      attempt.abort = abort;
      return promise;
    };
    run().then(
      ({ s3_key }) => settle({ status: 'success', progress: 100, s3Key: s3_key }),
      () => settle({ status: 'error', error: i18n.t('v3.chat.composer.upload.failedRetry') }),
    );
  }

  function clear() {
    const ended = [...attempts.values()];
    attempts.clear();
    for (const { abort } of ended) abort();
    publish([]);
  }

  return {
    subscribe: changed.subscribe,
    /** The latest list, also in the middle of a turn. */
    getItems: () => items,

    addFiles(files: readonly NewUpload[]) {
      append(files, { status: 'preview' });
      startWaiting();
    },

    /** Adds files that are still being prepared: each waits for `finalize` or `remove`. */
    addPending: (files: readonly NewUpload[]) => append(files, { status: 'uploading' }),

    finalize(id: string, { url, name, mediaType, size }: Omit<NewUpload, 'id'>) {
      change(id, { url, name, mediaType, size, status: 'preview', progress: 0 });
      startWaiting();
    },

    retry(id: string) {
      if (items.find((item) => item.id === id)?.status !== 'error') return;
      change(id, { status: 'preview', error: undefined, progress: 0 });
      startWaiting();
    },

    remove(id: string) {
      const attempt = attempts.get(id);
      attempts.delete(id);
      attempt?.abort();
      publish(items.filter((item) => item.id !== id));
      startWaiting();
    },

    clear,

    open() {
      isOpen = true;
    },

    /** Ends all uploads and takes no files until it is opened again. */
    close() {
      isOpen = false;
      clear();
    },
  };
}

export type UploadQueue = ReturnType<typeof createUploadQueue>;
