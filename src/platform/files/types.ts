export interface FileEntry {
  uri: string;
  name: string;
  isDirectory: boolean;
}

export interface DownloadOptions {
  signal?: AbortSignal;
  /** Bytes so far and in all; the total is -1 while the server has not named it. */
  onProgress?: (written: number, total: number) => void;
}

/**
 * Files by address. Folders have no slash at their end. In the browser the files live in memory
 * until the page is reloaded. Every call but the questions throws or rejects when it fails.
 */
export interface Files {
  /** The address of the app's cache folder, which the system may empty at any time. */
  cacheDirectory: string;
  exists: (uri: string) => boolean;
  /** Bytes; null for a folder, a missing file or an unknown size. */
  size: (uri: string) => number | null;
  /** Milliseconds since the epoch, or null. */
  modifiedAt: (uri: string) => number | null;
  list: (directory: string) => FileEntry[];
  /** Makes missing parents too; does nothing when the folder is there. */
  makeDirectory: (uri: string) => void;
  /** A folder goes with its contents. */
  remove: (uri: string) => void;
  move: (from: string, to: string) => void;
  copy: (from: string, to: string) => void;
  writeText: (uri: string, text: string) => void;
  writeBytes: (uri: string, bytes: Uint8Array) => void;
  readText: (uri: string) => Promise<string>;
  readBytes: (uri: string) => Promise<Uint8Array>;
  readBase64: (uri: string) => Promise<string>;
  /** An address that image, video and page views can load. */
  displayAddress: (uri: string) => string;
  /**
   * Streams a web address into a file. Rejects with an "AbortError" when aborted and names the
   * status ("status: 404") when the server refuses.
   */
  download: (address: string, to: string, options?: DownloadOptions) => Promise<void>;
  /** The folder the user picks; rejects with the code "ERR_PICKER_CANCELLED" when they don't. */
  pickDirectory: (initialUri?: string) => Promise<string>;
  /** Makes an empty file in a picked folder and returns its address. */
  createIn: (directory: string, name: string, mediaType: string) => string;
}
