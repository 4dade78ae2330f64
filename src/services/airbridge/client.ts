import { loadSdk } from '@/platform/attribution';

/** Whether the attribution service is part of this build and switched on. */
export async function isAirbridgeReady(): Promise<boolean> {
  try {
    return (await loadSdk()?.isSDKEnabled()) ?? false;
  } catch {
    return false;
  }
}

export function getAirbridgeDeviceId(): Promise<string | null> {
  return new Promise((resolve) => {
    const giveUp = () => resolve(null);
    try {
      const sdk = loadSdk();
      if (!sdk) return giveUp();
      // An accepted request answers through a callback; a refused one answers false and calls none.
      sdk
        .fetchDeviceUUID(resolve, giveUp)
        .then((accepted) => accepted || giveUp())
        .catch(giveUp);
    } catch {
      giveUp();
    }
  });
}
