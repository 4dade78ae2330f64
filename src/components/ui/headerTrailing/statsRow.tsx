import { Fragment } from 'react';
import { View } from 'react-native';
import { useThemePalette } from '@/utils/theme';
import { Text } from '../variantText';
import type { HeaderStatItem } from './config';
import { Glyph } from './glyph';
import { HeaderPressable } from './headerPressable';

const ITEM_LOOK = 'shrink flex-row items-center gap-1 rounded-full px-2 py-1';

export function StatsRow({ items }: { items: HeaderStatItem[] }) {
  if (items.length === 0) return null;
  return (
    <View className="h-12 max-w-[180px] flex-row items-center overflow-hidden">
      {items.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a stat is known by its place
        <Fragment key={index}>
          {index > 0 ? <View className="bg-border h-[18px] w-px" /> : null}
          <Stat {...item} />
        </Fragment>
      ))}
    </View>
  );
}

function Stat({ icon, value, a11yLabel = value, onPress, testID }: HeaderStatItem) {
  const { primary } = useThemePalette();
  const content = (
    <>
      <Glyph icon={icon} size={20} color={primary} />
      <Text numberOfLines={1} className="shrink text-[17px] font-semibold">
        {value}
      </Text>
    </>
  );
  if (!onPress) {
    return (
      <View accessible aria-label={a11yLabel} testID={testID} className={ITEM_LOOK}>
        {content}
      </View>
    );
  }
  return (
    <HeaderPressable
      aria-label={a11yLabel}
      testID={testID}
      ripple={{ radius: 24 }}
      onPress={onPress}
      className={ITEM_LOOK}
    >
      {content}
    </HeaderPressable>
  );
}
