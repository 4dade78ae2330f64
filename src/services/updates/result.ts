import type { OtaDiagnostics } from './running';

/** Why an update was not applied. */
export type OtaSkipCode =
  | 'alreadyOnLatest'
  | 'noUpdateAvailableOnServer'
  | 'updateRejectedBySelectionPolicy'
  | 'fetchReturnedNonNew'
  | 'rollbackUnsupportedByBinary'
  | 'runtimeMismatch'
  | 'otaBusy'
  | 'relaunchFailed'
  | 'unknown';

/** `channel` is the one asked for, null for the build's own; `diagnostics` are from before. */
export type OtaResult = { channel: string | null; diagnostics: OtaDiagnostics } & (
  | { applied: true; updateId: string | null }
  | { applied: false; code: OtaSkipCode; logs: string[] }
);

export type ResetResult =
  | { applied: true }
  | {
      applied: false;
      reason:
        | 'busy'
        | 'unknown'
        | 'noEmbeddedBundle'
        | 'rejectedBySelectionPolicy'
        | 'relaunchFailed';
      message: string;
    };

export const SKIP_TITLES: Record<OtaSkipCode, string> = {
  alreadyOnLatest: "You're already on this channel's latest bundle",
  noUpdateAvailableOnServer: 'No bundle published for this channel yet',
  updateRejectedBySelectionPolicy: 'Server bundle is older than what you have installed',
  fetchReturnedNonNew: 'Bundle already applied',
  rollbackUnsupportedByBinary: "This binary doesn't support channel rollback yet",
  runtimeMismatch: 'Preview needs a different app build',
  otaBusy: 'Another update is already in progress',
  relaunchFailed: 'Restart needed',
  unknown: 'No update available',
};

export const SKIP_DETAILS: Record<OtaSkipCode, string> = {
  alreadyOnLatest:
    "Nothing to download — the bundle you're running is the most recent one published to this channel.",
  noUpdateAvailableOnServer:
    "The OTA server doesn't have a bundle for this channel + your app version yet. Wait for CI to finish, or try a different channel. (If you tried 'Switch to vanilla staging': staging is republished automatically on every merge to main — wait for the next merge/CI run, or reinstall the binary from TestFlight.)",
  updateRejectedBySelectionPolicy:
    'Your currently-running bundle is newer than the one this channel offers. Republish the channel (CI will bump its timestamp), or reinstall the binary from TestFlight to force a vanilla state.',
  fetchReturnedNonNew: "The server returned the same bundle you're already running.",
  rollbackUnsupportedByBinary:
    'Switching to an older bundle needs a build with disableAntiBrickingMeasures, and this one was made without it. Reinstall the latest staging build from TestFlight to enable channel rollback. Forward switches (newer bundles) still work.',
  runtimeMismatch:
    'This QR targets a different app version than the one installed. Install the newer staging build from TestFlight, then rescan.',
  otaBusy:
    'An apply or reset is still running. Wait for it to finish — the app may reload — then try again.',
  relaunchFailed:
    'The update was downloaded but the app could not relaunch itself. Close and reopen the app to load it.',
  unknown: 'The update runtime gave no reason. Look at the details below.',
};
