import { Easing } from 'react-native-reanimated';

/** For views that move in step with a body that opens or closes. */
export const ACCORDION_DURATION = 200;
export const ACCORDION_EASING = Easing.out(Easing.ease);
