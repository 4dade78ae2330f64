import { useRef, useState } from 'react';
import { View } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { cn } from '@/components/ui/cn';
import { isAndroid } from '@/platform/platformFacts';
import { AnswerBar } from './answerBar';
import { CommentField } from './commentField';
import { CorrectChoiceField } from './correctChoiceField';
import { ImageField, type ImageFieldProps } from './imageField';
import type { AnswerType } from './questionDetails';
import { useCommentReveal } from './useCommentReveal';

/** What the student adds to the photo. */
type Details = { choice: string | null; comment: string };

export type SubmitQuestion = (option: AnswerType, details: Details) => void;

interface QuestionSubmissionScreenProps
  extends Pick<ImageFieldProps, 'status' | 'progress' | 'onRetry'> {
  data: { image: ImageFieldProps['data']; choices: readonly string[] };
  commentMaxLength?: number;
  answeredByOptions?: readonly AnswerType[];
  showDetails?: boolean;
  onSubmit: SubmitQuestion;
  labels: {
    title: string;
    imageField: ImageFieldProps['labels'];
    correctChoice: string;
    optional: string;
    comment: string;
    commentPlaceholder: string;
    askVyo: string;
    askExpert: string;
  };
  a11yLabels?: {
    imageField?: ImageFieldProps['a11yLabels'];
    correctChoice?: (choice: string) => string;
    correctChoiceCleared?: string;
    commentCount?: (count: number, max: number) => string;
  };
  testIDs?: {
    imageField?: ImageFieldProps['testIDs'];
    askVyo?: string;
    askExpert?: string;
    comment?: string;
  };
}

/** Lines stay short enough to be read on a tablet. */
const COLUMN = 'w-full max-w-2xl self-center px-4';
const BOTH: readonly AnswerType[] = ['vyo', 'expert'];

/** The last step of a photographed question: its photo, what to add to it, and who is to answer. */
export function QuestionSubmissionScreen({
  data,
  status,
  progress,
  onRetry,
  commentMaxLength = 512,
  answeredByOptions = BOTH,
  showDetails = true,
  onSubmit,
  labels,
  a11yLabels = {},
  testIDs = {},
}: QuestionSubmissionScreenProps) {
  const [barHeight, setBarHeight] = useState(0);
  const { scrollView, bottomOffset, onAreaLayout, field } = useCommentReveal(barHeight);
  // Held by the fields: typing draws neither the photo nor the buttons again.
  const details = useRef<Details>({ choice: null, comment: '' });

  return (
    <View className="bg-background flex-1">
      <NativeHeader variant={isAndroid ? 'titleLeft' : 'default'} title={labels.title} />
      <KeyboardAwareScrollView
        ref={scrollView}
        bottomOffset={bottomOffset}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        onLayout={onAreaLayout}
        style={{ flex: 1 }}
      >
        <View className={cn('gap-8 pt-8 pb-6', COLUMN)}>
          <ImageField
            data={data.image}
            status={status}
            progress={progress}
            onRetry={onRetry}
            labels={labels.imageField}
            a11yLabels={a11yLabels.imageField}
            testIDs={testIDs.imageField}
          />
          {showDetails && (
            <>
              <CorrectChoiceField
                choices={data.choices}
                onChange={(choice) => {
                  details.current = { ...details.current, choice };
                }}
                labels={{ title: labels.correctChoice, optional: labels.optional }}
                a11yLabels={{
                  choice: a11yLabels.correctChoice,
                  cleared: a11yLabels.correctChoiceCleared,
                }}
              />
              <CommentField
                maxLength={commentMaxLength}
                onChange={(comment) => {
                  details.current = { ...details.current, comment };
                }}
                place={field}
                labels={{
                  title: labels.comment,
                  optional: labels.optional,
                  placeholder: labels.commentPlaceholder,
                }}
                countLabel={a11yLabels.commentCount}
                testID={testIDs.comment}
              />
            </>
          )}
        </View>
      </KeyboardAwareScrollView>
      <AnswerBar
        options={answeredByOptions}
        disabled={status !== 'success'}
        onPress={(option) => onSubmit(option, details.current)}
        labels={{ vyo: labels.askVyo, expert: labels.askExpert }}
        testIDs={{ vyo: testIDs.askVyo, expert: testIDs.askExpert }}
        onLayout={({ nativeEvent }) => setBarHeight(nativeEvent.layout.height)}
        className={COLUMN}
      />
    </View>
  );
}
