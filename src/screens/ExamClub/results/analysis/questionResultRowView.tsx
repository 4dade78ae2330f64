import { memo } from 'react';
import { View } from 'react-native';
import { ItemSeparator } from '@/components/ui/item';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';
import type { QuestionResultRow } from './analysisRows';
import type { QuestionResult } from './questionResult';
import { QuestionResultItem } from './questionResultItem';

interface QuestionResultSectionHeadingProps {
  courseId: string;
  label: string;
}

/** Stays at the top while its questions scroll beneath it. */
const QuestionResultSectionHeading = memo(function QuestionResultSectionHeading({
  courseId,
  label,
}: QuestionResultSectionHeadingProps) {
  return (
    <View
      testID={TestIDs.mockTest.analysis.questionGroup(courseId)}
      className="border-border bg-background border-b pt-4 pb-2"
    >
      <Text role="heading" className="text-sm font-semibold">
        {label}
      </Text>
    </View>
  );
});

interface QuestionResultRowViewProps {
  row: QuestionResultRow;
  /** For questions of which there is more to see. */
  onQuestionPress: (question: QuestionResult) => void;
}

export function QuestionResultRowView({ row, onQuestionPress }: QuestionResultRowViewProps) {
  if (row.type === 'heading') {
    return <QuestionResultSectionHeading courseId={row.sectionId} label={row.label} />;
  }
  const { question, first } = row;
  const hasMore = question.imageUrls.length > 0 || question.videoUrl !== undefined;
  return (
    <>
      {!first && <ItemSeparator />}
      <QuestionResultItem question={question} onPress={hasMore ? onQuestionPress : undefined} />
    </>
  );
}
