import { View } from 'react-native';
import { cn } from '@/components/ui/cn';
import { Pressable } from '@/components/ui/pressable';
import { GlassSurface } from '../glassSurface';

interface PageDotsProps {
  count: number;
  currentIndex: number;
  disabled: boolean;
  /** Says "{{current}}" and "{{total}}" where the numbers belong. */
  counter?: string;
  testIDPrefix?: string;
  onPress: (index: number) => void;
}

export const PageDots = ({
  count,
  currentIndex,
  disabled,
  counter = '{{current}}',
  testIDPrefix,
  onPress,
}: PageDotsProps) => (
  <GlassSurface radius={999}>
    <View className="flex-row">
      {Array.from({ length: count }, (_, index) => (
        <Pressable
          // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place in the row
          key={index}
          role="button"
          aria-label={counter
            .replace(/\{\{\s*current\s*\}\}/g, String(index + 1))
            .replace(/\{\{\s*total\s*\}\}/g, String(count))}
          aria-selected={index === currentIndex}
          disabled={disabled}
          ripple={false}
          hitSlop={12}
          testID={testIDPrefix && `${testIDPrefix}-${index}`}
          onPress={() => onPress(index)}
          className="size-6 items-center justify-center rounded-full"
        >
          <View
            className={cn(
              'size-1.5 rounded-full',
              index === currentIndex ? 'bg-foreground' : 'bg-muted-foreground/40',
            )}
          />
        </Pressable>
      ))}
    </View>
  </GlassSurface>
);
