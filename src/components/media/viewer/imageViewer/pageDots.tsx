import { View } from 'react-native';
import { GlassToolbar, MEDIA_GLYPH } from '@/components/media/glass';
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
    <GlassToolbar onMedia>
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
                className="size-2 rounded-full"
                style={{ backgroundColor: MEDIA_GLYPH, opacity: index === currentIndex ? 1 : 0.4 }}
              />
            </Pressable>
          );
        })}
      </View>
    </GlassToolbar>
  );
}
