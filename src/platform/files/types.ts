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
 * Files by address ("file:///…", without a slash at a folder's end). Picked and pasted files can be
 * asked for and read too, under whatever address they came. In the browser the files live in memory
 * until the page is reloaded.
 *
 * What can't be done throws or rejects: reading or removing what isn't there, writing into a folder
 * that isn't there, moving or copying onto a file that is.
 */
export interface Files {
  /** The app's cache folder, which the system may empty at any time. */
  cacheDirectory: string;
  /** The app's own folder, whose files stay until the app removes them. */
  documentDirectory: string;
  /** Whether it is a file of the cache folder, where photos lie that were just taken or edited. */
  isCached: (uri: string) => boolean;
  /** The address that a name has in a folder. */
  addressIn: (directory: string, name: string) => string;
  exists: (uri: string) => boolean;
  /** Bytes of a file; null when it is missing or its size unknown. */
  size: (uri: string) => number | null;
  /** Milliseconds since the epoch; null when the file is missing. */
  modifiedAt: (uri: string) => number | null;
  list: (directory: string) => FileEntry[];
  /** Makes missing parents too; does nothing when the folder is there. */
  makeDirectory: (uri: string) => void;
  /** A folder goes with its contents. */
  remove: (uri: string) => void;
  moveFile: (from: string, to: string) => void;
  copyFile: (from: string, to: string) => Promise<void>;
  writeText: (uri: string, text: string) => void;
  writeBytes: (uri: string, bytes: Uint8Array<ArrayBuffer>) => void;
  writeBase64: (uri: string, content: string) => void;
  readText: (uri: string) => Promise<string>;
  readBytes: (uri: string) => Promise<Uint8Array<ArrayBuffer>>;
  readBase64: (uri: string) => Promise<string>;
  /** The address under which an image or page view can load a file. */
  displayAddress: (uri: string) => string;
  /**
   * Loads a web address into a file, over one that is there. Rejects with an "AbortError" when
   * aborted, and with a message that names the status ("status: 404") when the server refuses.
   */
  download: (address: string, to: string, options?: DownloadOptions) => Promise<void>;
  /** The folder the user picks; rejects with the code "ERR_PICKER_CANCELLED" when they pick none. */
  pickDirectory: (initialUri?: string) => Promise<string>;
  /** Makes an empty file in a picked folder and returns its address. */
  createIn: (directory: string, name: string, mediaType: string) => string;
}
