import FileText from 'lucide-react-native/icons/file-text';
import Pointer from 'lucide-react-native/icons/pointer';
import ScanLine from 'lucide-react-native/icons/scan-line';
import { ActivityIndicator, View } from 'react-native';
import { Icon, type IconComponent } from '@/components/ui/icon';
import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { type TranslationKey, useTranslation } from '@/localization';
import { useThemePalette } from '@/utils/theme';
import type { MockTestAction } from '../entry/types';

const testIDs = TestIDs.mockTestClub.sheet;

type Choice = { label: TranslationKey; icon: IconComponent; testID: string };

const CHOICES: Record<Exclude<MockTestAction, 'see-result'>, Choice> = {
  'scan-answer-sheet': {
    label: 'v3.mockTestClub.actionSheet.scanAnswerSheet',
    icon: ScanLine,
    testID: testIDs.scanAnswerSheet,
  },
  'enter-answers': {
    label: 'v3.mockTestClub.actionSheet.enterAnswers',
    icon: Pointer,
    testID: testIDs.enterAnswers,
  },
  'continue-answers': {
    label: 'v3.mockTestClub.actionSheet.continueAnswers',
    icon: Pointer,
    testID: testIDs.continueAnswers,
  },
  'open-booklet': {
    label: 'v3.mockTestClub.actionSheet.openBooklet',
    icon: FileText,
    testID: testIDs.openBooklet,
  },
};

/** A result never needs a choice. */
export type SheetAction = keyof typeof CHOICES;

interface ActionButtonProps {
  action: SheetAction;
  loading: boolean;
  disabled: boolean;
  onPress: (action: SheetAction) => void;
}

function ActionButton({ action, loading, disabled, onPress }: ActionButtonProps) {
  const { t } = useTranslation();
  const { primaryForeground, foreground } = useThemePalette();
  const { label, icon, testID } = CHOICES[action];
  const isPrimary = action === 'scan-answer-sheet';
  return (
    <Button
      size="lg"
      variant={isPrimary ? 'default' : 'outline'}
      disabled={disabled}
      accessibilityLabel={t(label)}
      accessibilityState={{ disabled, busy: loading }}
      testID={testID}
      onPress={() => onPress(action)}
      className="min-h-12"
    >
      {loading ? (
        <ActivityIndicator size="small" color={isPrimary ? primaryForeground : foreground} />
      ) : (
        <>
          <Icon as={icon} className="size-6" />
          <Text numberOfLines={1} className="shrink text-base">
            {t(label)}
          </Text>
        </>
      )}
    </Button>
  );
}

interface MockTestActionSheetBodyProps {
  title: string;
  actions: readonly SheetAction[];
  /** The one that was chosen. */
  pendingAction: SheetAction | undefined;
  onSelect: (action: SheetAction) => void;
}

export function MockTestActionSheetBody({
  title,
  actions,
  pendingAction,
  onSelect,
}: MockTestActionSheetBodyProps) {
  const { t } = useTranslation();
  return (
    <View className="gap-6 px-5">
      <View className="gap-0.5">
        <Text role="heading" className="text-xl font-semibold">
          {t('v3.mockTestClub.actionSheet.heading')}
        </Text>
        <Text className="text-muted-foreground text-sm">{title}</Text>
      </View>
      <View className="gap-4">
        {actions.map((action) => (
          <ActionButton
            key={action}
            action={action}
            loading={action === pendingAction}
            disabled={pendingAction !== undefined}
            onPress={onSelect}
          />
        ))}
      </View>
    </View>
  );
}
