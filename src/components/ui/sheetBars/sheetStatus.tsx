import { ActivityIndicator, View } from 'react-native';
import { Text } from '../variantText';
import { VyoMessage, type VyoMood } from '../vyo';
import { SheetCloseBar, type SheetCloseProps } from './sheetCloseBar';
import { SheetPage } from './sheetPage';

interface SheetLoadingProps extends SheetCloseProps {
  message: string;
  testID?: string;
}

/** A sheet whose content is on its way. */
export function SheetLoading({ message, testID, ...close }: SheetLoadingProps) {
  return (
    <SheetPage testID={testID}>
      <SheetCloseBar {...close} />
      <View aria-busy className="flex-1 items-center justify-center gap-3 pb-16">
        <ActivityIndicator size="large" />
        <Text className="text-muted-foreground text-sm">{message}</Text>
      </View>
    </SheetPage>
  );
}

interface SheetFailureProps extends SheetCloseProps {
  mood: VyoMood;
  title: string;
  description: string;
  testID?: string;
  /** The ways on. */
  children: React.ReactNode;
}

/** A sheet whose content can't be shown now. */
export function SheetFailure({
  mood,
  title,
  description,
  testID,
  children,
  ...close
}: SheetFailureProps) {
  return (
    <SheetPage testID={testID}>
      <SheetCloseBar {...close} />
      <VyoMessage role="alert" mood={mood} title={title} description={description}>
        {children}
      </VyoMessage>
    </SheetPage>
  );
}
