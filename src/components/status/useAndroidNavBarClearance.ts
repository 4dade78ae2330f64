import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** The room that a full-screen page keeps free for Android's navigation bar. */
export const useAndroidNavBarClearance = (): number => useSafeAreaInsets().bottom;
