import { isIOS } from '@/platform/platformFacts';
import { showSystemAlert } from '@/platform/systemAlert';

export type QueuedAlert = {
  /** Replaces one that waits with the same subject. */
  about?: string;
  title: string;
  message: string;
  buttons: { text: string; style?: 'cancel'; onPress?: () => void }[];
  /** Asked when its turn comes: what it tells may be over by then. */
  isDue?: () => boolean;
};

/**
 * Opens alerts one after the other: on the phone, a new one takes the place of that which is open.
 * They wait while the screen has an alert of its own to show.
 */
export function createAlertQueue(mayOpen: () => boolean) {
  let waiting: readonly QueuedAlert[] = [];
  let open: QueuedAlert | undefined;

  const openNext = (): void => {
    if (open || !mayOpen()) return;
    const [next, ...others] = waiting.filter(({ isDue }) => isDue?.() ?? true);
    waiting = others;
    if (!next) return;
    open = next;
    const close = () => {
      if (open !== next) return;
      open = undefined;
      openNext();
    };
    const buttons = next.buttons.map(({ onPress, ...button }) => ({
      ...button,
      onPress: () => {
        onPress?.();
        close();
      },
    }));
    showSystemAlert(next.title, next.message, buttons, { cancelable: true, onDismiss: close });
  };

  return {
    openNext,
    add(alert: QueuedAlert) {
      waiting = [...waiting.filter(({ about }) => !about || about !== alert.about), alert];
      openNext();
    },
    addFirst(alert: QueuedAlert) {
      waiting = [alert, ...waiting];
      openNext();
    },
    /** The screen's own alert is about to replace the open one, which then has its turn again. */
    giveWay() {
      // On iOS it only lies over the open one.
      if (isIOS) return;
      if (open) waiting = [open, ...waiting];
      open = undefined;
    },
    clear() {
      waiting = [];
    },
  };
}
