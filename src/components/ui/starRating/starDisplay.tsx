import { View } from 'react-native';
import { cn } from '../cn';
import { STARS, Star } from './star';

const SIZES = { sm: 14, default: 16 } as const;

interface StarDisplayProps {
  /** May fill a star in part. */
  value: number;
  size?: keyof typeof SIZES;
  a11yLabel: string;
  className?: string;
}

export function StarDisplay({ value, size = 'default', a11yLabel, className }: StarDisplayProps) {
  return (
    <View
      accessible
      role="img"
      aria-label={a11yLabel}
      className={cn('shrink-0 flex-row items-center gap-0.5', className)}
    >
      {STARS.map((star) => (
        <PartlyFilledStar
          key={star}
          share={Math.min(Math.max(value - (star - 1), 0), 1)}
          size={SIZES[size]}
        />
      ))}
    </View>
  );
}

function PartlyFilledStar({ share, size }: { share: number; size: number }) {
  return (
    <View>
      <Star look={share === 1 ? 'full' : 'empty'} size={size} />
      {share > 0 && share < 1 && (
        <View
          className="absolute inset-y-0 start-0 overflow-hidden"
          style={{ width: share * size }}
        >
          <Star look="full" size={size} />
        </View>
      )}
    </View>
  );
}
