import { router } from 'expo-router';
import { registerTestHandle } from '@/platform/testHandle';
import type { HardwareBackListener, SubscribeHardwareBack } from './types';

export type { HardwareBackListener } from './types';

const listeners: HardwareBackListener[] = [];

function goBack() {
  for (const listener of [...listeners].reverse()) {
    if (listener()) return;
  }
  // On the phone the router listens to the key by itself.
  if (router.canGoBack()) router.back();
}

let keydown: KeyboardEvent | undefined;

window.addEventListener(
  'keydown',
  (event) => {
    if (event.key === 'Escape') keydown = event;
  },
  true,
);

// Whoever deals with Escape at "keydown" prevents it, and a modal stops the "keyup".
window.addEventListener('keyup', (event) => {
  if (event.key !== 'Escape') return;
  const free = keydown && !keydown.defaultPrevented && !keydown.isComposing;
  keydown = undefined;
  if (free) goBack();
});

/** A real key press, so that open menus, alerts and sheets get it first, as on the phone. */
function press() {
  const target = document.activeElement ?? document.body;
  for (const type of ['keydown', 'keyup']) {
    target.dispatchEvent(
      new KeyboardEvent(type, { key: 'Escape', code: 'Escape', bubbles: true, cancelable: true }),
    );
  }
}

registerTestHandle('hardwareBack', { press });

export const subscribeHardwareBack: SubscribeHardwareBack = (listener) => {
  listeners.push(listener);
  return () => {
    const index = listeners.lastIndexOf(listener);
    if (index >= 0) listeners.splice(index, 1);
  };
};
