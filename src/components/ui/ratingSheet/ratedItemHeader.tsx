import { View } from 'react-native';
import { Avatar, AvatarFallback, AvatarImage } from '../avatar';
import { Text } from '../variantText';

export interface RatedItem {
  id: string;
  title: string;
  whenLabel?: string;
  host?: { name: string; avatarSrc?: string; initials?: string };
}

/** What is being rated: its title, its time and who held it. */
export function RatedItemHeader({ title, whenLabel, host }: RatedItem) {
  return (
    <View className="shrink-0 items-center gap-1.5 px-8 pt-3 pb-5">
      <Text className="text-center text-xl font-semibold leading-snug">{title}</Text>
      {whenLabel ? (
        <Text className="text-muted-foreground text-center text-sm">{whenLabel}</Text>
      ) : null}
      {host && (
        <View className="mt-1 flex-row items-center gap-2">
          <Avatar alt={host.name} className="size-5">
            {host.avatarSrc ? <AvatarImage source={{ uri: host.avatarSrc }} /> : null}
            <AvatarFallback>
              <Text className="text-4xs">{host.initials ?? host.name.slice(0, 2)}</Text>
            </AvatarFallback>
          </Avatar>
          <Text className="min-w-0 shrink text-sm">{host.name}</Text>
        </View>
      )}
    </View>
  );
}
