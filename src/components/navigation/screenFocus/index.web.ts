import type { useNavigationContainerRef } from 'expo-router';
import { useEffect } from 'react';
import { type FocusStop, findAgain, focusStops } from '@/platform/browser/focusHistory';

const PAUSE_MS = 50;
/** A screen may still be loading. */
const PATIENCE_MS = 3000;
/** One that is returned to may draw its list anew before the opened row is there. */
const SETTLING_MS = 1000;

const isVisible = (element: Element) => element.checkVisibility({ visibilityProperty: true });

/** Dialogs mind the focus themselves. */
const isOnScreen = (element: Element) =>
  isVisible(element) && !element.closest('[aria-hidden="true"], [inert], [role="dialog"]');

function findHeading(): HTMLElement | undefined {
  const headings = document.querySelectorAll<HTMLElement>('h1, h2, h3, [role="heading"]');
  const isSpoken = ({ ariaLabel, textContent }: Element) =>
    Boolean(ariaLabel || textContent?.trim());
  return [...headings].find((heading) => isSpoken(heading) && isOnScreen(heading));
}

/** Until the screen has come to rest, or something else has taken the focus. */
function tendFocus([opener]: readonly FocusStop[] = []): () => void {
  const begin = Date.now();
  const beforehand = document.activeElement;
  let placed: HTMLElement | undefined;

  const place = (element: HTMLElement) => {
    placed = element;
    element.focus({ preventScroll: true });
  };
  const tend = () => {
    const time = Date.now() - begin;
    const { activeElement, body } = document;
    const isFree = !activeElement || !isVisible(activeElement);
    const isTaken = !isFree && ![beforehand, placed, body].includes(activeElement);
    if (time > PATIENCE_MS || isTaken) return clearInterval(timer);
    if (!isFree && activeElement !== body) return;
    const known = opener && findAgain(opener);
    if (known && isOnScreen(known)) return place(known);
    const heading = opener && time < SETTLING_MS ? undefined : findHeading();
    if (!heading) return;
    heading.tabIndex = -1;
    heading.style.outline = 'none';
    place(heading);
  };
  const timer = setInterval(tend, PAUSE_MS);
  return () => clearInterval(timer);
}

/**
 * A screen that goes takes the keyboard's focus with it, and nothing is said of the next one. So a
 * new screen gets it on its heading, and one that the student returns to where it was before.
 */
export function useScreenFocus(navigation: ReturnType<typeof useNavigationContainerRef>): void {
  useEffect(() => {
    const container = navigation.current;
    if (!container) return;
    const left = new Map<string, readonly FocusStop[]>();
    let current: string | undefined;
    let stopTending = () => {};
    const follow = () => {
      const key = (container.getCurrentRoute() as { key: string } | undefined)?.key;
      if (!key || key === current) return;
      if (current) left.set(current, focusStops());
      current = key;
      stopTending();
      // Whoever has done nothing yet reads the page from its top.
      if (navigator.userActivation.hasBeenActive) stopTending = tendFocus(left.get(key));
    };
    follow();
    const subscriptions = [
      container.addListener('ready', follow),
      container.addListener('state', follow),
    ];
    return () => {
      stopTending();
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, [navigation]);
}
