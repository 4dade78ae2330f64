import { queryOptions } from '@tanstack/react-query';
import type { InferOutput } from 'valibot';
import { kept } from '@/api/queryPersistence';
import { isProductionBinary } from '@/platform/buildIdentity';
import { transport } from '@/platform/transport';
import { OTA_BASE_URL, runningBundle } from '@/platform/updates';
import { flag, numeric, readAs, requiredListOf, requiredText, shape, text } from '@/utils/shape';

const entry = shape({
  channel: requiredText(),
  /** The newest update on the channel for the build that asked. */
  updateId: text,
  /** Only previews of a pull request have one. */
  prNumber: numeric,
  prTitle: text,
  prAuthor: text,
  prUpdatedAt: text,
  /** "closed", or anything else for an open one. */
  prState: text,
  prMerged: flag,
});

export type OtaChannelEntry = InferOutput<typeof entry>;

/** The channels that have a bundle for this version of the app. */
export async function fetchChannels(runtime: string): Promise<OtaChannelEntry[]> {
  const answer = await transport(`${OTA_BASE_URL}/channels?runtime=${encodeURIComponent(runtime)}`);
  if (!answer.ok) throw new Error(`HTTP ${answer.status}`);
  return readAs(requiredListOf(entry), await answer.json());
}

const { runtimeVersion } = runningBundle;

export const channelsQuery = queryOptions({
  queryKey: ['ota-channels', runtimeVersion],
  queryFn: () => fetchChannels(runtimeVersion ?? ''),
  enabled: Boolean(OTA_BASE_URL && runtimeVersion) && !isProductionBinary,
  staleTime: 60_000,
  refetchOnMount: true,
  refetchOnWindowFocus: false,
  ...kept,
});
