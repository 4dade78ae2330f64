import { ScrollView, View } from 'react-native';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';
import { LessonCard } from '../cards/lessonCard';
import { LessonCardFootprint, LessonCardSkeleton } from '../cards/lessonCardPlaceholders';
import { SectionHeader, SectionHeaderAction } from '../cards/sectionHeader';
import type { LessonCardData } from '../model/lessonCards';

const testIDs = TestIDs.liveCourses.home;

const CARD_WIDTH = 256;

/** The rails of the home, in their order. */
const RAILS = {
  next: {
    /** The form of its cards while there are none. */
    state: 'upcoming',
    titleKey: 'v3.liveCourses.home.nextLessonsTitle',
    testID: testIDs.nextRail,
  },
  completed: {
    state: 'completed',
    titleKey: 'v3.liveCourses.home.completedLessonsTitle',
    testID: testIDs.completedRail,
  },
} as const;

export type RailKey = keyof typeof RAILS;

interface LessonRailProps {
  rail: RailKey;
  lessons: readonly LessonCardData[];
  onOpen: (lesson: LessonCardData) => void;
  onSeeAll: (rail: RailKey) => void;
}

/** Lessons side by side, with the way to all of them. */
export function LessonRail({ rail, lessons, onOpen, onSeeAll }: LessonRailProps) {
  const { t } = useTranslation();
  const { state, titleKey, testID } = RAILS[rail];
  const title = t(titleKey);
  if (lessons.length === 0) {
    return (
      <View>
        <SectionHeader title={title} className="mx-4" />
        <View
          testID={testIDs.emptyRail(rail)}
          className="bg-muted dark:bg-secondary/50 mx-4 rounded-lg"
        >
          <LessonCardFootprint state={state} width={CARD_WIDTH} />
          <View className="absolute inset-0 items-center justify-center">
            <Text className="text-muted-foreground text-sm">
              {t(`v3.liveCourses.home.emptyRail.${rail}`)}
            </Text>
          </View>
        </View>
      </View>
    );
  }
  return (
    <View>
      <SectionHeader title={title} className="mx-4">
        <SectionHeaderAction
          label={t('v3.liveCourses.home.seeAll')}
          accessibilityLabel={t('v3.liveCourses.home.a11y.seeAll', { section: title })}
          testID={testIDs.seeAll[rail]}
          onPress={() => onSeeAll(rail)}
        />
      </SectionHeader>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        testID={testID}
        contentContainerClassName="gap-3 px-4"
      >
        {lessons.map((lesson) => (
          <LessonCard
            key={lesson.id}
            data={lesson}
            width={CARD_WIDTH}
            onPress={onOpen}
            testID={testIDs.card(lesson.id)}
          />
        ))}
      </ScrollView>
    </View>
  );
}

export function SkeletonRail({ rail }: { rail: RailKey }) {
  const { t } = useTranslation();
  const { state, titleKey } = RAILS[rail];
  return (
    <View>
      <SectionHeader title={t(titleKey)} className="mx-4" />
      <View className="flex-row gap-3 overflow-hidden px-4">
        <LessonCardSkeleton state={state} width={CARD_WIDTH} />
        <LessonCardSkeleton state={state} width={CARD_WIDTH} />
      </View>
    </View>
  );
}
