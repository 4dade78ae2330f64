import StarOutline from 'lucide-react-native/icons/star';
import { Icon, type IconProps } from '../icon';

export const STARS = [1, 2, 3, 4, 5] as const;

const FilledStar = (props: IconProps) => <StarOutline {...props} fill={props.color} />;

const LOOKS = {
  full: { as: FilledStar, className: 'text-warning' },
  empty: { as: FilledStar, className: 'text-accent' },
  outline: { as: StarOutline, className: 'text-muted-foreground/30' },
} as const;

interface StarProps {
  look: keyof typeof LOOKS;
  size: number;
}

export function Star({ look, size }: StarProps) {
  return <Icon {...LOOKS[look]} size={size} strokeWidth={1.5} />;
}
