import { FadeIn } from 'react-native-reanimated';

/**
 * In the browser a view that enters with an animation of our own is left with fixed coordinates and
 * no longer follows its layout; the ready-made ones do no harm.
 */
export const makeSheetBodyEntering = (reduced: boolean) =>
  reduced ? undefined : FadeIn.duration(150);
