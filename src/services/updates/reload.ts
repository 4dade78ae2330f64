import { updateRuntime } from '@/platform/updates';
import { messageOf } from '@/utils/messageOf';
import { markLaunchLink } from './launchMarker';
import { log } from './log';

/** Starts the app again from the newest bundle. Gives the message of a failure, else null. */
export async function attemptReload(): Promise<string | null> {
  await markLaunchLink();
  try {
    await updateRuntime.reload();
    return null;
  } catch (error) {
    const message = messageOf(error);
    log(`reload rejected: ${message}`);
    return message;
  }
}
