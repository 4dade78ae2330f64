import { files } from '@/platform/files';
import { removeQuietly } from '@/platform/files/removeQuietly';
import { documentCacheKey, documentFile, markUsed, withPartFile } from './documentCache';
import {
  classifyDownloadError,
  DocumentDownloadError,
  EMPTY_DOWNLOAD_MESSAGE,
} from './documentDownloadError';

export interface DocumentDownloadOptions {
  signal?: AbortSignal;
  /** From 0 to 1; null while the size is not known. */
  onProgress?: (fraction: number | null) => void;
}

export interface DownloadedDocument {
  fileUri: string;
  fromCache: boolean;
}

interface SharedDownload {
  result: Promise<DownloadedDocument>;
  callers: Set<DocumentDownloadOptions>;
  stop: () => void;
}

const running = new Map<string, SharedDownload>();

/**
 * Brings a document onto the device, once for everybody who wants it at the same time. Rejects with
 * a `DocumentDownloadError`.
 */
export async function downloadDocument(
  address: string,
  options: DocumentDownloadOptions = {},
): Promise<DownloadedDocument> {
  const key = await documentCacheKey(address);
  const fileUri = documentFile(key);
  if (files.size(fileUri)) {
    markUsed(key);
    return { fileUri, fromCache: true };
  }
  return join(running.get(key) ?? start(key, address), options);
}

function start(key: string, address: string): SharedDownload {
  const stopping = new AbortController();
  const callers: SharedDownload['callers'] = new Set();
  const result = fetchToCache(key, address, {
    signal: stopping.signal,
    onProgress: (fraction) => {
      for (const { onProgress } of callers) onProgress?.(fraction);
    },
  });
  const forget = () => {
    if (running.get(key) === download) running.delete(key);
  };
  const download: SharedDownload = {
    result,
    callers,
    stop: () => {
      forget();
      stopping.abort();
    },
  };
  running.set(key, download);
  result.then(forget, forget);
  return download;
}

/** A caller who aborts leaves the others their download; the last one ends it. */
function join(
  { result, callers, stop }: SharedDownload,
  options: DocumentDownloadOptions,
): Promise<DownloadedDocument> {
  const { signal } = options;
  callers.add(options);
  return new Promise((resolve, reject) => {
    const leave = () => {
      callers.delete(options);
      if (callers.size === 0) stop();
      reject(new DocumentDownloadError('cancelled'));
    };
    if (signal?.aborted) {
      leave();
      return;
    }
    signal?.addEventListener('abort', leave, { once: true });
    const settle = () => signal?.removeEventListener('abort', leave);
    result.then(resolve, reject).then(settle);
  });
}

function fetchToCache(
  key: string,
  address: string,
  { signal, onProgress }: Required<DocumentDownloadOptions>,
): Promise<DownloadedDocument> {
  const work = withPartFile(key, async (part) => {
    await files.download(address, part, {
      signal,
      onProgress: (written, total) => onProgress(total > 0 ? Math.min(1, written / total) : null),
    });
    if (signal.aborted) throw new DocumentDownloadError('cancelled');
    if (!files.size(part)) throw new DocumentDownloadError('io', EMPTY_DOWNLOAD_MESSAGE);

    const fileUri = documentFile(key);
    removeQuietly(fileUri);
    files.moveFile(part, fileUri);
    markUsed(key);
    return { fileUri, fromCache: false };
  });
  return work.catch(async (failure) => {
    throw await classifyDownloadError(failure);
  });
}
