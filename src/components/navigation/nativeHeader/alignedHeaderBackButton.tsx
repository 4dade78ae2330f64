import { HeaderBackButton, type HeaderBackButtonProps } from 'expo-router/react-navigation';
import { View } from 'react-native';
import { cn } from '@/components/ui/cn';
import { useColor } from '@/components/ui/theme';
import { useTranslation } from '@/localization';
import { isAndroid } from '@/utils/platformFacts';

/** The standard back button with its arrow on the content's edge. */
export function AlignedHeaderBackButton({
  accessibilityLabel,
  disabled,
  tintColor,
  ...props
}: HeaderBackButtonProps) {
  const { t } = useTranslation();
  const disabledTint = useColor('--color-muted-foreground');
  const label = accessibilityLabel ?? t('v3.a11y.goBack');

  if (!isAndroid) {
    return (
      <HeaderBackButton
        {...props}
        accessibilityLabel={label}
        disabled={disabled}
        tintColor={disabled ? disabledTint : tintColor}
      />
    );
  }
  return (
    <View className={cn('-ml-3', disabled && 'opacity-disabled')}>
      <HeaderBackButton
        {...props}
        accessibilityLabel={label}
        disabled={disabled}
        tintColor={tintColor}
      />
    </View>
  );
}
