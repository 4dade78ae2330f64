/** What the developer menu shall switch to. */
export interface ApplyTarget {
  /** "embedded" is the bundle that was installed with the app. */
  channel: string;
  /** Without it, the newest on the channel. */
  updateId?: string;
  /** The version of the app that a link was made for. */
  runtime?: string;
  fromLaunchUrl?: boolean;
}

export const EMBEDDED = 'embedded';
