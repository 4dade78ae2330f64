import { registerTestHandle } from '@/platform/testHandle';
import { addressIn, isInside, nameOf, parentOf } from './address';
import type { Files } from './types';

export type { DownloadOptions, FileEntry, Files } from './types';

interface StoredFile {
  content: Blob;
  modifiedAt: number;
  /** Made when the file is first shown. */
  pageAddress?: string;
}

const CACHE = 'file:///cache';
const DOCUMENTS = 'file:///documents';
/** Stands for the folder that a user picks: what is written there, the browser saves and keeps. */
const DOWNLOADS = 'file:///downloads';

const directories = new Set([CACHE, DOCUMENTS, DOWNLOADS]);
const stored = new Map<string, StoredFile>();

/** Picked and pasted files have an address of the page's own. */
const isPageAddress = (uri: string) => /^(blob|data):/.test(uri);

function readSizeOnPage(address: string): number | null {
  const request = new XMLHttpRequest();
  request.open('GET', address, false);
  request.overrideMimeType('text/plain; charset=x-user-defined');
  try {
    request.send();
    return request.responseText.length;
  } catch {
    return null;
  }
}

function storedFile(uri: string): StoredFile {
  const file = stored.get(uri);
  if (!file) throw new Error(`There is no file at ${uri}`);
  return file;
}

function forget(uri: string) {
  const { pageAddress } = storedFile(uri);
  if (pageAddress) URL.revokeObjectURL(pageAddress);
  stored.delete(uri);
}

function displayAddress(uri: string): string {
  const file = stored.get(uri);
  if (!file) return uri;
  file.pageAddress ??= URL.createObjectURL(file.content);
  return file.pageAddress;
}

/** The browser reads a file that it saves only some time after it was told to. */
const SAVING_MS = 40_000;

function saveByBrowser(name: string, content: Blob) {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(content);
  link.download = name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), SAVING_MS);
}

function write(uri: string, content: Blob) {
  if (!directories.has(parentOf(uri))) throw new Error(`There is no folder for ${uri}`);
  if (stored.has(uri)) forget(uri);
  if (parentOf(uri) === DOWNLOADS && content.size > 0) saveByBrowser(nameOf(uri), content);
  else stored.set(uri, { content, modifiedAt: Date.now() });
}

function copy(from: string, to: string) {
  if (stored.has(to)) throw new Error(`There is already a file at ${to}`);
  write(to, storedFile(from).content);
}

const read = async (uri: string): Promise<Blob> =>
  isPageAddress(uri) ? (await fetch(uri)).blob() : storedFile(uri).content;

const readDataAddress = (content: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });

let cancelNextPick = false;
registerTestHandle('files', {
  cancelNextPick: () => {
    cancelNextPick = true;
  },
});

export const files: Files = {
  cacheDirectory: CACHE,
  documentDirectory: DOCUMENTS,
  isCached: (uri) => uri.startsWith(`blob:${location.origin}/`) || isInside(CACHE, uri),
  addressIn,
  exists: (uri) =>
    stored.has(uri) || directories.has(uri) || (isPageAddress(uri) && readSizeOnPage(uri) !== null),
  size: (uri) =>
    isPageAddress(uri) ? readSizeOnPage(uri) : (stored.get(uri)?.content.size ?? null),
  modifiedAt: (uri) => stored.get(uri)?.modifiedAt ?? null,
  list: (directory) => {
    if (!directories.has(directory)) throw new Error(`There is no folder at ${directory}`);
    return [...directories, ...stored.keys()]
      .filter((uri) => parentOf(uri) === directory)
      .map((uri) => ({ uri, name: nameOf(uri), isDirectory: directories.has(uri) }));
  },
  makeDirectory: (uri) => {
    for (let path = uri; path.length > 'file://'.length; path = parentOf(path)) {
      directories.add(path);
    }
  },
  remove: (uri) => {
    if (isPageAddress(uri)) return URL.revokeObjectURL(uri);
    if (!directories.delete(uri)) return forget(uri);
    for (const path of [...stored.keys()]) if (path.startsWith(`${uri}/`)) forget(path);
    for (const path of [...directories]) if (path.startsWith(`${uri}/`)) directories.delete(path);
  },
  moveFile: (from, to) => {
    copy(from, to);
    forget(from);
  },
  copyFile: async (from, to) => copy(from, to),
  writeText: (uri, text) => write(uri, new Blob([text])),
  writeBytes: (uri, bytes) => write(uri, new Blob([bytes])),
  writeBase64: (uri, content) =>
    write(uri, new Blob([Uint8Array.from(atob(content), (byte) => byte.charCodeAt(0))])),
  readText: async (uri) => (await read(uri)).text(),
  readBytes: async (uri) => new Uint8Array(await (await read(uri)).arrayBuffer()),
  readBase64: async (uri) => (await readDataAddress(await read(uri))).replace(/^[^,]*,/, ''),
  displayAddress,
  download: async (address, to, { signal, onProgress } = {}) => {
    const response = await fetch(address, { signal });
    if (!response.ok) throw new Error(`Unable to download the file, status: ${response.status}`);
    const total = Number(response.headers.get('content-length') ?? -1);
    const parts: Uint8Array<ArrayBuffer>[] = [];
    let written = 0;
    const reader = response.body?.getReader();
    for (let part = await reader?.read(); part?.value; part = await reader?.read()) {
      parts.push(part.value);
      written += part.value.length;
      onProgress?.(written, total);
    }
    write(to, new Blob(parts, { type: response.headers.get('content-type') ?? '' }));
  },
  pickDirectory: async () => {
    if (!cancelNextPick) return DOWNLOADS;
    cancelNextPick = false;
    throw Object.assign(new Error('The picker was cancelled'), { code: 'ERR_PICKER_CANCELLED' });
  },
  createIn: (directory, name, mediaType) => {
    const uri = addressIn(directory, name);
    write(uri, new Blob([], { type: mediaType }));
    return uri;
  },
};
