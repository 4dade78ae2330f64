import type { MaskedViewProps } from '@expo/ui/community/masked-view';
import { View } from 'react-native';

/** A page can't mask with an element: the mask itself is drawn, so that its text can be read. */
export function MaskedView({ maskElement, children: _, ...props }: MaskedViewProps) {
  return <View {...props}>{maskElement}</View>;
}
