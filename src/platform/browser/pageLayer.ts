/** An open sheet takes these for presses outside it and would close. */
const HIDDEN_FROM_SHEETS = ['pointerdown', 'focusin'];

const stop = (event: Event) => event.stopPropagation();

/** Lets a page element lie above the sheets without their taking notice of it. */
export function hideFromSheets(layer: HTMLElement): void {
  for (const type of HIDDEN_FROM_SHEETS) layer.addEventListener(type, stop);
}

/** A page element for what lies above the screens. */
export function createPageLayer(): HTMLElement {
  const layer = document.createElement('div');
  hideFromSheets(layer);
  return layer;
}
