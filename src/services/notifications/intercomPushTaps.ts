import { type NativeModule, requireOptionalNativeModule } from 'expo';
import { asObject } from '@/utils/jsonObject';
import type { PushPayload } from './pushPayload';

interface SupportTap {
  id?: string | null;
  data?: unknown;
}

type Events = { onIntercomNotificationOpened: (tap: SupportTap) => void };

/** The app's own module, which shows the support messenger's pushes while the app is away. */
declare class IntercomPushTapsModule extends NativeModule<Events> {
  getInitialNotification(): Promise<SupportTap | null>;
}

const find = () => requireOptionalNativeModule<IntercomPushTapsModule>('IntercomPushTaps');

/** The support push whose tap has opened the screens; each is told once. */
export async function getInitialIntercomNotification(): Promise<{
  id?: string | null;
  data: PushPayload;
} | null> {
  try {
    const tap = await find()?.getInitialNotification();
    const data = asObject(tap?.data);
    return data && { id: tap?.id, data };
  } catch {
    return null;
  }
}

/** Hears taps on support pushes while the app runs. */
export function addIntercomNotificationOpenedListener(
  listener: (payload: PushPayload) => void,
): () => void {
  try {
    const subscription = find()?.addListener('onIntercomNotificationOpened', ({ data }) => {
      const payload = asObject(data);
      if (payload) listener(payload);
    });
    return () => subscription?.remove();
  } catch {
    return () => {};
  }
}
