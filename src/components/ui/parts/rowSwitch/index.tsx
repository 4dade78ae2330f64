import { Switch, View } from 'react-native';
import { useColors } from '@/utils/theme';

export interface RowSwitchProps {
  value: boolean;
  onValueChange?: (value: boolean) => void;
  disabled?: boolean;
}

/** The switch at the end of a row that is itself the toggle for a screen reader. */
export function RowSwitch(props: RowSwitchProps) {
  const [on, off, thumb] = useColors('--color-primary', '--color-border-heavy', '--color-white');
  return (
    <View aria-hidden>
      <Switch {...props} trackColor={{ true: on, false: off }} thumbColor={thumb} />
    </View>
  );
}
