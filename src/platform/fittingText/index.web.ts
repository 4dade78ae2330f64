/** For the `ref` of a text of one line with `adjustsFontSizeToFit`, which browsers don't know. */
export function fittingText(text: unknown) {
  if (!(text instanceof HTMLElement) || !text.parentElement) return undefined;
  const ownSize = text.style.fontSize;
  const fit = () => {
    // What it is without this: a figure's size also depends on its length.
    text.style.fontSize = ownSize;
    const share = text.clientWidth / text.scrollWidth;
    if (share >= 1) return;
    const fullSize = Number.parseFloat(getComputedStyle(text).fontSize);
    text.style.fontSize = `${Math.floor(fullSize * share)}px`;
  };
  const room = new ResizeObserver(fit);
  room.observe(text.parentElement);
  const words = new MutationObserver(fit);
  words.observe(text, { characterData: true, childList: true, subtree: true });
  return () => {
    room.disconnect();
    words.disconnect();
  };
}
