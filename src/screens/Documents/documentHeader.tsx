import { ActivityIndicator, View } from 'react-native';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { useCloseScreen } from '@/components/navigation/useCloseScreen';
import { PlatformIcon } from '@/components/ui/platformIcon';
import { Pressable, type PressableProps } from '@/components/ui/pressable';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { useColor } from '@/utils/theme';

const HeaderButton = (props: PressableProps) => (
  <Pressable
    role="button"
    ripple={{ borderless: true, radius: 22 }}
    className="min-h-11 min-w-11 items-center justify-center rounded-full"
    {...props}
  />
);

interface DocumentHeaderProps {
  title: string;
  onSave?: () => void;
  saving: boolean;
}

export function DocumentHeader({ title, onSave, saving }: DocumentHeaderProps) {
  const { t } = useTranslation();
  const foreground = useColor('--color-foreground');
  const close = useCloseScreen();

  const buttons = (
    <View className="flex-row items-center">
      {onSave ? (
        <HeaderButton
          aria-label={t('v3.documentViewer.a11y.save')}
          aria-busy={saving}
          disabled={saving}
          testID={TestIDs.document.saveButton}
          onPress={onSave}
        >
          {saving ? (
            <ActivityIndicator size="small" color={foreground} />
          ) : (
            <PlatformIcon
              ios="square.and.arrow.down"
              android="download"
              size={18}
              color={foreground}
            />
          )}
        </HeaderButton>
      ) : null}
      <HeaderButton
        aria-label={t('v3.expertAnswer.lightbox.close')}
        testID={TestIDs.document.closeButton}
        onPress={close}
      >
        <PlatformIcon ios="xmark" android="close" size={18} color={foreground} />
      </HeaderButton>
    </View>
  );
  return <NativeHeader variant="titleLeft" title={title} back={false} right={() => buttons} />;
}
