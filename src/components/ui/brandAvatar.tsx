import { Image, View } from 'react-native';
import { useColor } from '@/utils/theme';
import { Text, type TextSize } from './brandText';

const SIZES = {
  sm: { diameter: 32, initial: 'text-md' },
  md: { diameter: 48, initial: 'display-xs' },
  lg: { diameter: 64, initial: 'display-sm' },
  xl: { diameter: 96, initial: 'display-md' },
} as const satisfies Record<string, { diameter: number; initial: TextSize }>;

interface AvatarProps {
  name?: string;
  imageUri?: string;
  size?: keyof typeof SIZES;
}

/** A round picture or, without one, the name's first letter. */
export function Avatar({ name = '', imageUri, size = 'md' }: AvatarProps) {
  const backgroundColor = useColor('--color-primary');
  const { diameter, initial } = SIZES[size];
  const circle = { width: diameter, height: diameter, borderRadius: diameter / 2, backgroundColor };

  if (imageUri) return <Image source={{ uri: imageUri }} style={circle} resizeMode="cover" />;
  const [firstLetter = ''] = name;
  return (
    <View className="items-center justify-center" style={circle}>
      <Text
        variant="bold"
        size={initial}
        className="text-primary-foreground font-sans-semibold text-center"
      >
        {firstLetter.toUpperCase()}
      </Text>
    </View>
  );
}
