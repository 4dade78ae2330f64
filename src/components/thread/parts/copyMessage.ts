import { ErrorToast, SuccessToast } from '@/components/ui/Toast';
import type { Translate } from '@/localization';
import { copyText } from '@/platform/clipboard';
import { Logger } from '@/utils/logger';

/** Puts a message's text on the clipboard and says so. */
export async function copyMessage(t: Translate, text: string): Promise<void> {
  try {
    await copyText(text);
    SuccessToast(t('v3.chat.action.copySuccess'));
  } catch (error) {
    ErrorToast(t('v3.chat.action.copyError'));
    Logger.error('Copy message to clipboard failed:', error);
  }
}
