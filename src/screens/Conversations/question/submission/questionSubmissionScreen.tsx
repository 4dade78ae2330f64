import { useRef, useState } from 'react';
import { View } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { SheetKeyboardFooter } from '@/components/ui/sheetBody';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { isAndroid } from '@/platform/platformFacts';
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
  const { bottom } = useSafeAreaInsets();
  const [barHeight, setBarHeight] = useState(0);
  const reveal = useCommentReveal(barHeight);
  // Held by the fields: typing draws neither the photo nor the buttons again.
  const details = useRef<Details>({ choice: null, comment: '' });

  const buttonProps = (option: AnswerType) => ({
    size: 'lg' as const,
    className: 'shrink flex-1',
    disabled: status !== 'success',
    onPress: () => onSubmit(option, details.current),
  });

  return (
    <View className="bg-background flex-1">
      <NativeHeader variant={isAndroid ? 'titleLeft' : 'default'} title={labels.title} />
      <KeyboardAwareScrollView
        ref={reveal.scrollView}
        bottomOffset={reveal.bottomOffset}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        onLayout={reveal.onAreaLayout}
        style={{ flex: 1 }}
      >
        <View className="gap-8 px-4 pt-8 pb-6">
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
                place={reveal.field}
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
      <SheetKeyboardFooter>
        <View
          onLayout={({ nativeEvent }) => setBarHeight(nativeEvent.layout.height)}
          className="bg-background flex-row gap-2 px-4 pt-2"
          style={{ paddingBottom: bottom + 12 }}
        >
          {answeredByOptions.includes('vyo') && (
            <Button
              {...buttonProps('vyo')}
              testID={testIDs.askVyo}
              className="bg-primary-neutral shrink flex-1"
            >
              <Text className="text-primary-neutral-foreground">{labels.askVyo}</Text>
            </Button>
          )}
          {answeredByOptions.includes('expert') && (
            <Button {...buttonProps('expert')} testID={testIDs.askExpert}>
              <Text>{labels.askExpert}</Text>
            </Button>
          )}
        </View>
      </SheetKeyboardFooter>
    </View>
  );
}
