import type { NativeStackHeaderProps } from 'expo-router';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useColor } from '@/utils/theme';
import { AlignedHeaderBackButton } from './alignedHeaderBackButton';

/** The header of step-by-step flows on Android: a back arrow, a title, one control at the end. */
export function CustomAndroidWebHeader({
  options,
  route,
  navigation,
  back,
}: NativeStackHeaderProps) {
  const { top } = useSafeAreaInsets();
  const foreground = useColor('--color-foreground');
  const tintColor = options.headerTintColor ?? foreground;
  const canGoBack = back !== undefined;
  const ownTitle = typeof options.headerTitle === 'string' ? options.headerTitle : route.name;
  const title = options.title ?? ownTitle;

  return (
    <View
      className="bg-background flex-row items-center px-3"
      style={{ height: 56 + top, paddingTop: top }}
    >
      <View className="w-12 items-start">
        {options.headerLeft
          ? options.headerLeft({ tintColor: options.headerTintColor, canGoBack })
          : canGoBack &&
            options.headerBackVisible !== false && (
              <AlignedHeaderBackButton tintColor={tintColor} onPress={() => navigation.goBack()} />
            )}
      </View>
      <Text
        role={title ? 'heading' : undefined}
        numberOfLines={1}
        className="text-foreground flex-1 font-sans text-lg font-semibold"
      >
        {title}
      </Text>
      <View className="min-w-12 items-end">
        {options.headerRight?.({ tintColor: options.headerTintColor, canGoBack })}
      </View>
    </View>
  );
}
