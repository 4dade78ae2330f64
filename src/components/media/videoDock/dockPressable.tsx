import { Pressable, type PressableProps } from 'react-native';

/** What every control of the dock is pressed through. */
export function DockPressable({ style, ...props }: PressableProps) {
  return (
    <Pressable
      {...props}
      style={(state) => [
        { opacity: state.pressed ? 0.7 : 1 },
        typeof style === 'function' ? style(state) : style,
      ]}
    />
  );
}
