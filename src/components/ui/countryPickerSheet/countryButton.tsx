import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FlagIcon } from '../flagIcon';
import { TestIDs } from '../testIds';
import type { CountryButtonProps } from './types';

export function CountryButton({ item, name, style, onPress }: CountryButtonProps) {
  return (
    <Pressable
      role="button"
      testID={TestIDs.phoneCodePicker.countryRow(item.code)}
      onPress={() => onPress?.(item)}
      style={[styles.row, style?.countryButtonStyles]}
    >
      <View style={[styles.flag, style?.flag]}>
        <FlagIcon isoCode={item.code} />
      </View>
      <Text style={[styles.dialCode, style?.dialCode]}>{item.dial_code}</Text>
      <Text style={[styles.name, style?.countryName]}>{name}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    minHeight: 50,
    maxHeight: 62,
    marginVertical: 1,
    paddingVertical: 10,
    paddingHorizontal: 25,
    borderRadius: 10,
    backgroundColor: '#F5F4EC',
  },
  flag: { flex: 0.2 },
  dialCode: { flex: 0.3 },
  name: { flex: 1 },
});
