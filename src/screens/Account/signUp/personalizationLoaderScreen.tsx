import { ActivityIndicator, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/ui/brandText';
import { FLOW_MAX_CONTENT_WIDTH, TABLET_MIN_WIDTH } from '@/components/ui/flow';
import { rf } from '@/components/ui/fontScale';
import { ScrollView } from '@/components/ui/scrollView';
import { Button } from '@/components/ui/variantButton';
import { Text as ButtonText } from '@/components/ui/variantText';
import { VyoPicture } from '@/components/ui/vyo';
import { useColor } from '@/utils/theme';

/** The least time that the screen shows: a shorter glimpse would look like a fault. */
export const personalizationLoaderDefaultDwellMs = 3000;

interface PersonalizationLoaderScreenProps {
  status: 'working' | 'error';
  /** The last two are for callers whose work can fail. */
  labels: { title: string; description: string; error?: string; retry?: string };
  a11yLabels?: { working?: string; retry?: string };
  testIDs?: { retryButton?: string };
  onRetry?: () => void;
}

/** Fills the window while the account is being prepared for the student. */
export function PersonalizationLoaderScreen({
  status,
  labels,
  a11yLabels = {},
  testIDs = {},
  onRetry,
}: PersonalizationLoaderScreenProps) {
  const { width, fontScale } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const spinnerColor = useColor('--color-muted-foreground');
  const hasFailed = status === 'error';
  const message = hasFailed ? labels.error : labels.description;
  const spoken = `${labels.title}. ${message}`;

  return (
    <View className="bg-background flex-1 items-center">
      <View
        className="flex-1"
        style={{ width: width >= TABLET_MIN_WIDTH ? FLOW_MAX_CONTENT_WIDTH : width }}
      >
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerClassName="grow items-center justify-center gap-6 px-4"
          contentContainerStyle={{ paddingBottom: bottom }}
        >
          <VyoPicture mood={hasFailed ? 'puzzled' : 'thinking'} />
          <View
            accessible
            aria-live="polite"
            aria-label={hasFailed ? spoken : (a11yLabels.working ?? spoken)}
            className="max-w-[320px] gap-2"
          >
            <Text
              variant="semibold"
              className="text-center"
              style={{ fontSize: rf(24, fontScale), lineHeight: rf(24, fontScale) * 1.5 }}
            >
              {labels.title}
            </Text>
            <Text
              className="text-muted-foreground text-center"
              style={{ lineHeight: rf(16, fontScale) * 1.5 }}
            >
              {message}
            </Text>
          </View>
          {hasFailed ? null : <ActivityIndicator aria-hidden color={spinnerColor} />}
        </ScrollView>
        {hasFailed ? (
          <View className="px-4" style={{ paddingBottom: bottom + 16 }}>
            <Button
              size="lg"
              className="min-h-14 w-full"
              accessibilityLabel={a11yLabels.retry ?? labels.retry}
              testID={testIDs.retryButton}
              onPress={onRetry}
            >
              <ButtonText className="text-base">{labels.retry}</ButtonText>
            </Button>
          </View>
        ) : null}
      </View>
    </View>
  );
}
