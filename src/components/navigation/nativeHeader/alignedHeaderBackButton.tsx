import { HeaderBackButton, type HeaderBackButtonProps } from 'expo-router/react-navigation';
import { View } from 'react-native';
import { cn } from '@/components/ui/cn';
import { useTranslation } from '@/localization';
import { isAndroid } from '@/platform/platformFacts';
import { useColor } from '@/utils/theme';

/** The standard back button with its arrow on the content's edge. */
export function AlignedHeaderBackButton({
  accessibilityLabel,
  disabled,
  tintColor,
  ...props
}: HeaderBackButtonProps) {
  const { t } = useTranslation();
  const disabledTint = useColor('--color-muted-foreground');

  const button = (
    <HeaderBackButton
      {...props}
      accessibilityLabel={accessibilityLabel ?? t('v3.a11y.goBack')}
      disabled={disabled}
      tintColor={disabled && !isAndroid ? disabledTint : tintColor}
    />
  );
  if (!isAndroid) return button;
  return <View className={cn('-ml-3', disabled && 'opacity-disabled')}>{button}</View>;
}
