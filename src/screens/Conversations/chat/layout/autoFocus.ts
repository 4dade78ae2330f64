import { type RefObject, useEffect, useRef } from 'react';
import type { ComposerHandle } from '@/components/ui/composer';

/** Who opens the chat itself, and not a conversation in it, wants to write. */
export function shouldAutoFocusOnRoute({
  conversationUuid,
  segments,
  prevSegments,
}: {
  conversationUuid: string | null;
  segments: readonly string[];
  prevSegments: readonly string[];
}): boolean {
  const isChatItself = segments.join('/') === '(app)/(chat)';
  return conversationUuid === null && isChatItself && prevSegments[0] !== 'settings';
}

/** A new chat in the place of another takes the cursor; the first one does so by itself. */
export function useFocusComposerOnNewChat({
  composerRef,
  shouldAutoFocus,
  conversationUuid,
}: {
  composerRef: RefObject<ComposerHandle | null>;
  shouldAutoFocus: boolean;
  conversationUuid: string | null;
}): void {
  const seen = useRef(conversationUuid);
  useEffect(() => {
    if (seen.current === conversationUuid) return;
    seen.current = conversationUuid;
    if (shouldAutoFocus) composerRef.current?.focus();
  }, [conversationUuid, shouldAutoFocus, composerRef]);
}
