import { CHANNEL_KEY, OTA_BASE_URL, updateRuntime } from '@/platform/updates';
import { messageOf } from '@/utils/messageOf';
import { generateUUID } from '@/utils/uuid';
import { exclusively } from './exclusively';
import { log, readRecentLogs } from './log';
import { attemptReload } from './reload';
import type { OtaResult, OtaSkipCode } from './result';
import { collectDiagnostics } from './running';
import { askForChannel, askUsualAddress, stopAskingForRollBack } from './settings';

export interface ReloadOptions {
  /** Awaited once the bundle is there, just before the app starts again. */
  onBeforeReload?: () => Promise<void>;
}

const CHANNEL_NAME = /^[a-zA-Z0-9_-]+$/;
const UPDATE_ID = /^[0-9a-f]{8}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{12}$/i;

function assertChannel(channel: string): void {
  if (!CHANNEL_NAME.test(channel)) throw new Error(`invalid channel name: ${channel}`);
}

const skipped = (channel: string | null, code: OtaSkipCode, logs: string[]): OtaResult => ({
  applied: false,
  channel,
  code,
  diagnostics: collectDiagnostics(),
  logs,
});

const explained = async (channel: string | null, code: OtaSkipCode) =>
  skipped(channel, code, await readRecentLogs());

async function reloaded(channel: string | null, updateId: string | null): Promise<OtaResult> {
  const failure = await attemptReload();
  if (failure === null) {
    return { applied: true, channel, updateId, diagnostics: collectDiagnostics() };
  }
  return skipped(channel, 'relaunchFailed', [`reload: ${failure}`, ...(await readRecentLogs())]);
}

const UNPUBLISHED =
  /\b404\b|no update for channel\/runtime|no manifest published|no manifest for that updateId/i;

/** Gives null where the service has no such bundle. */
async function unlessUnpublished<Answer>(
  step: 'check' | 'fetch',
  name: string,
  ask: () => Promise<Answer>,
): Promise<Answer | null> {
  try {
    return await ask();
  } catch (error) {
    if (!UNPUBLISHED.test(messageOf(error))) throw error;
    log(`${step} threw 404 for channel=${name} — translating to noUpdateAvailableOnServer`);
    return null;
  }
}

function skipCodeOf(reason: string | undefined, channel: string | null): OtaSkipCode {
  if (reason === 'updateRejectedBySelectionPolicy') return reason;
  if (reason !== 'noUpdateAvailableOnServer') return 'unknown';
  const isRunning = channel !== null && channel === collectDiagnostics().currentChannel;
  return isRunning ? 'alreadyOnLatest' : reason;
}

async function checkFetchReload(
  channel: string | null,
  { onBeforeReload }: ReloadOptions,
): Promise<OtaResult> {
  const name = channel ?? '(default)';
  const check = await unlessUnpublished('check', name, updateRuntime.check);
  if (!check) return explained(channel, 'noUpdateAvailableOnServer');
  if (!check.isAvailable) {
    const code = skipCodeOf(check.reason, channel);
    log(`no update available for channel=${name} reason=${code}`);
    return explained(channel, code);
  }

  const update = await unlessUnpublished('fetch', name, updateRuntime.fetch);
  if (!update) return explained(channel, 'noUpdateAvailableOnServer');
  if (!update.isNew) {
    log(`fetch returned non-new update for channel=${name}`);
    return explained(channel, 'fetchReturnedNonNew');
  }

  log(`reloading on channel=${name} updateId=${update.updateId}`);
  await onBeforeReload?.();
  return reloaded(channel, update.updateId);
}

/** Switches to the newest bundle of a channel; null is the one that the build asks for by itself. */
export async function loadOtaChannel(
  channel: string | null,
  options: ReloadOptions = {},
): Promise<OtaResult> {
  if (channel !== null) assertChannel(channel);
  return exclusively(
    async () => {
      askUsualAddress();
      await stopAskingForRollBack();
      await askForChannel(channel);
      return checkFetchReload(channel, options);
    },
    () => skipped(channel, 'otaBusy', []),
  );
}

function restoreAddress(channel: string, updateId: string): string {
  const values = {
    channel,
    runtime: collectDiagnostics().runtimeVersion ?? '',
    updateId,
    // No answer of an earlier request may serve for this one.
    n: generateUUID(),
  };
  const query = Object.entries(values).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
  return `${OTA_BASE_URL}/restore?${query.join('&')}`;
}

/** Switches to one certain bundle of a channel, also to an older one. */
export async function restoreOtaUpdate(
  channel: string,
  updateId: string,
  options: ReloadOptions = {},
): Promise<OtaResult> {
  assertChannel(channel);
  if (!UPDATE_ID.test(updateId)) throw new Error(`invalid updateId: ${updateId}`);
  return exclusively(
    async () => {
      try {
        const url = restoreAddress(channel, updateId);
        updateRuntime.overrideAddress({ url, headers: { [CHANNEL_KEY]: channel } });
      } catch (error) {
        log(`address override threw: ${messageOf(error)}`);
        return explained(channel, 'rollbackUnsupportedByBinary');
      }
      let needsAddress = false;
      try {
        const result = await checkFetchReload(channel, options);
        // Where only the restart has failed, the next start still has to find the bundle.
        needsAddress = result.applied || result.code === 'relaunchFailed';
        return result;
      } finally {
        if (!needsAddress) askUsualAddress();
      }
    },
    () => skipped(channel, 'otaBusy', []),
  );
}

/** Starts the app again with the bundle that was downloaded before. */
export async function applyDownloadedUpdate(): Promise<OtaResult> {
  const { currentChannel, currentUpdateId } = collectDiagnostics();
  return exclusively(
    () => reloaded(currentChannel, currentUpdateId),
    () => skipped(currentChannel, 'otaBusy', []),
  );
}
