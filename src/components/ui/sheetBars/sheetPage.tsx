import type { ViewProps } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

/** The whole of a sheet. One that can lock covers the phone's status bar too. */
export function SheetPage(props: ViewProps) {
  return <SafeAreaView edges={['top']} className="bg-background flex-1" {...props} />;
}
