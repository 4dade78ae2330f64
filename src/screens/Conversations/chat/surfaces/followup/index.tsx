import type { InferOutput } from 'valibot';
import { readAs, shape, text } from '@/utils/shape';
import { FollowupController } from './followupController';
import { useFollowupActions } from './useFollowupActions';

const followupParams = shape({
  expires_at: text,
  last_search_started_at: text,
  /** "cancelled" or "expired"; anything else while a tutor is being looked for. */
  outcome: text,
});

export type FollowupParams = InferOutput<typeof followupParams>;

export const toFollowupParams = (params: unknown) => readAs(followupParams, params);

/** Milliseconds since the epoch; none for what is no time. */
const timeOf = (timestamp: string | undefined) => Date.parse(timestamp ?? '') || undefined;

interface FollowupControllerSurfaceProps {
  params: FollowupParams;
  conversationUuid: string;
}

/** Stands in the composer's place while a human tutor is sought for the conversation. */
export function FollowupControllerSurface({
  params: { outcome, last_search_started_at, expires_at },
  conversationUuid,
}: FollowupControllerSurfaceProps) {
  const { cancel, retry, close } = useFollowupActions(conversationUuid);
  const expiresAt = timeOf(expires_at);
  const startedAt = timeOf(last_search_started_at);
  return (
    <FollowupController
      state={outcome === 'cancelled' || outcome === 'expired' ? outcome : 'searching'}
      searchWindow={expiresAt ? { startedAt, expiresAt } : undefined}
      onCancel={cancel}
      onRetry={retry}
      onClose={close}
    />
  );
}
