import { HeaderBackButton, type HeaderBackButtonProps } from 'expo-router/react-navigation';
import { type ColorValue, View } from 'react-native';
import { cn } from '@/components/ui/cn';
import { NativeSymbol } from '@/components/ui/nativeSymbol';
import { useTranslation } from '@/localization';
import { isAndroid } from '@/platform/platformFacts';
import { useColor } from '@/utils/theme';

/** The standard arrow is a picture that a page without a connection can't load. */
const Arrow = ({ tintColor }: { tintColor?: ColorValue }) => (
  <NativeSymbol
    ios="chevron.backward"
    android="arrow_back"
    size={24}
    color={typeof tintColor === 'string' ? tintColor : undefined}
    style={{ margin: 3 }}
  />
);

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
      backImage={isAndroid ? Arrow : undefined}
      accessibilityLabel={accessibilityLabel ?? t('v3.a11y.goBack')}
      disabled={disabled}
      tintColor={disabled && !isAndroid ? disabledTint : tintColor}
    />
  );
  if (!isAndroid) return button;
  return <View className={cn('-ml-3', disabled && 'opacity-disabled')}>{button}</View>;
}
