/*
 * Draws the round controls and the error badge that picture tiles and file cards lay over
 * themselves. Remove and retry are one button with different icons, so size, feedback and touch
 * area stay alike.
 */
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import X from 'lucide-react-native/icons/x';
import { View } from 'react-native';
import { cn } from '../../cn';
import { Icon, type IconComponent } from '../../icon';
import { Pressable } from '../../pressable';

interface TileControlProps {
  icon: IconComponent;
  label?: string;
  onPress: () => void;
  isLarge?: boolean;
}

/** Reaches beyond the circle only up and down: beside it may stand another control. */
const HIT_SLOP = { top: 8, bottom: 8 };

/**
 * At four points a step the small circle is 24 high, and the slop of 8 above and below makes 40 to
 * touch; the large one grows from 32 to 48.
 */
function TileControl({ icon, label, onPress, isLarge }: TileControlProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      feedback="scale"
      pressedScale={0.92}
      ripple={{ tone: 'onFilled' }}
      hitSlop={HIT_SLOP}
      onPress={onPress}
      className={cn(
        'bg-foreground items-center justify-center rounded-full',
        isLarge ? 'size-8' : 'size-6',
      )}
    >
      <Icon as={icon} className={cn('text-background', isLarge ? 'size-4' : 'size-3')} />
    </Pressable>
  );
}

/**
 * The props are spread after the fixed icon and would replace it, so the type leaves no room for
 * one.
 */
type NamedControlProps = Omit<TileControlProps, 'icon'>;

export const RemoveControl = (props: NamedControlProps) => <TileControl icon={X} {...props} />;
export const RetryControl = (props: NamedControlProps) => (
  <TileControl icon={RefreshCw} {...props} />
);

/**
 * Ignores touches, so a press on the badge goes to the tile beneath.
 */
export function ErrorBadge() {
  return (
    <View
      pointerEvents="none"
      className="bg-destructive absolute top-1.5 left-1 size-5 items-center justify-center rounded-full"
    >
      <Icon as={CircleAlert} className="text-destructive-foreground size-3" />
    </View>
  );
}
