import Video from 'lucide-react-native/icons/video';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CachedPicture } from '@/components/ui/cachedPicture';
import { cn } from '@/components/ui/cn';
import { Icon } from '@/components/ui/icon';

interface CoverProps {
  address?: string;
  /** The size of the icon that stands in for a picture; without one the place stays empty. */
  iconClassName?: string;
  className?: string;
  /** What lies over the picture. */
  children?: ReactNode;
}

/** The 16:9 picture of a lesson or a programme. */
export function Cover({ address, iconClassName, className, children }: CoverProps) {
  return (
    <View
      className={cn(
        'bg-muted dark:bg-secondary aspect-video w-full shrink-0 items-center justify-center overflow-hidden',
        className,
      )}
    >
      {address ? (
        <CachedPicture address={address} style={StyleSheet.absoluteFill} />
      ) : (
        iconClassName && <Icon as={Video} className={cn('text-muted-foreground', iconClassName)} />
      )}
      {children}
    </View>
  );
}
