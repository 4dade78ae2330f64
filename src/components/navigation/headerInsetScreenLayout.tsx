import type { ReactElement, ReactNode } from 'react';
import { View } from 'react-native';
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';

function TopInset({ children }: { children: ReactNode }) {
  const { top } = useSafeAreaInsets();
  return (
    <View className="flex-1" style={{ paddingTop: top }}>
      {children}
    </View>
  );
}

/** Measures the safe area anew from the scene's own frame: its header has taken the window's top. */
export function HeaderInsetScene({ children }: { children: ReactNode }) {
  return (
    <SafeAreaProvider>
      <TopInset>{children}</TopInset>
    </SafeAreaProvider>
  );
}

interface SceneProps {
  options: { headerShown?: boolean; headerTransparent?: boolean };
  children: ReactElement;
}

/** The screen layout of stacks that show a header on some screens only. */
export function headerInsetScreenLayout({ options, children }: SceneProps) {
  const hasOwnTop = options.headerShown === false || options.headerTransparent === true;
  return hasOwnTop ? children : <HeaderInsetScene>{children}</HeaderInsetScene>;
}
