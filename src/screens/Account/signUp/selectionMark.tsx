import Check from 'lucide-react-native/icons/check';
import { View } from 'react-native';
import { cn } from '@/components/ui/cn';
import { Icon } from '@/components/ui/icon';

/** The round mark at the end of a row or card that can be chosen. */
export function SelectionMark({ isSelected }: { isSelected: boolean }) {
  return (
    <View
      className={cn(
        'border-border size-7 shrink-0 items-center justify-center rounded-full border-[1.5px]',
        isSelected && 'border-primary bg-primary',
      )}
    >
      {isSelected && <Icon as={Check} className="text-primary-foreground size-4" />}
    </View>
  );
}
