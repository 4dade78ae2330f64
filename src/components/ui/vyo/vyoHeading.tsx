import { View } from 'react-native';
import { Text } from '../variantText';
import { type VyoMood, VyoPicture } from './vyoPicture';

interface VyoHeadingProps {
  mood: VyoMood;
  title: string;
  description?: string;
}

/** The heading of a sheet on which Vyo has something to say or to ask. */
export function VyoHeading({ mood, title, description }: VyoHeadingProps) {
  return (
    <View className="flex-row items-center gap-3">
      <VyoPicture mood={mood} size={64} />
      <View className="shrink gap-1">
        <Text role="heading" className="text-xl font-semibold">
          {title}
        </Text>
        {description ? <Text className="text-muted-foreground text-sm">{description}</Text> : null}
      </View>
    </View>
  );
}
