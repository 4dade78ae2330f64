import { ScrollView as PlatformScrollView, type ScrollViewProps } from 'react-native';

/** A scroll view in which a press on a button counts while the keyboard is up. */
export function ScrollView(props: ScrollViewProps & React.RefAttributes<PlatformScrollView>) {
  return (
    <PlatformScrollView
      // An iPhone is sure to keep content clear of a header only where it can be dragged.
      alwaysBounceVertical={props.contentInsetAdjustmentBehavior === 'automatic'}
      overScrollMode="auto"
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      // Android's sheets take every vertical drag that no nested scroll view asks for.
      nestedScrollEnabled={!props.horizontal}
      {...props}
    />
  );
}
