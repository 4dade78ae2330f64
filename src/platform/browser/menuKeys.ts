// While a menu is open, it is all that a phone lets a student reach. On a page, the arrow keys and the
// tab key go round in it.

function stepOf({ key, shiftKey }: KeyboardEvent): number {
  if (key === 'ArrowDown' || (key === 'Tab' && !shiftKey)) return 1;
  return key === 'ArrowUp' || key === 'Tab' ? -1 : 0;
}

window.addEventListener('keydown', (event) => {
  const { target, defaultPrevented } = event;
  const menu = target instanceof HTMLElement && target.closest('[role=menu]');
  const step = stepOf(event);
  if (!menu || step === 0 || defaultPrevented) return;
  event.preventDefault();
  const rows = [...menu.querySelectorAll<HTMLElement>('[role^=menuitem]')];
  rows.at((rows.indexOf(target) + step) % rows.length)?.focus();
});
