import { Pressable, type PressableProps, type RippleOptions } from '../pressable';

/** The press target of the actions that the app draws into a header. */
export function HeaderPressable({ ripple, ...props }: PressableProps & { ripple: RippleOptions }) {
  return (
    <Pressable
      role="button"
      hitSlop={8}
      pressedOpacity={0.6}
      {...props}
      ripple={{ borderless: true, ...ripple }}
    />
  );
}
