import { CHANNEL_KEY, updateRuntime } from '@/platform/updates';
import { messageOf } from '@/utils/messageOf';
import { isUpdateBusy } from './exclusively';
import { log } from './log';

// What the update runtime sends along outlives the operation that set it, and the app's run too: each
// operation first takes back what it doesn't want.

export const askForChannel = (channel: string | null) =>
  updateRuntime.setParameter(CHANNEL_KEY, channel);

export const askForRollBack = () => updateRuntime.setParameter('rollback', '1');

export async function stopAskingForRollBack(): Promise<void> {
  try {
    await updateRuntime.setParameter('rollback', null);
  } catch (error) {
    log(`clearing the rollback param threw: ${messageOf(error)}`);
  }
}

export function askUsualAddress(): void {
  try {
    updateRuntime.overrideAddress(null);
  } catch {
    // A build that allows no other address has none to take back.
  }
}

/** Unless an operation needs the other address right now. */
export function clearOtaUrlOverride(): void {
  if (!isUpdateBusy()) askUsualAddress();
}
