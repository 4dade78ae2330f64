/** For the `ref` of a text of one line with `adjustsFontSizeToFit`, which browsers don't know. */
export function fittingText(text: unknown) {
  if (!(text instanceof HTMLElement) || !text.parentElement) return undefined;
  const fullSize = Number.parseFloat(getComputedStyle(text).fontSize);
  const fit = () => {
    text.style.fontSize = `${fullSize}px`;
    const share = text.clientWidth / text.scrollWidth;
    if (share < 1) text.style.fontSize = `${Math.floor(fullSize * share)}px`;
  };
  const observer = new ResizeObserver(fit);
  observer.observe(text.parentElement);
  return () => observer.disconnect();
}
