import { View } from 'react-native';
import { CachedPicture } from '@/components/ui/cachedPicture';
import { cn } from '@/components/ui/cn';
import { Icon, type IconComponent } from '@/components/ui/icon';

interface CoverProps {
  address?: string;
  /** Stands in where there is no picture. */
  icon: IconComponent;
  iconClassName?: string;
  /** The size and the corners. */
  className: string;
}

/** The picture of a mock test or a set, as decoration beside its name. */
export function Cover({ address, icon, iconClassName, className }: CoverProps) {
  return (
    <View
      aria-hidden
      className={cn(
        'shrink-0 items-center justify-center overflow-hidden',
        !address && 'bg-muted dark:bg-secondary border-border border',
        className,
      )}
    >
      {address ? (
        <CachedPicture
          address={address}
          contentPosition="top"
          style={{ width: '100%', height: '100%' }}
        />
      ) : (
        <Icon as={icon} className={cn('text-muted-foreground', iconClassName)} />
      )}
    </View>
  );
}
