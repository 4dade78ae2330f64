import { View } from 'react-native';
import { Text } from '@/components/ui/variantText';
import { repeatedKeys } from './repeatedKeys';

/** Short remarks of the tutor. */
export function AnnotationChips({ annotations }: { annotations?: readonly string[] }) {
  if (!annotations?.length) return null;
  const keys = repeatedKeys(annotations);
  return (
    <View className="flex-row flex-wrap gap-1.5">
      {annotations.map((annotation, index) => (
        <View key={keys[index]} className="bg-secondary rounded-full px-2.5 py-1">
          <Text className="text-secondary-foreground text-xs leading-4 font-medium">
            {annotation}
          </Text>
        </View>
      ))}
    </View>
  );
}
