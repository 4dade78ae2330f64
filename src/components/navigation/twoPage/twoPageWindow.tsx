import { createContext, type ReactNode, useContext, useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { type EdgeInsets, useSafeAreaInsets } from 'react-native-safe-area-context';
import { isIOS, isPad } from '@/platform/platformFacts';
import { useSystemSideBarRegion } from '@/utils/react/useSystemSideBarRegion';

const MIN_TWO_PAGE_WIDTH = 800;

type TwoPageState = {
  active: boolean;
  /** Where the fold lies in the window. */
  crease: number;
  leftPage: number;
};

const inactive: TwoPageState = { active: false, crease: 0, leftPage: 0 };
const TwoPageContext = createContext(inactive);

type WindowFacts = {
  ios: boolean;
  pad: boolean;
  sideBar: boolean;
  insets: EdgeInsets;
  width: number;
  height: number;
};

export function isTwoPageWindow({ ios, pad, sideBar, insets, width, height }: WindowFacts) {
  const hasOneSideInset = insets.left > 0 !== insets.right > 0;
  return (
    ios &&
    !pad &&
    sideBar &&
    insets.bottom === 0 &&
    hasOneSideInset &&
    width > height &&
    width >= MIN_TWO_PAGE_WIDTH
  );
}

function PhoneWindow({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  const { width, height } = useWindowDimensions();
  const sideBar = useSystemSideBarRegion();
  const active = isTwoPageWindow({ ios: isIOS, pad: isPad, sideBar, insets, width, height });
  const crease = width / 2;
  const leftPage = crease - insets.left;
  const state = useMemo(
    () => (active ? { active, crease, leftPage } : inactive),
    [active, crease, leftPage],
  );
  return <TwoPageContext value={state}>{children}</TwoPageContext>;
}

/** Tells the app whether its window is wide enough for two pages; only an iPhone's ever is. */
export function TwoPageProvider({ children }: { children: ReactNode }) {
  return isIOS && !isPad ? <PhoneWindow>{children}</PhoneWindow> : children;
}

export const useTwoPageActive = (): boolean => useContext(TwoPageContext).active;
export const useTwoPageCrease = (): number => useContext(TwoPageContext).crease;
export const useTwoPageLeftPage = (): number => useContext(TwoPageContext).leftPage;
