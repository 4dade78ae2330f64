import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';
import { type FileEntry, files } from '@/platform/files';
import { removeQuietly } from '@/platform/files/removeQuietly';
import { STUDENT_FOLDER } from '@/platform/files/studentFiles';

const DOCUMENT_CACHE_KEEP = 3;
const DOCUMENT_CACHE_MAX_BYTES = 150 * 1024 * 1024;

const ROOT = files.addressIn(STUDENT_FOLDER, 'documents');
const DOCUMENT = '.pdf';
const PART = '.pdf.part';
/** Rewritten at every use: its time of change says when the document was last wanted. */
const MARKER = '.used';
const PAGES = '-pages';

const addressOf = (name: string) => files.addressIn(ROOT, name);
const ensureRoot = () => files.makeDirectory(ROOT);

/**
 * Signed links to one file differ in their query only and share one copy. Where the path names no
 * file of its own, the query says which document is meant.
 */
export function documentCacheKey(address: string): Promise<string> {
  const document = address.replace(/#.*$/s, '');
  const path = document.replace(/\?.*$/s, '');
  const name = path.toLowerCase().endsWith(DOCUMENT) ? path : document;
  return digestStringAsync(CryptoDigestAlgorithm.SHA256, name);
}

export const documentFile = (key: string): string => addressOf(key + DOCUMENT);

export function markUsed(key: string) {
  try {
    ensureRoot();
    files.writeText(addressOf(key + MARKER), String(Date.now()));
  } catch {}
}

const partsInUse = new Set<string>();
let lastPart = 0;

/** Lends a file for a running download, which no removal touches until the work is done. */
export async function withPartFile<Result>(
  key: string,
  work: (part: string) => Promise<Result>,
): Promise<Result> {
  ensureRoot();
  lastPart += 1;
  const name = `${key}.${lastPart}${PART}`;
  partsInUse.add(name);
  try {
    return await work(addressOf(name));
  } finally {
    removeQuietly(addressOf(name));
    partsInUse.delete(name);
  }
}

/** The folder for the images of a document's pages. */
export function pagesDirectory(key: string): string {
  const directory = addressOf(key + PAGES);
  files.makeDirectory(directory);
  return directory;
}

export const clearPages = (key: string) => removeQuietly(addressOf(key + PAGES));

function removeDocument(key: string) {
  removeQuietly(documentFile(key));
  removeQuietly(addressOf(key + MARKER));
  clearPages(key);
}

function removeAbandonedParts(entries: FileEntry[]) {
  for (const { name, uri } of entries) {
    if (name.endsWith(PART) && !partsInUse.has(name)) removeQuietly(uri);
  }
}

export function removeCachedDocument(key: string) {
  removeDocument(key);
  if (!files.exists(ROOT)) return;
  removeAbandonedParts(files.list(ROOT).filter(({ name }) => name.startsWith(`${key}.`)));
}

export interface SweepOptions {
  keep?: number;
  maxBytes?: number;
  /** Stays, whatever its size and age. */
  exceptKey?: string;
}

/** Leaves the documents used last, as many and as large as allowed, and nothing of any other. */
export function sweepDocumentCache({
  keep = DOCUMENT_CACHE_KEEP,
  maxBytes = DOCUMENT_CACHE_MAX_BYTES,
  exceptKey,
}: SweepOptions = {}) {
  if (!files.exists(ROOT)) return;
  const entries = files.list(ROOT);
  removeAbandonedParts(entries);

  const keysOf = (ending: string) =>
    entries
      .filter(({ name }) => name.endsWith(ending))
      .map(({ name }) => name.slice(0, -ending.length));
  const lastUse = (key: string) =>
    files.modifiedAt(addressOf(key + MARKER)) ?? files.modifiedAt(documentFile(key)) ?? 0;

  const remaining = new Set([exceptKey]);
  let total = 0;
  keysOf(DOCUMENT)
    .map((key) => ({ key, bytes: files.size(documentFile(key)) ?? 0, usedAt: lastUse(key) }))
    .sort((one, other) => other.usedAt - one.usedAt)
    .forEach(({ key, bytes }, position) => {
      if (key === exceptKey || (position < keep && total + bytes <= maxBytes)) {
        total += bytes;
        remaining.add(key);
      } else {
        removeDocument(key);
      }
    });

  for (const key of keysOf(PAGES)) if (!remaining.has(key)) clearPages(key);
}
