import { GlassView } from 'expo-glass-effect';
import type { ReactNode } from 'react';
import type { ViewStyle } from 'react-native';
import { useTranslation } from '@/localization';
import { cn } from '../cn';
import { Pressable, type PressableProps } from '../pressable';
import { useGlassTier } from '../theme';

interface CountryTriggerProps extends Pick<PressableProps, 'testID' | 'disabledOpacity'> {
  countryName: string;
  disabled: boolean;
  onPress?: () => void;
  className: string;
  /** Its look inside the capsule that holds it where the glass tier is "liquid". */
  glass: { className: string; style: ViewStyle };
  /** Its look everywhere else. */
  plain: string;
  children: ReactNode;
}

/** Shows the chosen country and opens the choice of another. */
export function CountryTrigger({
  countryName,
  disabled,
  onPress,
  className,
  glass,
  plain,
  ...props
}: CountryTriggerProps) {
  const { t } = useTranslation();
  const isGlass = useGlassTier() === 'liquid';
  const trigger = (
    <Pressable
      {...props}
      role="button"
      accessibilityLabel={t('v3.auth.phoneEntry.countrySelector.a11yLabel', {
        country: countryName,
      })}
      accessibilityHint={t('v3.auth.phoneEntry.countrySelector.a11yHint')}
      accessibilityState={{ disabled }}
      disabled={disabled}
      feedback="highlight"
      onPress={onPress && (() => onPress())}
      className={cn('flex-row items-center', className, isGlass ? glass.className : plain)}
    />
  );
  if (!isGlass) return trigger;
  return (
    <GlassView
      glassEffectStyle="regular"
      isInteractive={!disabled}
      style={[{ borderRadius: 999 }, glass.style]}
    >
      {trigger}
    </GlassView>
  );
}
