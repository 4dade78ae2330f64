import { loadMessenger } from '@/platform/messenger';

/** The support messenger; throws where the build has none, as its operations do when they fail. */
export function messenger() {
  const sdk = loadMessenger();
  if (!sdk) throw new Error('This build has no support messenger');
  return sdk;
}

export async function readNativeSession(): Promise<boolean | 'unknown'> {
  try {
    return await messenger().isUserLoggedIn();
  } catch {
    return 'unknown';
  }
}

/** Whether somebody may be logged in. */
export const hasNativeSession = async () => (await readNativeSession()) !== false;
