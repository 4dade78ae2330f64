import { Text } from 'react-native';

export default function Blank() {
  return <Text testID="text">Tovrin</Text>;
}
