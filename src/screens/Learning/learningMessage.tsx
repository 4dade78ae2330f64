import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { VyoMessage, type VyoMood } from '@/components/ui/vyo';

interface LearningMessageProps {
  mood: VyoMood;
  labels: { title: string; description: string };
  /** Left out where there is nothing to do about it. */
  button?: { label: string; spokenLabel?: string; testID: string; onPress: () => void };
  testID?: string;
}

/** What Vyo says where a list, a body or a whole page of a course has nothing to show. */
export const LearningMessage = ({ mood, labels, button, testID }: LearningMessageProps) => (
  <VyoMessage
    size="section"
    mood={mood}
    title={labels.title}
    description={labels.description}
    testID={testID}
  >
    {button && (
      <Button
        variant="outline"
        size="sm"
        hitSlop={8}
        aria-label={button.spokenLabel}
        testID={button.testID}
        onPress={button.onPress}
      >
        <Text>{button.label}</Text>
      </Button>
    )}
  </VyoMessage>
);

interface LearningErrorProps {
  labels: { title: string; description: string; retryButton: string };
  /** Where several can be on the screen, says what is tried again. */
  spokenRetry?: string;
  retryTestID: string;
  onRetry: () => void;
}

export const LearningError = ({
  labels,
  spokenRetry,
  retryTestID,
  onRetry,
}: LearningErrorProps) => (
  <LearningMessage
    mood="puzzled"
    labels={labels}
    button={{
      label: labels.retryButton,
      spokenLabel: spokenRetry,
      testID: retryTestID,
      onPress: onRetry,
    }}
  />
);
