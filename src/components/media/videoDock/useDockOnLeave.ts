import type { NativeStackNavigationProp } from 'expo-router/native-stack';
import type { NavigationProp, ParamListBase } from 'expo-router/react-navigation';
import { type RefObject, useEffect } from 'react';
import { useVideoDockStore } from '@/data/videoDock/videoDockStore';
import { playbackState } from './playbackState';

export type ScreenNavigation = NativeStackNavigationProp<ParamListBase>;

type TabNavigation = NavigationProp<
  ParamListBase,
  string,
  undefined,
  ReturnType<NavigationProp<ParamListBase>['getState']>,
  object,
  { tabPress: { data: undefined; canPreventDefault: true } }
>;

/** The tab bar's entry that a screen lies in. */
function tabOf(navigation: ScreenNavigation): TabNavigation | undefined {
  let parent = navigation.getParent<TabNavigation | undefined>();
  while (parent && parent.getState().type !== 'tab') {
    parent = parent.getParent<TabNavigation | undefined>();
  }
  return parent;
}

type LeavingScreen = {
  navigation: ScreenNavigation;
  videoId: string | undefined;
  token: number;
  /** True while the screen moves in or out. */
  settlingRef: RefObject<boolean>;
  popToRootOnTabRepeat: boolean;
};

/** Hands the video to the dock when the student leaves its screen, or ends it if it is paused. */
export function useDockOnLeave({
  navigation,
  videoId,
  token,
  settlingRef,
  popToRootOnTabRepeat,
}: LeavingScreen): void {
  useEffect(() => {
    if (videoId === undefined) return undefined;

    const isInlineHere = () => {
      const { activeVideo, mode } = useVideoDockStore.getState();
      return activeVideo?.id === videoId && mode === 'inline';
    };
    const dockOrClose = () => {
      if (!isInlineHere()) return;
      const { dock, leaveOwnerScreen } = useVideoDockStore.getState();
      if (playbackState.isPlaying) dock(token);
      else leaveOwnerScreen(videoId, { isPlaying: false }, token);
    };
    const leave = () =>
      useVideoDockStore.getState().leaveOwnerScreen(videoId, playbackState, token);

    let frame = 0;
    const cancelWait = () => cancelAnimationFrame(frame);
    const dockOrCloseSoon = () => {
      cancelWait();
      frame = requestAnimationFrame(() => {
        frame = requestAnimationFrame(dockOrClose);
      });
    };

    const stop = [
      navigation.addListener('blur', leave),
      navigation.addListener('transitionStart', ({ data }) => {
        settlingRef.current = true;
        if (!data.closing) return;
        if (navigation.isFocused()) dockOrCloseSoon();
        else dockOrClose();
      }),
      tabOf(navigation)?.addListener('tabPress', ({ defaultPrevented }) => {
        if (defaultPrevented || !navigation.isFocused() || navigation.getState().index === 0) {
          return;
        }
        cancelWait();
        const wasInline = isInlineHere();
        dockOrClose();
        if (popToRootOnTabRepeat && wasInline) navigation.popToTop();
      }),
      cancelWait,
    ];
    const stopRemoval = navigation.addListener('beforeRemove', leave);
    return () => {
      for (const end of stop) end?.();
      // The removal may be told in the same turn, after the screen has gone.
      queueMicrotask(stopRemoval);
    };
  }, [navigation, videoId, token, settlingRef, popToRootOnTabRepeat]);
}
