import X from 'lucide-react-native/icons/x';
import { Pressable as PlatformPressable, View } from 'react-native';
import { FadeInDown, FadeOutUp } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { Icon } from '@/components/ui/icon';
import { Pressable } from '@/components/ui/pressable';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';

const GAP_TO_TOP = 6;
const entering = FadeInDown.duration(220);
const exiting = FadeOutUp.duration(160);

interface BannerCardProps {
  title: string;
  body: string;
  label: string;
  onPress: () => void;
  onDismiss: () => void;
}

export function BannerCard({ title, body, label, onPress, onDismiss }: BannerCardProps) {
  const { t } = useTranslation();
  const { top } = useSafeAreaInsets();
  return (
    <NativeOnlyAnimatedView
      entering={entering}
      exiting={exiting}
      className="w-full max-w-[480px] self-center px-3"
      style={{ marginTop: top + GAP_TO_TOP }}
    >
      <View>
        <Pressable
          role="alert"
          aria-live="polite"
          aria-label={label}
          accessibilityActions={[{ name: 'dismiss', label: t('v3.a11y.close') }]}
          onAccessibilityAction={({ nativeEvent }) => {
            if (nativeEvent.actionName === 'dismiss') onDismiss();
          }}
          testID={TestIDs.notifications.banner.root}
          onPress={onPress}
          className="bg-popover border-border min-h-16 justify-center gap-0.5 rounded-lg border py-3 pe-12 ps-4 shadow-lg"
        >
          {title ? (
            <Text numberOfLines={1} className="text-popover-foreground font-medium">
              {title}
            </Text>
          ) : null}
          {body ? (
            <Text numberOfLines={2} className="text-muted-foreground text-sm">
              {body}
            </Text>
          ) : null}
        </Pressable>
        <PlatformPressable
          role="button"
          aria-label={t('v3.a11y.close')}
          testID={TestIDs.notifications.banner.dismiss}
          hitSlop={14}
          onPress={onDismiss}
          className="absolute inset-y-0 end-4 justify-center active:opacity-60"
        >
          <Icon as={X} className="text-muted-foreground size-4" />
        </PlatformPressable>
      </View>
    </NativeOnlyAnimatedView>
  );
}
