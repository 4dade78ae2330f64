import { useEffect, useId } from 'react';

let texts: HTMLElement | undefined;

/** Readers follow a control's reference to a text that nobody sees. */
function hiddenTexts(): HTMLElement {
  if (!texts) {
    texts = document.createElement('div');
    texts.hidden = true;
    document.body.append(texts);
  }
  return texts;
}

export function useSpokenHint(hint: string | undefined) {
  const id = useId();
  useEffect(() => {
    if (!hint) return;
    const text = document.createElement('span');
    text.id = id;
    // Not its content: whoever looks for a text on the page must find the one that is seen.
    text.ariaLabel = hint;
    hiddenTexts().append(text);
    return () => text.remove();
  }, [id, hint]);
  return hint ? { 'aria-describedby': id } : undefined;
}
