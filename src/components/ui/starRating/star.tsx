import StarOutline from 'lucide-react-native/icons/star';
import { View } from 'react-native';
import { Icon } from '../icon';
import { useColor } from '../theme';

export const STARS = [1, 2, 3, 4, 5] as const;

const LOOKS = {
  full: { className: 'text-warning', fill: '--color-warning' },
  empty: { className: 'text-accent', fill: '--color-accent' },
  outline: { className: 'text-muted-foreground/30', fill: undefined },
} as const;

interface StarProps {
  look: keyof typeof LOOKS;
  size: number;
}

export function Star({ look, size }: StarProps) {
  const { className, fill } = LOOKS[look];
  const fillColor = useColor(fill ?? '--color-background');
  return (
    <View aria-hidden>
      <Icon
        as={StarOutline}
        size={size}
        strokeWidth={1.5}
        fill={fill ? fillColor : 'none'}
        className={className}
      />
    </View>
  );
}
