import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

const DOUBLE_TAP_MS = 300;

/** Takes the second tap of a double tap, which would press what the first has brought into view. */
export function DoubleTapShield({ onGone }: { onGone?: () => void }) {
  const [isUp, setIsUp] = useState(true);
  const lower = useEffectEvent(() => {
    setIsUp(false);
    onGone?.();
  });
  useEffect(() => {
    const timer = setTimeout(() => lower(), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, []);
  return isUp ? <View className="pointer-events-auto absolute inset-0" /> : null;
}
