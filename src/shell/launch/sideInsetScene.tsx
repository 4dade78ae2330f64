import type { ReactElement, ReactNode } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';
import { DialogFocus } from '@/platform/dialogFocus';
import { useSystemSideBarRegion } from '@/utils/react/useSystemSideBarRegion';

/** Keeps a screen clear of system bars at the window's sides. */
export function SideInsetScene({ children }: { children: ReactNode }) {
  const hasSideBar = useSystemSideBarRegion();
  return (
    <SafeAreaView className="flex-1" edges={hasSideBar ? ['left', 'right'] : []}>
      <DialogFocus />
      {children}
    </SafeAreaView>
  );
}

/** A stack's screen layout that leaves out the one route whose navigator minds its own insets. */
export function sideInsetScreenLayout(exceptRoute: string) {
  return ({ route, children }: { route: { name: string }; children: ReactElement }) =>
    route.name === exceptRoute ? children : <SideInsetScene>{children}</SideInsetScene>;
}
