import { Pressable, type PressableProps } from 'react-native';
import { useSpokenHint } from '@/platform/spokenHint';

/** What every control of the dock is pressed through. */
export function DockPressable({ style, accessibilityHint, ...props }: PressableProps) {
  const spokenHint = useSpokenHint(accessibilityHint);
  return (
    <Pressable
      {...props}
      {...spokenHint}
      style={(state) => [
        { opacity: state.pressed ? 0.7 : 1 },
        typeof style === 'function' ? style(state) : style,
      ]}
    />
  );
}
