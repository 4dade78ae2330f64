import { View } from 'react-native';
import { cn } from '@/components/ui/cn';
import { Text } from '@/components/ui/variantText';
import type { ChoiceDisplay } from '@/data/conversations/qandaFeedback';

export const isShownChoice = ({ question, answer }: ChoiceDisplay) => Boolean(question || answer);

/** What the student answered to a choice prompt. */
export function CommittedChoices({ choices }: { choices: readonly ChoiceDisplay[] }) {
  return (
    <View>
      {choices.filter(isShownChoice).map(({ question, answer, icon }, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: the steps of a prompt keep their order.
          key={index}
          className={cn(index > 0 && 'border-border mt-2 border-t pt-2')}
        >
          {question ? (
            <Text className="text-primary-subtle-foreground/75 mb-0.5 text-sm leading-5">
              {question}
            </Text>
          ) : null}
          <Text aria-label={answer} className="text-primary-subtle-foreground leading-6">
            {icon ? `${icon} ${answer}` : answer}
          </Text>
        </View>
      ))}
    </View>
  );
}
