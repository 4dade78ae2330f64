import { View } from 'react-native';
import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';
import { useSystemAlertAction } from './systemAlertAction';
import { resolveSystemAlert, type SystemRow } from './timelineRows';

/** A notice that the server or the app puts into the thread. */
export function SystemAlertRow({ row: { message } }: { row: SystemRow }) {
  const { t } = useTranslation();
  const action = useSystemAlertAction(message);
  const { title, description } = resolveSystemAlert(message, t);
  if (!title && !description) return null;

  const box = (
    <View
      testID={TestIDs.chat.nativeTimeline.systemAlert}
      accessible
      role="alert"
      className="border-destructive bg-secondary w-full gap-1 rounded-md border px-4 py-3"
    >
      {title ? (
        <Text className="text-destructive-text text-[15px] leading-5 font-semibold">{title}</Text>
      ) : null}
      {description ? <Text className="text-sm leading-5">{description}</Text> : null}
    </View>
  );
  if (!action) return box;
  return (
    <View className="w-full gap-2">
      {box}
      <Button
        variant="outline"
        size="sm"
        aria-label={action.label}
        testID={action.testID}
        onPress={action.onPress}
        className="w-full"
      >
        <Text>{action.label}</Text>
      </Button>
    </View>
  );
}
