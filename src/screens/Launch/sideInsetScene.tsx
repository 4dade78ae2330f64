import type { ReactElement, ReactNode } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';
import { SheetScene } from '@/components/navigation/sheetScene';
import { useSystemSideBarRegion } from '@/hooks/useSystemSideBarRegion';

/** Keeps a screen clear of system bars at the window's sides. */
export function SideInsetScene({ children }: { children: ReactNode }) {
  const hasSideBar = useSystemSideBarRegion();
  return (
    <SafeAreaView className="flex-1" edges={hasSideBar ? ['left', 'right'] : []}>
      {children}
    </SafeAreaView>
  );
}

interface ScreenLayoutProps {
  route: { name: string };
  options: { presentation?: string };
  children: ReactElement;
}

/** A stack's screen layout that leaves out the one route whose navigator minds its own insets. */
export function sideInsetScreenLayout(exceptRoute: string) {
  return ({ route, options, children }: ScreenLayoutProps) => {
    if (route.name === exceptRoute) return children;
    const isPresented = options.presentation !== undefined && options.presentation !== 'card';
    return (
      <SideInsetScene>
        {isPresented ? <SheetScene>{children}</SheetScene> : children}
      </SideInsetScene>
    );
  };
}
