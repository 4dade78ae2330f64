import { BackHandler } from 'react-native';
import type { SubscribeHardwareBack } from './types';

export type { HardwareBackListener } from './types';

export const subscribeHardwareBack: SubscribeHardwareBack = (listener) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
};
