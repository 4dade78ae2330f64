// A phone's screen reader swipes from choice to choice; on a page the arrow keys do, and the tab key
// stops at a group once. Choosing is left to the space bar: many a choice sends a request.

const STEPS: Record<string, number | undefined> = {
  ArrowDown: 1,
  ArrowRight: 1,
  ArrowUp: -1,
  ArrowLeft: -1,
};

const groupOf = (element: Element | null) =>
  element?.role === 'radio' ? element.closest('[role=radiogroup]') : null;

/** As they are seen: a long list hands its rows on, so that the page holds them in any order. */
const radiosOf = (group: Element) =>
  [...group.querySelectorAll<HTMLElement>('[role=radio]:not([aria-disabled=true])')]
    .map((radio) => ({ radio, place: radio.getBoundingClientRect() }))
    .sort((a, b) => a.place.top - b.place.top || a.place.left - b.place.left)
    .map(({ radio }) => radio);

/** Takes the other choices out of the way while the browser looks for the next stop. */
function passGroup(from: Element, group: Element | null): void {
  const others = (group ? radiosOf(group) : []).filter((radio) => radio !== from);
  const stops = others.map((radio) => [radio, radio.tabIndex] as const);
  for (const radio of others) radio.tabIndex = -1;
  setTimeout(() => {
    for (const [radio, tabIndex] of stops) radio.tabIndex = tabIndex;
    const entered = groupOf(document.activeElement);
    if (!entered || entered === group) return;
    entered.querySelector<HTMLElement>('[role=radio][aria-checked=true]')?.focus();
  });
}

window.addEventListener('keydown', (event) => {
  const { key, target } = event;
  if (!(target instanceof HTMLElement)) return;
  const group = groupOf(target);
  if (key === 'Tab') passGroup(target, group);
  const step = STEPS[key];
  if (!group || !step) return;
  event.preventDefault();
  const radios = radiosOf(group);
  radios[radios.indexOf(target) + step]?.focus();
});
