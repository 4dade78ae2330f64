import { useEffect } from 'react';
import type { ScreenReader } from './types';

/** Long enough for a reader to speak the text and for a test to find it. */
const ANNOUNCEMENT_LIFETIME_MS = 10_000;

let region: HTMLElement | undefined;

function liveRegion(): HTMLElement {
  if (!region) {
    region = document.createElement('div');
    region.ariaLive = 'polite';
    region.dataset.testid = 'screenReader.announcements';
    region.style.cssText =
      'position:fixed;width:1px;height:1px;overflow:hidden;clip-path:inset(50%);white-space:nowrap';
    document.body.append(region);
  }
  return region;
}

// A reader watches only a region that was there before its text came.
liveRegion();

export const announce: ScreenReader['announce'] = (text) => {
  const line = document.createElement('p');
  line.textContent = text;
  liveRegion().append(line);
  setTimeout(() => line.remove(), ANNOUNCEMENT_LIFETIME_MS);
};

export const useAppearingNews: ScreenReader['useAppearingNews'] = (text) => {
  useEffect(() => {
    if (text) announce(text);
  }, [text]);
};

/**
 * A page can't know whether a reader is on. "No" leaves the focus to the browser's own rules, which
 * readers follow.
 */
export const isScreenReaderEnabled: ScreenReader['isScreenReaderEnabled'] = async () => false;

export const useScreenReaderEnabled: ScreenReader['useScreenReaderEnabled'] = () => false;

export const focusOn: ScreenReader['focusOn'] = ({ current }) => {
  const element: unknown = current;
  if (!(element instanceof HTMLElement)) return;
  // A reader that has entered a dialog through its text field has read out the dialog's title.
  if (element.closest('[role="dialog"]')?.contains(document.activeElement)) return;
  if (element.tabIndex < 0) element.tabIndex = -1;
  element.focus({ preventScroll: true });
};
