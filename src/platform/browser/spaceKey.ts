/** What the space bar presses on a page; the browser itself knows it of buttons only. */
const ROLES = ['checkbox', 'radio', 'switch', 'tab'];

/** Where the space bar went down. */
let held: HTMLElement | undefined;

const pressable = ({ key, target }: KeyboardEvent) =>
  key === ' ' && target instanceof HTMLElement && ROLES.includes(target.getAttribute('role') ?? '')
    ? target
    : undefined;

window.addEventListener('keydown', (event) => {
  const control = pressable(event);
  if (!control) return;
  // The page would scroll.
  event.preventDefault();
  held = control;
});

window.addEventListener('keyup', (event) => {
  const control = pressable(event);
  if (control && control === held) control.click();
  held = undefined;
});

/** The enter key follows a link, unless it is a mere part of a text. */
window.addEventListener('keydown', ({ key, target }) => {
  if (key === 'Enter' && target instanceof HTMLElement && target.matches('span[role=link]')) {
    target.click();
  }
});
