import { ItemGroup } from '@/components/ui/item';
import { loadingBodyA11yProps, type QueryScreenState } from '@/components/ui/queryState';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { VyoMessage, type VyoMessageProps } from '@/components/ui/vyo';
import { type TranslationKey, useTranslation } from '@/localization';
import { LessonItemSkeleton } from '../cards/lessonItem';

interface Texts {
  title: string;
  description: string;
}

export interface LessonListTexts {
  empty: Texts;
  /** Where the list has words of its own for a failure. */
  error?: Texts;
}

const SKELETONS = ['1', '2', '3', '4', '5', '6'];

const OFFLINE = {
  title: 'v3.calendar.offline.title',
  description: 'v3.liveCourses.home.offlineDescription',
} satisfies Record<string, TranslationKey>;

const FAILED = {
  title: 'v3.liveCourses.home.errorTitle',
  description: 'v3.liveCourses.home.errorDescription',
} satisfies Record<string, TranslationKey>;

interface LessonListFaceProps {
  state: QueryScreenState;
  texts: LessonListTexts;
  onRetry: () => void;
  testIDs: { skeleton: string; retry: string };
  /** "section" leaves the lower half of the screen to a keyboard. */
  size?: VyoMessageProps['size'];
}

/** What stands in the place of a list's rows. */
export function LessonListFace({ state, texts, onRetry, testIDs, size }: LessonListFaceProps) {
  const { t } = useTranslation();
  if (state === 'default') return null;
  if (state === 'loading') {
    return (
      <ItemGroup
        {...loadingBodyA11yProps(t('v3.liveCourses.lessonList.a11y.loading'))}
        testID={testIDs.skeleton}
        className="gap-2"
      >
        {SKELETONS.map((key) => (
          <LessonItemSkeleton key={key} />
        ))}
      </ItemGroup>
    );
  }
  if (state === 'empty') return <VyoMessage size={size} mood="greeting" {...texts.empty} />;

  const isOffline = state === 'offline';
  const words = isOffline ? OFFLINE : FAILED;
  const { title, description } = (!isOffline && texts.error) || {
    title: t(words.title),
    description: t(words.description),
  };
  return (
    <VyoMessage
      role="alert"
      size={size}
      mood={isOffline ? 'asleep' : 'puzzled'}
      title={title}
      description={description}
    >
      <Button variant="outline" testID={testIDs.retry} onPress={onRetry}>
        <Text>{t('v3.liveCourses.common.retry')}</Text>
      </Button>
    </VyoMessage>
  );
}
