import ChevronsUpDown from 'lucide-react-native/icons/chevrons-up-down';
import { View } from 'react-native';
import { useAppLocale, useTranslation } from '@/localization';
import { findCountry } from '@/utils/countries/findCountry';
import { nameOfCountry } from '@/utils/countries/nameOfCountry';
import { Text } from './brandText';
import { cn } from './cn';
import { FlagIcon } from './flagIcon';
import { rf } from './fontScale';
import { Icon } from './icon';
import { GlassCapsule } from './parts/glassCapsule';
import { Pressable } from './pressable';
import { TestIDs } from './testIds';
import { useGlassTier } from './theme';

interface CountryPickerProps {
  /** Upper case. */
  countryIsoCode: string;
  onPress?: () => void;
  disabled?: boolean;
  testID?: string;
}

/** Shows the current country and opens the choice of another. */
export function CountryPicker({
  countryIsoCode,
  onPress,
  disabled = false,
  testID = TestIDs.countryPicker.trigger,
}: CountryPickerProps) {
  const { t } = useTranslation();
  const [language = 'en'] = useAppLocale().split('_');
  const isGlass = useGlassTier() === 'liquid';
  const country = findCountry(countryIsoCode);

  const chip = (
    <Pressable
      role="button"
      accessibilityLabel={t('v3.auth.phoneEntry.countrySelector.a11yLabel', {
        country: country ? nameOfCountry(country, language) : countryIsoCode,
      })}
      accessibilityHint={t('v3.auth.phoneEntry.countrySelector.a11yHint')}
      accessibilityState={{ disabled }}
      testID={testID}
      disabled={disabled}
      disabledOpacity={0.5}
      feedback="highlight"
      onPress={onPress && (() => onPress())}
      className={cn(
        'flex-row items-center gap-1',
        isGlass ? 'px-3 py-2' : 'bg-background active:bg-muted z-10 rounded-full py-2 ps-3 pe-2',
      )}
    >
      <FlagIcon isoCode={countryIsoCode} />
      <View className="flex-row items-center gap-1 ps-1">
        <Text
          variant="medium"
          androidPaddingCompensation={false}
          className="text-center"
          style={{ lineHeight: rf(24), minWidth: 10.4 * Math.max(2, countryIsoCode.length) + 12 }}
        >
          {countryIsoCode}
        </Text>
        <Icon as={ChevronsUpDown} className="text-muted-foreground size-3.5" />
      </View>
    </Pressable>
  );
  return isGlass ? (
    <GlassCapsule interactive={!disabled} style={{ zIndex: 10 }}>
      {chip}
    </GlassCapsule>
  ) : (
    chip
  );
}
