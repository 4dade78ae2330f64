import { useEffect, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { announce } from '@/platform/screenReader';
import { useColor } from '@/utils/theme';
import { Separator } from '../separator';
import { SheetCloseBar } from '../sheetBars';
import { SheetBody, SheetForm } from '../sheetBody';
import { StarRating } from '../starRating';
import { Textarea } from '../textarea';
import { Button } from '../variantButton';
import { Text } from '../variantText';
import { type RatedItem, RatedItemHeader } from './ratedItemHeader';

const MAX_COMMENT_LENGTH = 1000;

export interface Rating {
  /** From 1 to 5. */
  rating: number;
  /** As typed. */
  comment: string;
}

export interface RatingSheetProps {
  data: RatedItem;
  labels: {
    placeholder: string;
    submit: string;
    dismiss: string;
    /** For one to five stars. */
    ratingWords: readonly string[];
  };
  a11yLabels?: {
    close?: string;
    ratingGroup?: string;
    ratingStar?: (star: number) => string;
    comment?: string;
    submitting?: string;
  };
  testIDs?: {
    close?: string;
    submit?: string;
    dismiss?: string;
    comment?: string;
    ratingStar?: (star: number) => string;
  };
  onDismiss?: () => void;
  /** Sends the rating. A rejection keeps the sheet as it is; the caller says what went wrong. */
  onSubmit?: (data: RatedItem, rating: Rating) => Promise<unknown>;
  /** Whether the screen has a header of its own. */
  nativeHeader: boolean;
  contentTopInset?: number;
  /** Told whether a rating is on its way. */
  onLockedChange?: (isLocked: boolean) => void;
}

/** The body of a screen on which a past session or lesson is rated. */
export function RatingSheet({
  data,
  labels,
  a11yLabels,
  testIDs,
  onDismiss,
  onSubmit,
  nativeHeader,
  contentTopInset = 0,
  onLockedChange,
}: RatingSheetProps) {
  const [rating, setRating] = useState(0);
  const [comment, setComment] = useState('');
  const [isLocked, setIsLocked] = useState(false);
  const spinnerColor = useColor('--color-primary-foreground');

  useEffect(() => {
    onLockedChange?.(isLocked);
  }, [isLocked, onLockedChange]);

  const submit = async () => {
    if (rating === 0 || isLocked) return;
    setIsLocked(true);
    if (a11yLabels?.submitting) announce(a11yLabels.submitting);
    try {
      await onSubmit?.(data, { rating, comment });
    } catch {
      setIsLocked(false);
      return;
    }
    onDismiss?.();
    setIsLocked(false);
  };

  const isSubmitDisabled = rating === 0 || isLocked;
  const buttons = (
    <View className="border-border flex-row gap-3 border-t px-6 py-4">
      <Button
        variant="outline"
        disabled={isLocked}
        testID={testIDs?.dismiss}
        onPress={onDismiss}
        className="flex-1"
      >
        <Text>{labels.dismiss}</Text>
      </Button>
      <Button
        disabled={isSubmitDisabled}
        accessibilityState={{ disabled: isSubmitDisabled, busy: isLocked }}
        testID={testIDs?.submit}
        onPress={submit}
        className="flex-1"
      >
        {isLocked && (
          <ActivityIndicator
            size="small"
            color={spinnerColor}
            accessibilityLabel={a11yLabels?.submitting}
          />
        )}
        <Text>{labels.submit}</Text>
      </Button>
    </View>
  );

  return (
    <View className="bg-background flex-1" style={{ paddingTop: contentTopInset }}>
      {!nativeHeader && (
        <SheetCloseBar
          onClose={isLocked ? undefined : onDismiss}
          closeLabel={a11yLabels?.close}
          closeTestID={testIDs?.close}
        />
      )}
      <SheetBody>
        <RatedItemHeader {...data} />
        <Separator className="mx-6 w-auto" />
        <SheetForm footer={buttons}>
          <View className="gap-5 px-6 pt-6 pb-5">
            <StarRating
              value={rating}
              onChange={setRating}
              disabled={isLocked}
              words={labels.ratingWords}
              a11yGroup={a11yLabels?.ratingGroup}
              a11yStar={a11yLabels?.ratingStar}
              testId={testIDs?.ratingStar}
            />
            <View className="gap-1.5">
              <Textarea
                value={comment}
                onChangeText={(text) => setComment(text.slice(0, MAX_COMMENT_LENGTH))}
                maxLength={MAX_COMMENT_LENGTH}
                placeholder={labels.placeholder}
                aria-label={a11yLabels?.comment}
                editable={!isLocked}
                testID={testIDs?.comment}
                className="min-h-28 shadow-none"
              />
              <Text className="text-muted-foreground self-end text-xs">
                {`${comment.length}/${MAX_COMMENT_LENGTH}`}
              </Text>
            </View>
          </View>
        </SheetForm>
      </SheetBody>
    </View>
  );
}
