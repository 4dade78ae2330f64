import { Keyboard } from 'react-native';
import { useChatActions } from '@/components/thread/chatContext';
import type { StepAnswer } from '@/data/conversations/choiceAnswers';
import { useTranslation } from '@/localization';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { ChoicePrompt } from './choicePrompt';
import { adaptChoicePromptPayload, type ChoicePromptPayload } from './choicePromptPayload';

export { type ChoicePromptPayload, toChoicePromptPayload } from './choicePromptPayload';

/** A short question that the tutor asks in the composer's place; the answers become a message. */
export function ChoicePromptSurface({ payload }: { payload: ChoicePromptPayload }) {
  const { t } = useTranslation();
  const { commitChoices } = useChatActions();
  // The composer beneath may have had the focus.
  useMountEffect(() => Keyboard.dismiss());

  const stepsAfter = ([first]: readonly StepAnswer[]) =>
    adaptChoicePromptPayload(payload, t, first?.selected[0]);
  const { question_key, question } = payload.root;

  return (
    <ChoicePrompt
      // Answers to one prompt are none to another.
      key={question_key ?? question}
      stepsAfter={stepsAfter}
      onComplete={(answers) => commitChoices(answers, stepsAfter(answers))}
    />
  );
}
