/** One attachment of a message. */
export interface UploadItem {
  id: string;
  name: string;
  /** The local file to upload; a message read back from the server has none. */
  url?: string;
  mediaType?: string;
  /** In bytes. */
  size?: number;
  /** "preview" waits for its turn to be uploaded. */
  status: 'preview' | 'uploading' | 'success' | 'error';
  /** Percent; absent while the file is still being prepared. */
  progress?: number;
  error?: string;
  /** Where the server has stored the file. */
  s3Key?: string;
}

/** Stores a local file; once aborted, the promise rejects with an error named "AbortError". */
export type Uploader = (
  url: string,
  name: string,
  mediaType: string,
  onPercent: (percent: number) => void,
) => { promise: Promise<{ s3_key: string }>; abort: () => void };

/** Whether an answer is awaited ("thinking") or arriving, or no message may be written. */
export type ComposerStatus = 'idle' | 'thinking' | 'streaming' | 'disabled';

/** A live session takes pictures only, one per message. */
export type ComposerMode = 'standard' | 'live-session';

export interface ComposerHandle {
  /** Brings up the keyboard, also when the field has the focus already. */
  focus: () => void;
  /** Drops the text and the attachments. */
  clear: () => void;
}
