import { type PropsWithChildren, use } from 'react';
import { KeyboardGestureArea } from 'react-native-keyboard-controller';
import { ComposerFloatContext } from './composerFloat';

const FILLING = { flex: 1 };

/**
 * A finger that pulls the content down takes the keyboard and its composer along once it has reached
 * them. On Android `keyboardDismissMode="interactive"` does nothing. The content has to fill its
 * parent by itself.
 */
export function KeyboardDragArea({ children }: PropsWithChildren) {
  const { composerHeight } = use(ComposerFloatContext);
  return (
    <KeyboardGestureArea interpolator="ios" offset={composerHeight} style={FILLING}>
      {children}
    </KeyboardGestureArea>
  );
}
