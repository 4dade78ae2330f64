import { View } from 'react-native';
import { Icon, type IconComponent } from './icon';

/** The picture above a message that has the screen to itself. */
export const IconBadge = ({ as }: { as: IconComponent }) => (
  <View className="bg-primary-subtle size-20 items-center justify-center self-center rounded-full">
    <Icon as={as} className="text-primary-subtle-foreground size-9" />
  </View>
);
