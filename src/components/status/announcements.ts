import { useEffect } from 'react';
import { isIOS } from '@/platform/platformFacts';
import { announce } from '@/platform/screenReader';

type StatusText = string | null | false | undefined;

/** Speaks a status through the screen reader when it shows up and when it changes. */
export function useSpokenStatus(status: StatusText): void {
  useEffect(() => {
    if (status) announce(status);
  }, [status]);
}

export { useSpokenStatus as useAnnounceStatus, useSpokenStatus as useMountedStatusAnnouncement };

/** For messages that stand in a live region, which Android reads by itself. */
export function useIOSAnnouncement(message: StatusText): void {
  useSpokenStatus(isIOS && message);
}
