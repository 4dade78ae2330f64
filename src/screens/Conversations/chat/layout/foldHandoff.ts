import { useEffect, useState } from 'react';
import { onSessionEnd } from '@/api/session/sessionEnd';

export type PaneConversation = { id: string; isNew: boolean };
export type FoldHandoff = PaneConversation & { draft: string };
type Draft = { id: string; text: string };

let paneConversation: PaneConversation | null = null;
let paneDraft: Draft | null = null;
let foldSeed: Draft | null = null;

onSessionEnd('conversation in the pane', () => {
  paneConversation = null;
  paneDraft = null;
  foldSeed = null;
});

export function recordPaneConversation(conversation: PaneConversation | null): void {
  paneConversation = conversation;
}

export function recordPaneDraft(id: string, text: string): void {
  paneDraft = { id, text };
}

/**
 * What a folded phone opens in place of the pane: its conversation, with the text begun there. A new
 * conversation without a text is nothing to go on with.
 */
export function takeFoldHandoff(): FoldHandoff | null {
  const conversation = paneConversation;
  const draft = paneDraft?.id === conversation?.id ? (paneDraft?.text ?? '') : '';
  paneConversation = null;
  paneDraft = null;
  if (!conversation || (conversation.isNew && !draft.trim())) return null;
  return { ...conversation, draft };
}

export function setFoldSeed(id: string, text: string): void {
  foldSeed = text ? { id, text } : null;
}

export const peekFoldSeed = (id: string | null | undefined): string =>
  foldSeed && foldSeed.id === id ? foldSeed.text : '';

export function clearFoldSeed(id: string | null | undefined): void {
  if (foldSeed?.id === id) foldSeed = null;
}

/** The text with which a conversation's composer begins after folding; used once. */
export function useFoldDraftSeed(conversationUuid: string | null, generation: number): string {
  const [seed] = useState(() => ({
    conversationUuid,
    generation,
    text: peekFoldSeed(conversationUuid),
  }));
  useEffect(() => {
    if (seed.text) clearFoldSeed(seed.conversationUuid);
  }, [seed]);
  const isItsOwn = seed.conversationUuid === conversationUuid && seed.generation === generation;
  return isItsOwn ? seed.text : '';
}
