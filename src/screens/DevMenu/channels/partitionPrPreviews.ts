import type { OtaChannelEntry } from '@/data/updates/channels';

export interface PrPreviewRow extends OtaChannelEntry {
  updateAvailable?: true;
  stateLabel?: 'merged' | 'closed';
}

/** The previews to choose from, without the one that runs. */
export function partitionPrPreviews(
  channels: readonly OtaChannelEntry[] = [],
  runningUpdateId: string | null,
  runningChannel: string | null,
) {
  const open: PrPreviewRow[] = [];
  const merged: PrPreviewRow[] = [];
  for (const entry of channels) {
    if (entry.prNumber === undefined || entry.updateId === runningUpdateId) continue;
    const row =
      entry.channel === runningChannel ? { ...entry, updateAvailable: true as const } : entry;
    if (entry.prState !== 'closed') open.push(row);
    else merged.push({ ...row, stateLabel: entry.prMerged ? 'merged' : 'closed' });
  }
  return { open, merged };
}
