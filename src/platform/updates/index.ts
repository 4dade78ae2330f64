import * as Updates from 'expo-updates';
import type { RunningBundle, UpdateRuntime } from './types';

export * from './service';
export type * from './types';

const asText = (value: unknown) => (typeof value === 'string' && value ? value : null);

const extra: Record<string, unknown> =
  ('extra' in Updates.manifest && Updates.manifest.extra) || {};

export const runningBundle: RunningBundle = {
  isEnabled: Updates.isEnabled,
  updateId: Updates.updateId,
  isEmbedded: Updates.isEmbeddedLaunch,
  runtimeVersion: asText(Updates.runtimeVersion),
  requestChannel: asText(Updates.channel),
  channel: asText(extra.channel),
  originalUpdateId: asText(extra.originalUpdateId),
  isEmergencyLaunch: Updates.isEmergencyLaunch,
  emergencyReason: asText(Updates.emergencyLaunchReason),
  launchDurationMs: Updates.launchDuration,
};

export const updateRuntime: UpdateRuntime = {
  async check() {
    // A rejection says only that the check failed; what the service answered comes with the state.
    let problem: string | undefined;
    const subscription = Updates.addUpdatesStateChangeListener(({ context }) => {
      problem = context.checkError?.message;
    });
    try {
      const { isAvailable, isRollBackToEmbedded, reason } = await Updates.checkForUpdateAsync();
      return { isAvailable, isRollBack: isRollBackToEmbedded, reason };
    } catch (error) {
      throw problem ? new Error(problem, { cause: error }) : error;
    } finally {
      subscription.remove();
    }
  },
  async fetch() {
    const { isNew, isRollBackToEmbedded, manifest } = await Updates.fetchUpdateAsync();
    const updateId = manifest && 'id' in manifest ? asText(manifest.id) : null;
    return { isNew, isRollBack: isRollBackToEmbedded, updateId };
  },
  reload: () => Updates.reloadAsync(),
  setParameter: Updates.setExtraParamAsync,
  overrideAddress: (address) =>
    Updates.setUpdateURLAndRequestHeadersOverride(
      address && { updateUrl: address.url, requestHeaders: address.headers },
    ),
  readLog: Updates.readLogEntriesAsync,
};

/** Whether a downloaded bundle waits for the next start. */
export const useIsUpdatePending = (): boolean => Updates.useUpdates().isUpdatePending;
