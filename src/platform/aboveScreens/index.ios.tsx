import type { ReactNode } from 'react';
import { FullWindowOverlay } from 'react-native-screens';

/** iOS shows sheets and full-screen pages above everything that the app itself draws. */
export const AboveScreens = ({ children }: { children: ReactNode }) => (
  // What only lies over a part of the window doesn't hide the rest from VoiceOver.
  <FullWindowOverlay unstable_accessibilityContainerViewIsModal={false}>
    {children}
  </FullWindowOverlay>
);
