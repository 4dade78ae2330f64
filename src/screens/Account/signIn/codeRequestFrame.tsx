import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useNavigationBusyLock } from '@/components/navigation/useNavigationBusyLock';
import { ContinueButton } from '@/components/ui/brandButton';
import { Text, type TextWeight } from '@/components/ui/brandText';
import { Divider } from '@/components/ui/divider';
import { Flow } from '@/components/ui/flow';
import { Pressable } from '@/components/ui/pressable';
import { ScrollView } from '@/components/ui/scrollView';
import { useUIStore } from '@/data/app/uiStore';
import { useTranslation } from '@/localization';

interface CodeRequestFrameProps {
  title: string;
  description: string;
  /** The field for the address. */
  children: ReactNode;
  /** The way to the other sign-in methods. */
  otherMethod: {
    question: string;
    label: string;
    weight?: TextWeight;
    /** This screen's own method, which the sheet leaves out. */
    exclude: 'email' | 'phone';
    testID: string;
  };
  isComplete: boolean;
  /** Why a student can't continue yet. */
  incompleteHint: string;
  isPending: boolean;
  continueTestID: string;
  onContinue: () => void;
}

/** The step where a student says where the one-time code is to be sent. */
export function CodeRequestFrame({
  title,
  description,
  children,
  otherMethod,
  isComplete,
  incompleteHint,
  isPending,
  continueTestID,
  onContinue,
}: CodeRequestFrameProps) {
  const { t } = useTranslation();
  const openAuthBottomSheet = useUIStore((state) => state.openAuthBottomSheet);
  useNavigationBusyLock(isPending, { keepBackVisible: true });

  return (
    <Flow safeAreaTop={false}>
      <Flow.Container>
        <Flow.Content>
          <ScrollView contentContainerClassName="gap-2 pb-4">
            <Flow.Title>{title}</Flow.Title>
            <Flow.Subtitle>{description}</Flow.Subtitle>
            <View className="gap-4">
              {children}
              <Divider />
              <Pressable
                role="button"
                accessibilityLabel={otherMethod.label}
                accessibilityState={{ disabled: isPending }}
                disabled={isPending}
                testID={otherMethod.testID}
                onPress={() => openAuthBottomSheet(otherMethod.exclude)}
                className="self-start py-2"
              >
                <Text size="text-sm" className="text-muted-foreground">
                  {otherMethod.question}{' '}
                  <Text
                    size="text-sm"
                    variant={otherMethod.weight}
                    androidPaddingCompensation={false}
                    className={isPending ? 'text-muted-foreground' : 'text-primary-text'}
                  >
                    {otherMethod.label}
                  </Text>
                </Text>
              </Pressable>
            </View>
          </ScrollView>
        </Flow.Content>
        <Flow.Footer>
          <ContinueButton
            title={t('v3.common.continue')}
            showArrow={false}
            disabled={!isComplete}
            loading={isPending}
            accessibilityHint={isComplete ? undefined : incompleteHint}
            testID={continueTestID}
            onPress={onContinue}
          />
        </Flow.Footer>
      </Flow.Container>
    </Flow>
  );
}
