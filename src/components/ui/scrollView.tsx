import { ScrollView as PlatformScrollView, type ScrollViewProps } from 'react-native';

/** A scroll view in which a press on a button counts while the keyboard is up. */
export function ScrollView(props: ScrollViewProps & React.RefAttributes<PlatformScrollView>) {
  return (
    <PlatformScrollView
      alwaysBounceVertical={false}
      overScrollMode="auto"
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      // Android's sheets take every vertical drag that no nested scroll view asks for.
      nestedScrollEnabled={!props.horizontal}
      {...props}
    />
  );
}
