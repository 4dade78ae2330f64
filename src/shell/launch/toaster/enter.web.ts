import { FadeInDown } from 'react-native-reanimated';

/** The browser can't play the toast host's own way in. */
export const enter = FadeInDown.duration(300);
