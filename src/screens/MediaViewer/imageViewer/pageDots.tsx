import { View } from 'react-native';
import { GlassToolbar } from '@/components/media/glass';
import { cn } from '@/components/ui/cn';
import { Pressable } from '@/components/ui/pressable';
import { dotWindow } from './dotWindow';

interface PageDotsProps {
  images: readonly string[];
  currentIndex: number;
  labelOf: (index: number) => string;
  onPress: (index: number) => void;
}

export function PageDots({ images, currentIndex, labelOf, onPress }: PageDotsProps) {
  const { start, end } = dotWindow(images.length, currentIndex);
  return (
    <GlassToolbar>
      <View className="flex-row px-3">
        {images.slice(start, end).map((image, offset) => {
          const index = start + offset;
          return (
            <Pressable
              key={`${index}-${image}`}
              role="button"
              aria-label={labelOf(index)}
              aria-selected={index === currentIndex}
              ripple={false}
              hitSlop={4}
              onPress={() => onPress(index)}
              className="px-1 py-4"
            >
              <View
                className={cn(
                  'size-2 rounded-full',
                  index === currentIndex ? 'bg-foreground' : 'bg-muted-foreground/40',
                )}
              />
            </Pressable>
          );
        })}
      </View>
    </GlassToolbar>
  );
}
