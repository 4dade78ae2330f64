/** An open sheet takes these for presses outside it and would close. */
const HIDDEN_FROM_SHEETS = ['pointerdown', 'focusin'];

/** A page element for what lies above the screens; the sheets among them take no notice of it. */
export function createPageLayer(): HTMLElement {
  const layer = document.createElement('div');
  for (const type of HIDDEN_FROM_SHEETS) {
    layer.addEventListener(type, (event) => event.stopPropagation());
  }
  return layer;
}
