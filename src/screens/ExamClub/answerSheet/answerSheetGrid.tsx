import { memo } from 'react';
import { View } from 'react-native';
import { cn } from '@/components/ui/cn';
import { Pressable } from '@/components/ui/pressable';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';
import type { ChoiceLetter } from '@/data/examClub/choices';
import type {
  AnswerSheetQuestion,
  AnswerSheetSection,
  QuestionStatus,
} from '@/data/examClub/sheetModel';
import { type TranslateFn, useTranslation } from '@/localization';

const testIDs = TestIDs.mockTest.sheet;

/** Nothing takes an answer back. */
export type OnAnswer = (questionId: string, choice: ChoiceLetter | null) => void;

const TONES = {
  empty: { bubble: 'border-border-heavy', letter: 'text-muted-foreground' },
  marked: { bubble: 'border-foreground bg-foreground', letter: 'text-background' },
  conflict: { bubble: 'border-warning bg-warning', letter: 'text-warning-foreground' },
};

function toneOf(status: QuestionStatus, choice: ChoiceLetter): keyof typeof TONES {
  if (status.kind === 'answered' && status.choice === choice) return 'marked';
  if (status.kind === 'multi' && status.choices.includes(choice)) return 'conflict';
  return 'empty';
}

function spokenStatus(t: TranslateFn, { no, status }: AnswerSheetQuestion): string {
  switch (status.kind) {
    case 'unanswered':
      return t('v3.mockTestClub.answerSheet.a11y.grid.unanswered', { no });
    case 'answered':
      return t('v3.mockTestClub.answerSheet.a11y.grid.answered', { no, choice: status.choice });
    case 'multi': {
      const choices = status.choices.join(', ');
      return t('v3.mockTestClub.answerSheet.a11y.grid.multi', { no, choices });
    }
  }
}

interface AnswerSheetBubbleProps {
  question: AnswerSheetQuestion;
  choice: ChoiceLetter;
  onAnswer: OnAnswer;
}

function AnswerSheetBubble({ question, choice, onAnswer }: AnswerSheetBubbleProps) {
  const { t } = useTranslation();
  const { id, no, status } = question;
  const tone = toneOf(status, choice);
  const isMarked = tone === 'marked';
  return (
    <Pressable
      role="radio"
      accessibilityLabel={t('v3.mockTestClub.answerSheet.a11y.grid.questionChoice', { no, choice })}
      accessibilityHint={
        isMarked ? t('v3.mockTestClub.answerSheet.a11y.grid.clearHint') : undefined
      }
      accessibilityState={{ checked: tone !== 'empty' }}
      feedback="scale"
      ripple={{ borderless: true, radius: 22 }}
      onPress={() => onAnswer(id, isMarked ? null : choice)}
      testID={testIDs.choice(`${id}.${choice}`)}
      className={cn('size-11 items-center justify-center rounded-full border', TONES[tone].bubble)}
    >
      <Text className={cn('text-sm font-medium tabular-nums', TONES[tone].letter)}>{choice}</Text>
    </Pressable>
  );
}

interface AnswerSheetRowProps {
  question: AnswerSheetQuestion;
  choices: readonly ChoiceLetter[];
  onAnswer: OnAnswer;
}

const AnswerSheetRow = memo(function AnswerSheetRow({
  question,
  choices,
  onAnswer,
}: AnswerSheetRowProps) {
  const { t } = useTranslation();
  const { id, no, status } = question;
  const isMulti = status.kind === 'multi';
  return (
    <View
      role="radiogroup"
      aria-label={spokenStatus(t, question)}
      testID={testIDs.question(id)}
      className={cn(
        'flex-row items-center justify-between gap-1.5 rounded-sm',
        isMulti && 'bg-warning/10',
      )}
    >
      <Text
        aria-hidden
        className={cn(
          'w-8 shrink-0 text-right text-xs tabular-nums',
          isMulti ? 'text-warning-text' : 'text-muted-foreground',
        )}
      >
        {no}
      </Text>
      {choices.map((choice) => (
        <AnswerSheetBubble key={choice} question={question} choice={choice} onAnswer={onAnswer} />
      ))}
    </View>
  );
});

interface AnswerSheetGridProps {
  section: AnswerSheetSection;
  /** Stays the same function, or every row is drawn again with each answer. */
  onAnswer: OnAnswer;
}

/** A row of bubbles for each question of a section. */
export const AnswerSheetGrid = ({ section, onAnswer }: AnswerSheetGridProps) => (
  <View testID={testIDs.section(section.id)} className="w-full max-w-[480px] gap-3 self-center">
    {section.questions.map((question) => (
      <AnswerSheetRow
        key={question.id}
        question={question}
        choices={section.choices}
        onAnswer={onAnswer}
      />
    ))}
  </View>
);
