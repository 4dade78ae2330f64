import { fetchChannels } from '@/data/updates/channels';
import { loadOtaChannel, restoreOtaUpdate } from '@/services/updates/operations';
import { resetToEmbedded } from '@/services/updates/resetToEmbedded';
import type { OtaSkipCode } from '@/services/updates/result';
import { collectDiagnostics, currentOriginalUpdateId } from '@/services/updates/running';
import type { ApplyTarget } from './applyTarget';

export type ApplyStatus =
  | { kind: 'idle' | 'loading' | 'reloading' | 'resetting' }
  | { kind: 'no-update'; code: OtaSkipCode }
  | { kind: 'error'; message: string };

const notApplied = (code: OtaSkipCode): ApplyStatus => ({ kind: 'no-update', code });

/** The newest update of a channel, if the list of channels can be read. */
async function lookupUpdateId(channel: string): Promise<string | undefined> {
  const { runtimeVersion } = collectDiagnostics();
  if (!runtimeVersion) return undefined;
  const channels = await fetchChannels(runtimeVersion).catch(() => []);
  return channels.find((entry) => entry.channel === channel)?.updateId;
}

/** Switches to the target's bundle; when that succeeds, the app starts again. */
export async function applyBundle({
  channel,
  updateId,
  runtime,
}: ApplyTarget): Promise<ApplyStatus> {
  const { runtimeVersion } = collectDiagnostics();
  if (runtime && runtimeVersion && runtime !== runtimeVersion) return notApplied('runtimeMismatch');

  const wanted = updateId ?? (await lookupUpdateId(channel));
  if (wanted && wanted === currentOriginalUpdateId()) return notApplied('alreadyOnLatest');
  const result = wanted ? await restoreOtaUpdate(channel, wanted) : await loadOtaChannel(channel);
  return result.applied ? { kind: 'reloading' } : notApplied(result.code);
}

export async function resetBundle(): Promise<ApplyStatus> {
  const result = await resetToEmbedded();
  if (result.applied) return { kind: 'resetting' };
  if (result.reason === 'busy') return notApplied('otaBusy');
  if (result.reason === 'relaunchFailed') return notApplied('relaunchFailed');
  const message = `Couldn't reset to the installed build: ${result.message}. Reinstall from TestFlight to recover.`;
  return { kind: 'error', message };
}
