import { type ReactNode, useRef, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { KeyboardController, KeyboardStickyView } from 'react-native-keyboard-controller';
import { SafeAreaView } from 'react-native-safe-area-context';

const BOTTOM = ['bottom'] as const;

interface PinnedFooterProps {
  gutter: number;
  children: ReactNode;
}

/** Holds the button of a form at the bottom, and right on the keyboard while that is open. */
export function PinnedFooter({ gutter, children }: PinnedFooterProps) {
  const { height } = useWindowDimensions();
  const content = useRef<View>(null);
  /** What lies under the button, such as the tab bar: the keyboard covers that as well. */
  const [beneath, setBeneath] = useState(0);
  const measure = () => {
    // On the keyboard it is not where it belongs, as when the phone is turned while typing.
    if (KeyboardController.isVisible()) return;
    content.current?.measureInWindow((_x, y, _width, ownHeight) =>
      setBeneath(Math.max(0, height - y - ownHeight)),
    );
  };

  return (
    <KeyboardStickyView offset={{ closed: 0, opened: beneath }}>
      <SafeAreaView edges={BOTTOM} className="bg-background">
        <View
          ref={content}
          onLayout={measure}
          className="py-3"
          style={{ paddingHorizontal: gutter }}
        >
          {children}
        </View>
      </SafeAreaView>
    </KeyboardStickyView>
  );
}
