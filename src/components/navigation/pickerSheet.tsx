import { type NativeStackNavigationOptions, useRouter } from 'expo-router';
import X from 'lucide-react-native/icons/x';
import { Icon } from '@/components/ui/icon';
import { Pressable } from '@/components/ui/pressable';
import { useTranslation } from '@/localization';
import { modal } from './presentation';
import { stackHeader } from './stackHeader';

interface HeaderCloseButtonProps {
  testID: string;
  label?: string;
  /** Goes back one screen unless given. */
  onPress?: () => void;
}

export function HeaderCloseButton({ testID, label, onPress }: HeaderCloseButtonProps) {
  const { t } = useTranslation();
  const router = useRouter();
  return (
    <Pressable
      role="button"
      accessibilityLabel={label ?? t('v3.a11y.close')}
      testID={testID}
      hitSlop={8}
      onPress={onPress ?? (() => router.back())}
      className="size-11 items-center justify-center rounded-full"
    >
      <Icon as={X} className="size-[22px]" />
    </Pressable>
  );
}

/** The options of a screen from which something is picked for the one below. */
export const pickerSheet = (closeTestID: string): NativeStackNavigationOptions => ({
  ...stackHeader,
  ...modal,
  headerShown: true,
  title: '',
  headerShadowVisible: false,
  headerBackVisible: false,
  headerLeft: () => null,
  headerRight: () => <HeaderCloseButton testID={closeTestID} />,
});
