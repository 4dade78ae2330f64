import { ActivityIndicator, useWindowDimensions, View } from 'react-native';
import { Button } from '@/components/ui/brandButton';
import { Text } from '@/components/ui/brandText';
import { rf } from '@/components/ui/fontScale';
import { useThemePalette } from '@/utils/theme';
import { SplashScreen } from './splashScreen';

const FOOT_BOTTOM_OFFSET = 160;
const FOOT_BOTTOM_SHARE = 0.24;
const ACTIONS_BOTTOM_OFFSET = 48;
const LOADING_FONT_SIZE = 14;
/** Below this height the actions of a failed start would cover the mark in the middle. */
const SHORT_WINDOW = 520;
const ACTIONS_SPACE = 200;

type Label = 'loading' | 'error' | 'retry' | 'signOut';

interface AppInitScreenProps {
  data: { state: 'loading' | 'error' };
  /** What only a failed start shows can be left out where none can fail. */
  labels: Partial<Record<Label, string>> & { loading: string };
  a11yLabels?: Partial<Record<Label, string>>;
  testIDs?: { root?: string; retryButton?: string; signOutButton?: string };
  onRetry?: () => void;
  onSignOut?: () => void;
}

/** The mark over a line that says how the start goes, with two ways out of a failed one. */
export function AppInitScreen({
  data: { state },
  labels,
  a11yLabels = {},
  testIDs = {},
  onRetry,
  onSignOut,
}: AppInitScreenProps) {
  const { height, fontScale } = useWindowDimensions();
  const { primary } = useThemePalette();
  const hasFailed = state === 'error';
  const spoken = { ...labels, ...a11yLabels };
  const bottom = hasFailed
    ? ACTIONS_BOTTOM_OFFSET
    : Math.min(FOOT_BOTTOM_OFFSET, height * FOOT_BOTTOM_SHARE);

  return (
    <View
      testID={testIDs.root}
      className="bg-background flex-1"
      style={{
        pointerEvents: hasFailed ? 'auto' : 'none',
        paddingBottom: hasFailed && height < SHORT_WINDOW ? ACTIONS_SPACE : 0,
      }}
    >
      <SplashScreen />
      <View className="absolute inset-x-0 items-center gap-3 px-4" style={{ bottom }}>
        {hasFailed ? null : <ActivityIndicator aria-hidden color={primary} />}
        <Text
          accessible
          aria-live="polite"
          aria-label={spoken[state]}
          className="text-muted-foreground text-center"
          style={{ fontSize: rf(LOADING_FONT_SIZE, fontScale) }}
        >
          {labels[state]}
        </Text>
        {hasFailed ? (
          <View className="w-full max-w-[480px] gap-3 pt-3">
            <Button
              fullWidth
              size="lg"
              testID={testIDs.retryButton}
              accessibilityLabel={spoken.retry}
              onPress={onRetry}
            >
              {labels.retry}
            </Button>
            <Button
              fullWidth
              size="lg"
              hierarchy="ghost"
              testID={testIDs.signOutButton}
              accessibilityLabel={spoken.signOut}
              onPress={onSignOut}
            >
              {labels.signOut}
            </Button>
          </View>
        ) : null}
      </View>
    </View>
  );
}
