import { type ScrollViewProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

/** The list library hands styles to the page as they are, and a page has no such short forms. */
export function toPageStyle(style: StyleProp<ViewStyle>): ViewStyle {
  const { paddingHorizontal, paddingVertical, marginHorizontal, marginVertical, ...rest } =
    StyleSheet.flatten(style) ?? {};
  return {
    paddingLeft: paddingHorizontal,
    paddingRight: paddingHorizontal,
    paddingTop: paddingVertical,
    paddingBottom: paddingVertical,
    marginLeft: marginHorizontal,
    marginRight: marginHorizontal,
    marginTop: marginVertical,
    marginBottom: marginVertical,
    ...rest,
  };
}

type PhoneProps = Omit<ScrollViewProps, 'maintainVisibleContentPosition'>;

/** What a page element has under another name, or not at all. */
export function toPageProps<Props extends PhoneProps>(props: Props): Props {
  const {
    testID,
    accessibilityLabel,
    accessibilityRole,
    alwaysBounceHorizontal,
    alwaysBounceVertical,
    automaticallyAdjustContentInsets,
    automaticallyAdjustKeyboardInsets,
    automaticallyAdjustsScrollIndicatorInsets,
    bounces,
    contentInsetAdjustmentBehavior,
    decelerationRate,
    directionalLockEnabled,
    keyboardDismissMode,
    keyboardShouldPersistTaps,
    nestedScrollEnabled,
    onScrollToTop,
    overScrollMode,
    scrollIndicatorInsets,
    scrollsToTop,
    scrollToOverflowEnabled,
    ...pageProps
  } = props;
  return {
    'data-testid': testID,
    'aria-label': accessibilityLabel,
    role: accessibilityRole,
    ...pageProps,
  } as PhoneProps as Props;
}
