import { type ComponentType, Fragment, type PropsWithChildren, useMemo } from 'react';
import { View } from 'react-native';
import { useReanimatedKeyboardAnimation } from 'react-native-keyboard-controller';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { setVideoDockStorage, useVideoDockStore } from '@/data/videoDock/videoDockStore';
import { useVideoDockReservation } from './dockSpace';
import { dockInsetPadding } from './geometry';
import { useDockLift } from './motion';
import { useVideoDockSeams, type VideoDockSeams, VideoDockSeamsProvider } from './seams';
import { VideoDockOverlay } from './videoDockOverlay';

type VideoDockHostProps = PropsWithChildren<
  VideoDockSeams & {
    storage: Parameters<typeof setVideoDockStorage>[0];
    /** What the dock is drawn in, above the children. */
    overlayLayer?: ComponentType<PropsWithChildren>;
  }
>;

/** Plays lesson recordings for the whole app: the screens inside keep clear of the docked video. */
export function VideoDockHost({
  children,
  storage,
  overlayLayer: Layer = Fragment,
  strings,
  icons,
  testIDs,
  onHaptic,
  resolveHref,
  presentationAbove,
  routeAboveTabs,
}: VideoDockHostProps) {
  setVideoDockStorage(storage);
  const seams = useMemo(
    () => ({ strings, icons, testIDs, onHaptic, resolveHref, presentationAbove, routeAboveTabs }),
    [strings, icons, testIDs, onHaptic, resolveHref, presentationAbove, routeAboveTabs],
  );
  return (
    <VideoDockSeamsProvider seams={seams}>
      <DockInset>{children}</DockInset>
      <Layer>
        <VideoDockGate />
      </Layer>
    </VideoDockSeamsProvider>
  );
}

function DockInset({ children }: PropsWithChildren) {
  const { presentationAbove } = useVideoDockSeams();
  const { bottom } = useSafeAreaInsets();
  const reservation = useVideoDockReservation();
  // The screens hand their bottom inset over to a docked video in one step; only the rest moves.
  const inset = reservation > 0 ? bottom : 0;
  const lift = useDockLift(reservation - inset, { place: presentationAbove });
  const keyboard = useReanimatedKeyboardAnimation().height;
  const rest = useAnimatedStyle(() => ({
    marginBottom: dockInsetPadding(lift.get() + inset, keyboard.get(), presentationAbove) - inset,
  }));
  return (
    <View className="flex-1" style={{ paddingBottom: inset }}>
      <Animated.View className="flex-1" style={rest}>
        {children}
      </Animated.View>
    </View>
  );
}

/** Without a video there is no player. */
function VideoDockGate() {
  const video = useVideoDockStore((state) => (state.mode === 'hidden' ? null : state.activeVideo));
  return video && <VideoDockOverlay video={video} />;
}
