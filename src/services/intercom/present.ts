import { queryClient } from '@/api/queryClient';
import { userKeys } from '@/data/account/userKeys';
import { isIOS } from '@/platform/platformFacts';
import { failureNotices } from '@/services/failureNotices';
import { addBreadcrumb, captureMessage } from '@/utils/crashReporting';
import { Logger } from '@/utils/logger';
import { messenger, readNativeSession } from './messenger';

/** Two quick taps open the messenger once. */
const PRESENT_COOLDOWN_MS = 700;

const platform = isIOS ? 'ios' : 'android';

let isPresenting = false;

function createErrorToast() {
  let isShown = false;
  return () => {
    if (isShown) return;
    isShown = true;
    failureNotices.notify({ error: null });
  };
}

/** Without a user the messenger opens but can't be written in; a fresh profile logs the user in. */
async function reportMissingUser(showError: () => void): Promise<void> {
  const session = await readNativeSession();
  if (session === true) return;
  const reason = session === 'unknown' ? 'check_failed' : 'unregistered';
  captureMessage('intercom.present_unregistered', { level: 'warning', tags: { platform, reason } });
  queryClient.invalidateQueries({ queryKey: userKeys.studentProfile() });
  showError();
}

async function labelConversationSource(): Promise<void> {
  try {
    await messenger().updateUser({ customAttributes: { conversation_source: 'Support' } });
  } catch (error) {
    Logger.warn(
      '[presentSupportMessenger] labelling conversation_source failed (non-fatal)',
      error,
    );
  }
}

async function open(conversationId: string | undefined): Promise<void> {
  if (conversationId) {
    try {
      await messenger().presentConversation(conversationId);
      return;
    } catch (error) {
      Logger.warn(
        '[presentSupportMessenger] conversation present threw; opening the messenger',
        error,
      );
    }
  }
  await messenger().present();
}

/** Opens the support messenger, on a conversation when one is given. Never throws. */
export async function presentSupportMessenger(conversationId?: string): Promise<void> {
  if (isPresenting) return;
  isPresenting = true;
  const requested = conversationId ? 'conversation' : 'messenger';
  const showError = createErrorToast();
  reportMissingUser(showError);
  try {
    await labelConversationSource();
    await open(conversationId);
    addBreadcrumb({
      category: 'intercom',
      level: 'info',
      message: 'intercom.present',
      data: { requested },
    });
  } catch (error) {
    Logger.warn('[presentSupportMessenger] present failed (non-fatal)', error);
    captureMessage('intercom.present_failed', {
      level: 'warning',
      tags: { platform, surface: requested },
    });
    showError();
  } finally {
    setTimeout(() => {
      isPresenting = false;
    }, PRESENT_COOLDOWN_MS);
  }
}
