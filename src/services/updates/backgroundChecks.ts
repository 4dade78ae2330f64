import { fetchChannels } from '@/data/updates/channels';
import { isProductionBinary } from '@/platform/buildIdentity';
import { runningBundle, updateRuntime } from '@/platform/updates';
import { messageOf } from '@/utils/messageOf';
import { exclusively } from './exclusively';
import { log } from './log';
import { collectDiagnostics, currentOriginalUpdateId, isPrPreviewChannel } from './running';
import { askForChannel, askUsualAddress, stopAskingForRollBack } from './settings';

const STAGING = 'staging';

async function fetchStaging(): Promise<boolean> {
  try {
    askUsualAddress();
    await stopAskingForRollBack();
    await askForChannel(STAGING);
    const { isAvailable } = await updateRuntime.check();
    if (!isAvailable) return false;
    const { isNew, updateId } = await updateRuntime.fetch();
    if (isNew) log(`background staging fetch ready updateId=${updateId}`);
    return isNew;
  } catch (error) {
    log(`background staging check failed: ${messageOf(error)}`);
    return false;
  }
}

/** Downloads a newer staging bundle; it waits for the next start. Never rejects. */
export async function backgroundStagingUpdateCheck(): Promise<{ fetched: boolean }> {
  const { isEnabled, requestChannel, channel } = runningBundle;
  if (!isEnabled || isProductionBinary || requestChannel !== STAGING) return { fetched: false };
  if (isPrPreviewChannel(channel)) {
    log(`background check skipped: running preview channel=${channel}`);
    return { fetched: false };
  }
  return { fetched: await exclusively(fetchStaging, () => false) };
}

export type PreviewRefresh =
  | { refreshAvailable: false }
  | { refreshAvailable: true; channel: string; updateId: string; prTitle: string | null };

const NO_REFRESH: PreviewRefresh = { refreshAvailable: false };

/** Each update is offered once, whatever the answer. */
const offered = new Set<string>();

async function findHead(channel: string) {
  try {
    const channels = await fetchChannels(collectDiagnostics().runtimeVersion ?? '');
    const head = channels.find((entry) => entry.channel === channel);
    if (!head) log(`preview refresh check: channel=${channel} is no longer published`);
    return head;
  } catch (error) {
    log(`preview refresh check failed: ${messageOf(error)}`);
    return undefined;
  }
}

/** Looks for a newer bundle of the preview that runs, and changes nothing. Never rejects. */
export async function backgroundPreviewRefreshCheck(): Promise<PreviewRefresh> {
  const { isEnabled, channel } = runningBundle;
  if (!isEnabled || isProductionBinary || !isPrPreviewChannel(channel)) return NO_REFRESH;
  const { updateId, prTitle = null } = (await findHead(channel)) ?? {};
  if (!updateId || updateId === currentOriginalUpdateId() || offered.has(updateId)) {
    return NO_REFRESH;
  }
  offered.add(updateId);
  log(`preview refresh available channel=${channel} updateId=${updateId}`);
  return { refreshAvailable: true, channel, updateId, prTitle };
}
