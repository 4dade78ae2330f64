import { onSessionEnd } from '@/api/session/sessionEnd';

/** The latest attempt to create each conversation that was begun on this device. */
const attempts = new Map<string, Promise<unknown>>();

export function noteCreation(conversationUuid: string, attempt: Promise<unknown>): void {
  attempts.set(
    conversationUuid,
    attempt.catch(() => {}),
  );
}

/** That the server does not know such a conversation does not mean that it is gone. */
export const wasBegunHere = (conversationUuid: string): boolean => attempts.has(conversationUuid);

/** Waits until the server has answered, if it is still being asked. */
export const creationEnded = async (conversationUuid: string): Promise<unknown> =>
  attempts.get(conversationUuid);

onSessionEnd('conversations begun here', () => attempts.clear());
