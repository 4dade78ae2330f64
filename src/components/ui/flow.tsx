import { useRouter } from 'expo-router';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import { createContext, type PropsWithChildren, useContext, useMemo } from 'react';
import { Pressable, useWindowDimensions, View } from 'react-native';
import { KeyboardStickyView } from 'react-native-keyboard-controller';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useToastsAboveFooter } from '@/data/app/toastChromeStore';
import { useTranslation } from '@/localization';
import { useAndroidKeyboardHeight } from '@/utils/react/useAndroidKeyboardHeight';
import { Text } from './brandText';
import { cn } from './cn';
import { rf } from './fontScale';
import { Icon } from './icon';
import { flowContentPaddingStyle } from './parts/motion';
import { ScreenHeading } from './screenHeading';
import { TestIDs } from './testIds';
import { TovrinLogo } from './tovrinLogo';

/** The widest that the column of a step becomes, and the window width from which it does. */
export const FLOW_MAX_CONTENT_WIDTH = 420;
export const TABLET_MIN_WIDTH = 600;

interface FlowSettings {
  safeAreaTop: boolean;
  onBack?: () => void;
}

const FlowContext = createContext<FlowSettings | null>(null);

function useFlow(): FlowSettings {
  const flow = useContext(FlowContext);
  if (!flow) throw new Error('Flow sub-components must be used within Flow');
  return flow;
}

function FlowRoot({
  children,
  safeAreaTop = true,
  onBack,
}: PropsWithChildren<Partial<FlowSettings>>) {
  const settings = useMemo(() => ({ safeAreaTop, onBack }), [safeAreaTop, onBack]);
  return <FlowContext value={settings}>{children}</FlowContext>;
}

function FlowContainer({ children }: PropsWithChildren) {
  const { safeAreaTop } = useFlow();
  const { width } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  return (
    <View
      className="bg-background w-full flex-1 self-center"
      style={{
        maxWidth: width >= TABLET_MIN_WIDTH ? FLOW_MAX_CONTENT_WIDTH : width,
        paddingTop: safeAreaTop ? top : 0,
      }}
    >
      {children}
    </View>
  );
}

function FlowHeader({ children }: PropsWithChildren) {
  return <View className="flex-row items-center justify-between py-2 pe-2">{children}</View>;
}

function FlowHeaderLeft({ children }: PropsWithChildren) {
  return <View className="items-start">{children}</View>;
}

function FlowHeaderRight({ children }: PropsWithChildren) {
  return <View className="items-end">{children}</View>;
}

function FlowLogo() {
  const { t } = useTranslation();
  return (
    <View accessible role="img" aria-label={t('v3.a11y.tovrinLogo')}>
      <TovrinLogo />
    </View>
  );
}

interface FlowBackButtonProps {
  testID?: string;
  accessibilityLabel?: string;
}

function FlowBackButton({ testID = TestIDs.flow.backButton, ...props }: FlowBackButtonProps) {
  const { onBack } = useFlow();
  const { t } = useTranslation();
  const router = useRouter();
  return (
    <Pressable
      role="button"
      testID={testID}
      accessibilityLabel={props.accessibilityLabel ?? t('v3.a11y.goBack')}
      onPress={onBack ? () => onBack() : () => router.back()}
      className="bg-surface-raised size-11 items-center justify-center rounded-full"
    >
      <Icon as={ChevronLeft} className="size-[18px]" />
    </Pressable>
  );
}

interface FlowTitleProps {
  children: string;
  /** Takes a screen reader to the title when the step opens. */
  focusOnEntry?: boolean;
  centered?: boolean;
}

function FlowTitle({ children, focusOnEntry, centered = false }: FlowTitleProps) {
  return (
    <ScreenHeading text={children} focusOnEntry={focusOnEntry}>
      <Text
        variant="semibold"
        size="text-xl"
        className={cn('mt-4', centered && 'text-center')}
        style={{ lineHeight: rf(30) }}
      >
        {children}
      </Text>
    </ScreenHeading>
  );
}

function FlowSubtitle({ children, centered = false }: PropsWithChildren<{ centered?: boolean }>) {
  return (
    <Text
      className={cn('text-muted-foreground mb-6', centered && 'text-center')}
      style={{ lineHeight: rf(24) }}
    >
      {children}
    </Text>
  );
}

function FlowContent({ children }: PropsWithChildren) {
  const { bottom } = useSafeAreaInsets();
  const keyboardHeight = useAndroidKeyboardHeight();
  const paddingStyle = useAnimatedStyle(() =>
    flowContentPaddingStyle(bottom, keyboardHeight.get()),
  );
  return (
    <Animated.View className="flex-1 px-4" style={paddingStyle}>
      {children}
    </Animated.View>
  );
}

function FlowFooter({ children }: PropsWithChildren) {
  const { bottom } = useSafeAreaInsets();
  const onLayout = useToastsAboveFooter();
  return (
    <KeyboardStickyView offset={{ closed: 0, opened: 0 }}>
      <View
        className="px-4"
        style={{ paddingBottom: Math.max(16, bottom + 16) }}
        onLayout={onLayout}
      >
        {children}
      </View>
    </KeyboardStickyView>
  );
}

/** The frame of full-screen steps. */
export const Flow = Object.assign(FlowRoot, {
  Container: FlowContainer,
  Header: FlowHeader,
  HeaderLeft: FlowHeaderLeft,
  HeaderRight: FlowHeaderRight,
  Logo: FlowLogo,
  BackButton: FlowBackButton,
  Title: FlowTitle,
  Subtitle: FlowSubtitle,
  Content: FlowContent,
  Footer: FlowFooter,
});
