import { Children, isValidElement, type ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';
import { Avatar, AvatarFallback } from '@/components/ui/avatar';
import { cn } from '@/components/ui/cn';
import { Text } from '@/components/ui/variantText';

interface AvatarGroupProps extends ViewProps {
  /** Further avatars are only counted. */
  max?: number;
}

/** Avatars that overlap, the first on top. */
export function AvatarGroup({ children, max, className, ...props }: AvatarGroupProps) {
  const avatars = Children.toArray(children).filter((child) => isValidElement(child));
  const shown = avatars.slice(0, max);
  const hiddenCount = avatars.length - shown.length;
  return (
    <View className={cn('flex-row items-center', className)} {...props}>
      {shown.map((avatar, index) => (
        <Ring key={avatar.key} isFirst={index === 0} order={shown.length - index}>
          {avatar}
        </Ring>
      ))}
      {hiddenCount > 0 && (
        <Ring isFirst={shown.length === 0} order={0}>
          <Avatar alt="">
            <AvatarFallback className="bg-muted-foreground dark:bg-muted-foreground">
              <Text className="text-xs font-medium text-white">+{hiddenCount}</Text>
            </AvatarFallback>
          </Avatar>
        </Ring>
      )}
    </View>
  );
}

interface RingProps {
  isFirst: boolean;
  order: number;
  children: ReactNode;
}

const Ring = ({ isFirst, order, children }: RingProps) => (
  <View
    className={cn('border-background rounded-full border-2', !isFirst && '-ms-2')}
    style={{ zIndex: order }}
  >
    {children}
  </View>
);
