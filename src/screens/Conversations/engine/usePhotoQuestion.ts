import { useEffect } from 'react';
import { useStore } from 'zustand';
import { useQAHandoffStore } from '@/data/conversations/handoffStore';
import { takeCreated, takeFailure, takeSeed } from './photoQuestion';
import type { Thread } from './thread';

/** Takes over a photographed question that leads into this conversation, and what becomes of it. */
export function usePhotoQuestion(thread: Thread): void {
  const { conversationUuid } = thread;
  const { seed, failure, created } = useQAHandoffStore();
  const rows = useStore(thread.store, (state) => state.rows);

  useEffect(() => {
    if (seed && seed.conversationUuid === conversationUuid) takeSeed(thread, seed);
  }, [thread, conversationUuid, seed]);

  // The rows count too: the question may come onto the screen after its failure is known.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => {
    if (failure && failure.uuid === conversationUuid) void takeFailure(thread, failure);
  }, [thread, conversationUuid, failure, rows]);

  useEffect(() => {
    if (created && created === conversationUuid) takeCreated(thread, created);
  }, [thread, conversationUuid, created]);
}
