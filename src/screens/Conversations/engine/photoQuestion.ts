import { watchSession } from '@/api/sessionEpoch';
import type { CreateConversationVariables } from '@/data/conversations/conversationService';
import { resolveCreateOutcome } from '@/data/conversations/createOutcome';
import { type QAHandoffSeed, useQAHandoffStore } from '@/data/conversations/handoffStore';
import { questionMessage, questionRetry } from '@/data/conversations/questionMessage';
import { hasMessageEvidence, hasServerEvidence } from '@/data/conversations/serverEvidence';
import { noteCreated } from './firstSend';
import { markFailed } from './sendFailure';
import { showMessage } from './studentMessage';
import { rowsOf, type Thread } from './thread';
import { armTurn, endTurnOf } from './turn';

const { consume, clearFailure, clearCreated } = useQAHandoffStore.getState();

/** Shows a photographed question while it is on its way. */
export function takeSeed(thread: Thread, seed: QAHandoffSeed): void {
  consume();
  // Its conversation is opened later only: the thread knows the question, and what became of it.
  if (rowsOf(thread).some(({ id }) => id === seed.messageUuid)) return;
  showMessage(thread, questionMessage(seed));
  thread.isCreated = true;
  armTurn(thread, seed.messageUuid);
}

/** Shows a photographed question as failed, unless the server has it all the same. */
export async function takeFailure(
  thread: Thread,
  request: CreateConversationVariables,
): Promise<void> {
  const { uuid, initialMessage } = request;
  if (!uuid || !initialMessage) {
    clearFailure();
    return;
  }
  const messageUuid = initialMessage.uuid;
  if (!rowsOf(thread).some(({ id }) => id === messageUuid)) return;
  clearFailure();
  if (hasMessageEvidence(messageUuid)) {
    noteCreated(thread, messageUuid);
    return;
  }
  const isSameSession = watchSession();
  const isStored =
    hasServerEvidence(uuid) && (await resolveCreateOutcome({ uuid, messageUuid })) === 'stored';
  if (!isSameSession()) return;
  if (isStored) {
    noteCreated(thread, messageUuid);
    return;
  }
  endTurnOf(thread, messageUuid);
  thread.isCreated = false;
  markFailed(thread, questionRetry({ ...request, uuid, initialMessage }));
}

export function takeCreated({ host }: Thread, conversationUuid: string): void {
  host.onConversationCreated?.(conversationUuid);
  clearCreated();
}
