import { isPrPreviewChannel } from '@/services/updates/running';

interface PrRibbonInput {
  /** The channel of the running bundle. */
  manifestChannel: string | null;
  /** The channel that the build asks for. */
  requestChannel: string | null;
  isUpdatePending: boolean;
  /** The newest update of the running channel. */
  headUpdateId: string | null;
  runningUpdateId: string | null;
  isProductionBinary: boolean;
  hiddenByUser: boolean;
}

export type PrRibbonState =
  | { kind: 'hidden'; reason: string }
  | { kind: 'preview'; channel: string; updateAvailable: boolean }
  | { kind: 'update-ready' };

const hidden = (reason: string): PrRibbonState => ({ kind: 'hidden', reason });

export function derivePrRibbonState({
  manifestChannel,
  requestChannel,
  isUpdatePending,
  headUpdateId,
  runningUpdateId,
  isProductionBinary,
  hiddenByUser,
}: PrRibbonInput): PrRibbonState {
  if (isProductionBinary) {
    return hidden(
      manifestChannel ? `"${manifestChannel}" on a production binary` : 'production binary',
    );
  }
  if (hiddenByUser) return hidden('hidden by long-press (Developer Menu → Show ribbon)');
  if (isPrPreviewChannel(manifestChannel)) {
    const updateAvailable = headUpdateId !== null && headUpdateId !== runningUpdateId;
    return { kind: 'preview', channel: manifestChannel, updateAvailable };
  }
  if (!isUpdatePending) {
    return hidden(
      manifestChannel
        ? `"${manifestChannel}" is not pr-*, nothing pending`
        : 'no manifest channel (embedded launch), nothing pending',
    );
  }
  if (requestChannel === 'production') return hidden('production channel');
  return { kind: 'update-ready' };
}
