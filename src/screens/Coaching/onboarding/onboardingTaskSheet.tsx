import { type ReactNode, useRef, useState } from 'react';
import { ActivityIndicator, ScrollView, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg, { Line } from 'react-native-svg';
import { Icon } from '@/components/ui/icon';
import { SheetAppBar, SheetPage, useTitleFade } from '@/components/ui/sheetBars';
import { SheetBody } from '@/components/ui/sheetBody';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { useToastsAboveFooter } from '@/data/app/toastChromeStore';
import { useTranslation } from '@/localization';
import { useThemePalette } from '@/utils/theme';
import { isReadToEnd } from './consentReading';
import type { OnboardingBenefit, OnboardingConsentCopy, OnboardingTaskDetail } from './copy';

interface SheetTestIDs {
  content: string;
  close: string;
  action?: string;
  /** The text itself. */
  consent: string;
  accept: string;
  decline: string;
}

interface StepProps {
  /** An answer is on its way: the sheet can neither be used nor left. */
  isPending: boolean;
  onDismiss: () => void;
  testIDs: SheetTestIDs;
}

interface OnboardingTaskSheetProps extends StepProps {
  detail: OnboardingTaskDetail;
  initialStep?: 'pitch' | 'consent';
  /** The button of a task that asks for no consent. */
  onAction?: () => void;
  onAccept: () => void;
  /** With a promise the button waits for it; otherwise the sheet goes back to where it began. */
  onDecline: () => Promise<unknown> | undefined;
}

/** Presents a task, and the text to which the student has to agree for it. */
export function OnboardingTaskSheet({
  detail,
  initialStep = 'pitch',
  onAction,
  onAccept,
  onDecline,
  ...step
}: OnboardingTaskSheetProps) {
  const [shown, setShown] = useState(initialStep);
  const { consent } = detail;
  const decline = () => {
    const answer = onDecline();
    if (!answer) setShown(initialStep);
    return answer;
  };
  return (
    <SheetPage testID={step.testIDs.content}>
      {consent && shown === 'consent' ? (
        <ConsentStep copy={consent} onAccept={onAccept} onDecline={decline} {...step} />
      ) : (
        <PitchStep
          detail={detail}
          onAction={consent ? () => setShown('consent') : onAction}
          {...step}
        />
      )}
    </SheetPage>
  );
}

function StepBar({
  title,
  progress,
  isPending,
  onDismiss,
  testIDs,
}: StepProps & { title: string; progress: ReturnType<typeof useTitleFade>['progress'] }) {
  const { t } = useTranslation();
  return (
    <SheetAppBar
      title={title}
      titleProgress={progress}
      onClose={isPending ? undefined : onDismiss}
      closeLabel={t('v3.coaching.onboarding.a11y.close')}
      closeTestID={testIDs.close}
    />
  );
}

const Heading = (props: React.ComponentProps<typeof Text>) => (
  <Text role="heading" className="text-xl font-semibold" {...props} />
);

function SheetFooter({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View
      onLayout={useToastsAboveFooter()}
      className="border-border bg-background border-t"
      style={{ paddingBottom: bottom }}
    >
      <View className="flex-row gap-3 px-6 py-4">{children}</View>
    </View>
  );
}

interface StepButtonProps {
  label: string;
  variant?: 'outline';
  isBusy: boolean;
  isDisabled: boolean;
  hint?: string;
  testID?: string;
  onPress?: () => void;
}

function StepButton({ label, variant, isBusy, isDisabled, hint, ...props }: StepButtonProps) {
  const { t } = useTranslation();
  const { foreground, primaryForeground } = useThemePalette();
  return (
    <Button
      size="lg"
      variant={variant}
      disabled={isDisabled}
      accessibilityState={{ disabled: isDisabled, busy: isBusy }}
      accessibilityHint={isBusy ? t('v3.coaching.onboarding.a11y.pending') : hint}
      className="flex-1"
      {...props}
    >
      {isBusy && (
        <ActivityIndicator size="small" color={variant ? foreground : primaryForeground} />
      )}
      <Text>{label}</Text>
    </Button>
  );
}

interface PitchStepProps extends StepProps {
  detail: OnboardingTaskDetail;
  onAction?: () => void;
}

function PitchStep({ detail, onAction, ...step }: PitchStepProps) {
  const { progress, onScroll, onTitleLayout } = useTitleFade();
  const { title, description, benefits, action } = detail;
  return (
    <>
      <StepBar title={title} progress={progress} {...step} />
      <SheetBody>
        <Animated.ScrollView
          nestedScrollEnabled
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={16}
          onScroll={onScroll}
        >
          <View className="w-full max-w-[672px] self-center px-6 pb-6">
            <Heading onLayout={onTitleLayout}>{title}</Heading>
            <Text className="text-muted-foreground pt-2 pb-6 text-sm">{description}</Text>
            {benefits.map((benefit, index) => (
              <BenefitRow
                key={benefit.id}
                benefit={benefit}
                isLast={index === benefits.length - 1}
              />
            ))}
          </View>
        </Animated.ScrollView>
      </SheetBody>
      <SheetFooter>
        <StepButton
          label={action}
          isBusy={step.isPending}
          isDisabled={step.isPending}
          testID={step.testIDs.action}
          onPress={onAction}
        />
      </SheetFooter>
    </>
  );
}

function BenefitRow({ benefit, isLast }: { benefit: OnboardingBenefit; isLast: boolean }) {
  return (
    <View className="flex-row gap-4">
      <View aria-hidden className="items-center">
        <View className="bg-primary-subtle size-10 items-center justify-center rounded-full">
          <Icon as={benefit.icon} className="text-primary-subtle-foreground size-[18px]" />
        </View>
        {!isLast && <BenefitConnector />}
      </View>
      <View className={isLast ? 'min-w-0 flex-1 gap-1' : 'min-w-0 flex-1 gap-1 pb-5'}>
        <Text className="font-medium">{benefit.title}</Text>
        <Text className="text-muted-foreground text-sm">{benefit.description}</Text>
      </View>
    </View>
  );
}

function BenefitConnector() {
  const { border } = useThemePalette();
  return (
    <View className="my-1 w-0.5 flex-1 overflow-hidden">
      {/* Longer than any row: a line knows no height of its parent. */}
      <Svg width={2} height={400} style={{ position: 'absolute', top: 0 }}>
        <Line x1={1} y1={0} x2={1} y2={400} stroke={border} strokeWidth={2} strokeDasharray="5 5" />
      </Svg>
    </View>
  );
}

interface ConsentStepProps extends StepProps {
  copy: OnboardingConsentCopy;
  onAccept: () => void;
  onDecline: () => Promise<unknown> | undefined;
}

function ConsentStep({ copy, onAccept, onDecline, ...step }: ConsentStepProps) {
  const { t } = useTranslation();
  const { progress, onTitleLayout, scrolledTo } = useTitleFade();
  const [isRead, setIsRead] = useState(false);
  const [isDeclining, setIsDeclining] = useState(false);
  const reading = useRef({ offset: 0, viewport: 0, content: 0 });
  const follow = (change: Partial<typeof reading.current>) => {
    reading.current = { ...reading.current, ...change };
    if (!isRead && isReadToEnd(reading.current)) setIsRead(true);
  };

  const decline = () => {
    const answer = onDecline();
    if (!answer) return;
    setIsDeclining(true);
    const end = () => setIsDeclining(false);
    answer.then(end, end);
  };
  const isBusy = step.isPending || isDeclining;

  return (
    <>
      <StepBar title={copy.title} progress={progress} {...step} />
      <SheetBody>
        <ScrollView
          nestedScrollEnabled
          scrollEventThrottle={16}
          testID={step.testIDs.consent}
          aria-label={t('v3.coaching.onboarding.a11y.consentRegion', { title: copy.title })}
          onLayout={({ nativeEvent }) => follow({ viewport: nativeEvent.layout.height })}
          onContentSizeChange={(_, height) => follow({ content: height })}
          onScroll={({ nativeEvent: { contentOffset } }) => {
            scrolledTo(contentOffset.y);
            follow({ offset: contentOffset.y });
          }}
        >
          <View className="w-full max-w-[672px] gap-4 self-center px-6 pb-6">
            <Heading onLayout={onTitleLayout}>{copy.title}</Heading>
            {copy.body.map((paragraph) => (
              <Text key={paragraph} className="text-muted-foreground text-sm leading-relaxed">
                {paragraph}
              </Text>
            ))}
          </View>
        </ScrollView>
      </SheetBody>
      <SheetFooter>
        <StepButton
          variant="outline"
          label={copy.decline}
          isBusy={isDeclining}
          isDisabled={isBusy}
          testID={step.testIDs.decline}
          onPress={decline}
        />
        <StepButton
          label={copy.accept}
          isBusy={step.isPending && !isDeclining}
          isDisabled={!isRead || isBusy}
          hint={isRead ? undefined : t('v3.coaching.onboarding.a11y.consentLocked')}
          testID={step.testIDs.accept}
          onPress={onAccept}
        />
      </SheetFooter>
    </>
  );
}
