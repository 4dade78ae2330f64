import { View } from 'react-native';
import { TovrinMark } from '@/components/ui/tovrinMark';

export function SplashScreen({ testIDs }: { testIDs?: { root?: string } }) {
  return (
    <View testID={testIDs?.root} className="bg-background flex-1 items-center justify-center">
      <TovrinMark />
    </View>
  );
}
