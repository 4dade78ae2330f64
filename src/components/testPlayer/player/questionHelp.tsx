import CircleCheck from 'lucide-react-native/icons/circle-check';
import CirclePlay from 'lucide-react-native/icons/circle-play';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { View } from 'react-native';
import { Icon } from '@/components/ui/icon';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import type { PlayerQuestion } from '../playerTest';
import type { TestScreenLabels } from '../testScreenLabels';
import type { AskAssistant } from './useAskAssistant';

export type QuestionHelpTestIDs = {
  watchSolution?: string;
  solutionClose?: string;
  askAssistant?: string;
  askAssistantSent?: string;
};

interface QuestionHelpProps {
  question: Pick<PlayerQuestion, 'id' | 'answerMedia'>;
  asking: AskAssistant;
  labels: TestScreenLabels['player'];
  testIDs?: QuestionHelpTestIDs;
  onWatch: () => void;
}

/** For a question that has been answered: its filmed solution, or Vyo. */
export function questionHelp(props: QuestionHelpProps) {
  if (props.question.answerMedia) return <Solution {...props} />;
  return props.asking.isOffered ? <AskVyo {...props} /> : undefined;
}

const Solution = ({ labels, testIDs, onWatch }: QuestionHelpProps) => (
  <Button
    variant="outline"
    size="lg"
    testID={testIDs?.watchSolution}
    onPress={onWatch}
    className="px-3"
  >
    <Icon as={CirclePlay} />
    <Text numberOfLines={1}>{labels.watchSolution}</Text>
  </Button>
);

function AskVyo({ question: { id }, asking, labels, testIDs }: QuestionHelpProps) {
  const status = asking.statusOf(id);
  if (status === 'asked') {
    return (
      <View
        aria-live="polite"
        testID={testIDs?.askAssistantSent}
        className="min-h-11 flex-row items-center justify-center gap-2"
      >
        <Icon as={CircleCheck} className="text-muted-foreground" />
        <Text
          numberOfLines={2}
          className="text-muted-foreground shrink text-center text-sm font-medium"
        >
          {labels.askAssistantSent}
        </Text>
      </View>
    );
  }
  const isAsking = status === 'asking';
  return (
    <Button
      variant="outline"
      size="lg"
      accessibilityState={{ busy: isAsking, disabled: isAsking }}
      hapticIntensity={isAsking ? 'none' : undefined}
      testID={testIDs?.askAssistant}
      onPress={isAsking ? undefined : () => asking.offer(id)}
      className={isAsking ? 'px-3 opacity-50' : 'px-3'}
    >
      <Icon as={Sparkles} />
      <Text numberOfLines={1}>{labels.askAssistant}</Text>
    </Button>
  );
}
