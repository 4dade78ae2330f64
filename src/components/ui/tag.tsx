import TagOutline from 'lucide-react-native/icons/tag';
import { View, type ViewProps } from 'react-native';
import { cn } from './cn';
import { Icon, type IconComponent } from './icon';
import { Text } from './variantText';

interface TagProps extends ViewProps {
  label: string;
  /** `null` draws the label alone. */
  icon?: IconComponent | null;
}

/** A quiet fact about a lesson or a task. */
export function Tag({ label, icon = TagOutline, className, ...props }: TagProps) {
  return (
    <View className={cn('max-w-full flex-row items-center gap-1', className)} {...props}>
      {icon && <Icon as={icon} className="text-muted-foreground size-3" />}
      <Text numberOfLines={1} className="text-muted-foreground min-w-0 shrink text-xs leading-4">
        {label}
      </Text>
    </View>
  );
}
