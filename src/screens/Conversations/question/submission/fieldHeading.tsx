import { View } from 'react-native';
import { Text } from '@/components/ui/variantText';

export const FieldHeading = ({ title, optional }: { title: string; optional: string }) => (
  <View className="flex-row flex-wrap items-baseline gap-2">
    <Text className="font-medium">{title}</Text>
    <Text className="text-muted-foreground text-sm">{optional}</Text>
  </View>
);
