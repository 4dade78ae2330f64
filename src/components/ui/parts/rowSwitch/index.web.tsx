import { View } from 'react-native';
import { cn } from '../../cn';
import type { RowSwitchProps } from './index';

/** A drawing only: in the browser a click on a real switch would also press its row. */
export function RowSwitch({ value }: RowSwitchProps) {
  return (
    <View
      aria-hidden
      className={cn(
        'h-7 w-12 rounded-full p-1 transition-colors duration-200',
        value ? 'bg-primary' : 'bg-border-heavy',
      )}
    >
      <View
        className={cn(
          'size-5 rounded-full bg-white shadow-sm transition-transform duration-200',
          value && 'translate-x-5',
        )}
      />
    </View>
  );
}
