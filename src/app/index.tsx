import { Text, View } from 'react-native';

export default function Landing() {
  return (
    <View className="flex-1 items-center justify-center">
      <Text className="text-2xl">Tovrin</Text>
    </View>
  );
}
