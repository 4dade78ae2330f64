import { type ErrorCopyKeys, showErrorToast } from '@/components/ui/Toast';
import { conversationCreated } from '@/data/conversations/createSettled';
import { type SendFailure, sendFailures } from '@/data/conversations/outbox/settleRefusedSend';
import { i18n } from '@/localization';
import { useNotificationPermissionStore } from '@/services/permissions/notificationPermissionStore';
import { useMountEffect } from '@/utils/react/useMountEffect';

const COPY: Record<SendFailure['reason'], ErrorCopyKeys> = {
  conversationClosed: {
    titleKey: 'v3.chat.error.composerDisabled.title',
    descriptionKey: 'v3.chat.error.composerDisabled.description',
  },
  tooManyRequests: {
    titleKey: 'v3.chat.error.rateLimited.title',
    descriptionKey: 'v3.chat.error.rateLimited.description',
  },
  other: {
    titleKey: 'v3.chat.error.general.title',
    descriptionKey: 'v3.chat.error.general.description',
  },
};

/** Explains messages that failed while their thread was closed, and offers to announce answers. */
export function useSendOutcomes(): void {
  useMountEffect(() =>
    sendFailures.subscribe(({ error, reason }) => showErrorToast(i18n.t, error, COPY[reason])),
  );
  useMountEffect(() =>
    conversationCreated.subscribe(() =>
      useNotificationPermissionStore.getState().requestPriming('conversation'),
    ),
  );
}
