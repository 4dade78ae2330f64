export type UpdateOffer = { title: string; message: string; apply: () => Promise<void> };

/**
 * Looks for a newer bundle of the running channel. No update service is connected to these builds
 * yet, so there is never one to offer.
 */
export async function findUpdate(): Promise<UpdateOffer | null> {
  return null;
}
