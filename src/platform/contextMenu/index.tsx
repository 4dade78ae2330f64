import { useEffect, useEffectEvent, useState } from 'react';
import { DeviceEventEmitter, View } from 'react-native';
import type { ContextMenuAreaProps } from './types';

type KeyReport = { eventType: string; eventKeyAction: number };

const KEY_UP = 1;

/** Hears the menu key of a connected keyboard while the focus is in it. */
export function ContextMenuArea({ onContextMenu, ...props }: ContextMenuAreaProps) {
  const [hasFocus, setHasFocus] = useState(false);
  const onKey = useEffectEvent(({ eventType, eventKeyAction }: KeyReport) => {
    if (eventType === 'menu' && eventKeyAction === KEY_UP) onContextMenu?.();
  });
  useEffect(() => {
    if (!hasFocus) return;
    const keys = DeviceEventEmitter.addListener('onHWKeyEvent', (report) => onKey(report));
    return () => keys.remove();
  }, [hasFocus]);
  return <View {...props} onFocus={() => setHasFocus(true)} onBlur={() => setHasFocus(false)} />;
}
