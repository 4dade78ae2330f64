import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ContinueButton } from '@/components/ui/brandButton';
import { Flow } from '@/components/ui/flow';
import { ScrollView } from '@/components/ui/scrollView';
import { useTranslation } from '@/localization';

/** For a body that begins below the subtitle rather than stand in the middle. */
export const BELOW_SUBTITLE = { justifyContent: 'flex-start', paddingBottom: 8 } as const;

interface OnboardingSelectionLayoutProps {
  title: string;
  subtitle: string;
  children: ReactNode;
  onContinue: () => void;
  continueDisabled?: boolean;
  /** Laid over the centred column of the body. */
  contentStyle?: StyleProp<ViewStyle>;
  continueButtonTestID?: string;
  /** Another way on, below the button. */
  alternative?: ReactNode;
}

/** A question with its choices. */
export function OnboardingSelectionLayout({
  title,
  subtitle,
  children,
  onContinue,
  continueDisabled = false,
  contentStyle,
  continueButtonTestID,
  alternative,
}: OnboardingSelectionLayoutProps) {
  const { t } = useTranslation();
  return (
    <Flow safeAreaTop={false}>
      <Flow.Container>
        <Flow.Content>
          <View className="gap-2">
            <Flow.Title>{title}</Flow.Title>
            <Flow.Subtitle>{subtitle}</Flow.Subtitle>
          </View>
          <ScrollView
            className="flex-1"
            contentContainerStyle={[{ flexGrow: 1, justifyContent: 'center' }, contentStyle]}
          >
            {children}
          </ScrollView>
        </Flow.Content>
        <Flow.Footer>
          <ContinueButton
            title={t('v3.common.continue')}
            disabled={continueDisabled}
            accessibilityHint={continueDisabled ? t('v3.onboarding.a11y.continueHint') : undefined}
            testID={continueButtonTestID}
            onPress={onContinue}
          />
          {alternative}
        </Flow.Footer>
      </Flow.Container>
    </Flow>
  );
}
