import { Platform } from 'react-native';
import { device } from '@/platform/device';

const iosVersion = Platform.OS === 'ios' ? Number.parseInt(Platform.Version, 10) : 0;

export const isIOS = Platform.OS === 'ios';
/** True in the browser too, whose layout, texts and rules are Android's. */
export const isAndroid = !isIOS;
export const isPad = Platform.OS === 'ios' && Platform.isPad;
export const isIOS17OrLater = iosVersion >= 17;
export const isIOS26OrLater = iosVersion >= 26;
export const isAndroidTablet = isAndroid && device.isTablet;

/** The inbox shows list and conversation side by side. */
export const usesSplitInbox = isAndroidTablet;
