import { runningBundle } from '@/platform/updates';

/** What runs now, as the update tools tell it. */
export interface OtaDiagnostics {
  /** The channel that the bundle was published to; the installed one has none. */
  currentChannel: string | null;
  currentUpdateId: string | null;
  isEmbeddedLaunch: boolean;
  runtimeVersion: string | null;
}

export const collectDiagnostics = (): OtaDiagnostics => ({
  currentChannel: runningBundle.channel,
  currentUpdateId: runningBundle.updateId,
  isEmbeddedLaunch: runningBundle.isEmbedded,
  runtimeVersion: runningBundle.runtimeVersion,
});

/** The running update as the channel list names it: a restored bundle counts as what it repeats. */
export const currentOriginalUpdateId = (): string | null =>
  runningBundle.originalUpdateId ?? runningBundle.updateId;

export const isPrPreviewChannel = (name: string | null | undefined): name is string =>
  name != null && /^pr-\d+$/.test(name);
