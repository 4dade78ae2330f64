import { View } from 'react-native';
import { Icon } from '@/components/ui/icon';
import { Text } from '@/components/ui/variantText';
import type { StatMeta } from '../model/cards';

/** The figures of a card, each spoken with its word. */
export function StatMetaList({ data }: { data: readonly StatMeta[] }) {
  return (
    <View className="flex-row flex-wrap gap-x-4 gap-y-1">
      {data.map(({ id, icon, value, label }) => (
        <View
          key={id}
          accessible
          aria-label={`${value} ${label}`}
          className="flex-row items-center gap-1.5"
        >
          <Icon as={icon} strokeWidth={2} className="text-muted-foreground size-3.5" />
          <Text className="text-sm font-medium tabular-nums">{value}</Text>
          <Text className="text-muted-foreground shrink text-sm">{label}</Text>
        </View>
      ))}
    </View>
  );
}
