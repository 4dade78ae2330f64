import { View } from 'react-native';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';
import type { SeparatorRow } from './timelineRows';

/** Marks where a one-on-one session began or ended. */
export function SessionSeparatorRow({ row }: { row: SeparatorRow }) {
  const { t } = useTranslation();
  const label =
    row.separatorKind === 'end'
      ? t('v3.chat.qanda.followup.sessionEndSeparator')
      : t('v3.chat.qanda.followup.sessionStartSeparator');
  return (
    <View
      testID={TestIDs.chat.nativeTimeline.separator}
      accessible
      role="separator"
      aria-label={label}
      className="w-full flex-row items-center gap-3"
    >
      <View className="bg-border h-px flex-1" />
      <Text className="text-muted-foreground shrink-0 text-sm leading-[1.125rem]">{label}</Text>
      <View className="bg-border h-px flex-1" />
    </View>
  );
}
