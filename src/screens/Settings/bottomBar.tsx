import type { ViewProps } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useToastsAboveFooter } from '@/data/app/toastChromeStore';

const BOTTOM = ['bottom'] as const;

/** Holds the buttons at the foot of a tab's screen; toasts leave them free. */
export const BottomBar = (props: Pick<ViewProps, 'className' | 'children'>) => (
  <SafeAreaView edges={BOTTOM} onLayout={useToastsAboveFooter()} {...props} />
);
