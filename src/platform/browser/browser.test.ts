/** @jest-environment jsdom */
import { tendDialog } from './dialogs';
import { claimEscape } from './escapeKey';
import { watchPull } from './pullGesture';
import { watchScrollGestures } from './scrollGestures';

function pressEscape(from: EventTarget = document.body) {
  const events = ['keydown', 'keyup'].map(
    (type) => new KeyboardEvent(type, { key: 'Escape', bubbles: true, cancelable: true }),
  );
  for (const event of events) from.dispatchEvent(event);
}

const touch = (element: HTMLElement, type: string, y?: number) => {
  const touches = y === undefined ? [] : [{ clientY: y }];
  element.dispatchEvent(Object.assign(new Event(type), { touches }));
};

describe('Escape', () => {
  it('goes to the newest claim alone, once per press', () => {
    const beneath = jest.fn();
    window.addEventListener('keyup', beneath);
    const menu = jest.fn();
    const alert = jest.fn(() => releaseAlert());
    const releaseMenu = claimEscape(menu);
    const releaseAlert = claimEscape(alert);

    pressEscape();
    expect([alert, menu, beneath].map((heard) => heard.mock.calls.length)).toEqual([1, 0, 0]);
    pressEscape();
    expect([alert, menu, beneath].map((heard) => heard.mock.calls.length)).toEqual([1, 1, 0]);
    releaseMenu();
    pressEscape();
    expect(beneath).toHaveBeenCalledTimes(1);
  });
});

describe('scrolling by the user', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  function watch() {
    const element = document.createElement('div');
    const heard: string[] = [];
    const note = (name: string) => () => void heard.push(name);
    watchScrollGestures(element, () => ({
      onScrollBeginDrag: note('begin'),
      onScrollEndDrag: note('end'),
      onMomentumScrollBegin: note('glide'),
      onMomentumScrollEnd: note('rest'),
    }));
    const scroll = () => element.dispatchEvent(new Event('scroll'));
    return { element, heard, scroll };
  }

  it('is a drag while the finger is down and a glide until the content rests', () => {
    const { element, heard, scroll } = watch();
    touch(element, 'touchstart', 300);
    expect(heard).toEqual([]);
    scroll();
    jest.advanceTimersByTime(1000);
    scroll();
    expect(heard).toEqual(['begin']);
    touch(element, 'touchend');
    jest.advanceTimersByTime(100);
    scroll();
    jest.advanceTimersByTime(100);
    expect(heard).toEqual(['begin', 'end', 'glide']);
    jest.advanceTimersByTime(100);
    expect(heard).toEqual(['begin', 'end', 'glide', 'rest']);
  });

  it('is a flick when a wheel does it, and nothing when code does', () => {
    const { element, heard, scroll } = watch();
    scroll();
    jest.advanceTimersByTime(1000);
    expect(heard).toEqual([]);
    element.dispatchEvent(new Event('wheel'));
    scroll();
    jest.advanceTimersByTime(1000);
    scroll();
    expect(heard).toEqual(['begin', 'end', 'glide', 'rest']);
  });

  it('hears every turn of a wheel, also one that comes before the last one has ended', () => {
    const { element, heard, scroll } = watch();
    for (const type of ['wheel', 'scroll', 'wheel', 'scrollend', 'scroll', 'scrollend']) {
      element.dispatchEvent(new Event(type));
    }
    expect(heard.filter((name) => name === 'rest')).toHaveLength(2);
    scroll();
    expect(heard.at(-1)).toBe('rest');
  });

  it('ends its glide when a finger catches the content', () => {
    const { element, heard, scroll } = watch();
    element.dispatchEvent(new Event('wheel'));
    scroll();
    touch(element, 'touchstart', 300);
    expect(heard.at(-1)).toBe('rest');
    scroll();
    expect(heard.at(-1)).toBe('begin');
  });
});

describe('pulling to refresh', () => {
  function pull(path: number[], scrollTop = 0) {
    const element = document.createElement('div');
    element.scrollTop = scrollTop;
    const onPull = jest.fn();
    const onRelease = jest.fn();
    watchPull(element, { onPull, onRelease });
    touch(element, 'touchstart', path[0]);
    for (const y of path.slice(1)) touch(element, 'touchmove', y);
    touch(element, 'touchend');
    return { farthest: onPull.mock.lastCall?.[0] ?? 0, releases: onRelease.mock.calls.length };
  }

  it.each([
    ['a drag downwards at the top', [100, 150, 208], 0, { farthest: 100, releases: 1 }],
    ['an unsteady press', [100, 107], 0, { farthest: 0, releases: 0 }],
    ['a drag that first scrolls on', [100, 60, 300], 0, { farthest: 0, releases: 0 }],
    ['a drag further down in the content', [100, 300], 40, { farthest: 0, releases: 0 }],
  ])('%s', (_name, path, scrollTop, expected) => {
    expect(pull(path, scrollTop)).toEqual(expected);
  });
});

test('the second click of a double click does not reach beside the dialog that the first has opened', () => {
  const heard = jest.fn();
  document.addEventListener('pointerdown', heard);
  const press = (element: Element, afterMs: number) => {
    const event = new Event('pointerdown', { bubbles: true });
    Object.defineProperty(event, 'timeStamp', { value: performance.now() + afterMs });
    element.dispatchEvent(event);
  };
  const dialog = document.body.appendChild(document.createElement('div'));
  const close = tendDialog(dialog);
  press(document.body, 100);
  expect(heard).not.toHaveBeenCalled();
  press(dialog, 100);
  press(document.body, 400);
  expect(heard).toHaveBeenCalledTimes(2);
  close();
});
