import { type NativeModule, requireOptionalNativeModule } from 'expo';
import { asObject } from '@/utils/jsonObject';
import type { PushPayload } from './pushPayload';

type Events = { onIntercomNotificationOpened: (event: { data?: unknown }) => void };

/** The app's own module: the support messenger shows its pushes itself and tells nobody else. */
declare class IntercomPushTapsModule extends NativeModule<Events> {
  getInitialNotification(): Promise<unknown>;
}

const find = () => requireOptionalNativeModule<IntercomPushTapsModule>('IntercomPushTaps');

/** The support push whose tap started the app. */
export async function getInitialIntercomNotification(): Promise<PushPayload | null> {
  try {
    return asObject(await find()?.getInitialNotification());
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
