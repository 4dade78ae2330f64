import type { NativeStackHeaderProps } from 'expo-router';
import { type MouseEvent, type ReactNode, useRef } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { cn } from '@/components/ui/cn';
import { acceptTap } from '@/platform/doubleTap';
import { useColor } from '@/utils/theme';
import { AlignedHeaderBackButton } from '../nativeHeader/alignedHeaderBackButton';
import { SearchField } from './searchField';
import type { StackHeaderOptions } from './types';

function BackButton({ navigation, options }: NativeStackHeaderProps) {
  const control = useRef({});
  // The standard button doesn't say where it was pressed.
  const stopSecondTap = (event: MouseEvent) => {
    if (!acceptTap(control.current, event)) event.stopPropagation();
  };
  return (
    <div className="contents" onClickCapture={stopSecondTap}>
      <AlignedHeaderBackButton
        tintColor={options.headerTintColor}
        onPress={() => navigation.goBack()}
      />
    </div>
  );
}

function headerTitle({ options, route }: NativeStackHeaderProps, color?: string): ReactNode {
  const title = options.title ?? route.name;
  if (typeof options.headerTitle === 'function') {
    return options.headerTitle({ children: title, tintColor: color });
  }
  return (
    <Text
      role="heading"
      aria-level="1"
      numberOfLines={1}
      className="text-foreground font-sans text-xl font-semibold"
      style={options.headerTitleStyle}
    >
      {options.headerTitle ?? title}
    </Text>
  );
}

/** Draws what the phone's header draws from a screen's options. */
function BrowserHeader(props: NativeStackHeaderProps) {
  const { back, options } = props;
  const { top } = useSafeAreaInsets();
  const foreground = useColor('--color-foreground');
  const background = useColor('--color-background');

  const isCentered = options.headerTitleAlign === 'center';
  const slot = cn('min-w-4 flex-row items-center', isCentered && 'flex-1');
  const canGoBack = back !== undefined;
  const tintColor = options.headerTintColor ?? foreground;
  const showsBack = canGoBack && options.headerBackVisible !== false && !options.headerLeft;
  const search = options.headerSearchBarOptions;

  return (
    <View
      className={cn(options.headerShadowVisible && 'border-border border-b')}
      style={[
        { paddingTop: top, backgroundColor: background },
        options.headerStyle,
        options.headerTransparent && { backgroundColor: 'transparent' },
      ]}
    >
      <View className="h-14 flex-row items-center">
        <View className={cn(slot, 'pl-3')}>
          {showsBack && <BackButton {...props} />}
          {options.headerLeft?.({ canGoBack, tintColor })}
        </View>
        <View className={cn('justify-center', isCentered ? 'shrink items-center' : 'flex-1 pl-1')}>
          {headerTitle(props, foreground)}
        </View>
        <View className={cn(slot, 'justify-end pr-2')}>
          {options.headerRight?.({ canGoBack, tintColor })}
        </View>
      </View>
      {search && <SearchField {...search} />}
    </View>
  );
}

/**
 * The router's own header always draws a back arrow in the browser, and its search field can't be
 * steered.
 */
export const browserStackHeader: StackHeaderOptions = {
  header: (props) => <BrowserHeader {...props} />,
};
