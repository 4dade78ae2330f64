import { router } from 'expo-router';
import FileText from 'lucide-react-native/icons/file-text';
import { retryReads } from '@/api/retry';
import { tabHref } from '@/components/navigation/tabAddress';
import { TestIDs } from '@/components/ui/testIds';
import { SCHOOL_EXAMS_CARD_ROWS } from '@/data/examClub/hubService';
import { mockTestKeys } from '@/data/examClub/keys';
import type { SchoolExam } from '@/data/examClub/types';
import { useSchoolExamsCard } from '@/data/examClub/useSchoolExamsCard';
import { plural, useTranslation } from '@/localization';
import { openSchoolKarne } from '../schoolExams/openSchoolKarne';
import { SchoolExamRow, SchoolExamSkeletonRow } from '../schoolExams/schoolExamRow';
import { ClubCard, type PlacedCardProps } from './clubCard';
import { useHubCardState } from './hubLanding';

const testIDs = TestIDs.mockTestClub.schoolExams;

const openKarneFromHub = (exam: SchoolExam) => openSchoolKarne(exam, 'hub_card');
const openAllSchoolExams = () => router.push(tabHref('/exam-club/school-exams'));

/** The newest mock tests of the student's school. The hub itself has them read. */
export function SchoolExamsCard({ className }: PlacedCardProps) {
  const { t } = useTranslation();
  const page = useSchoolExamsCard({ passive: true });
  const exams = page.data?.results.slice(0, SCHOOL_EXAMS_CARD_ROWS) ?? [];
  const state = useHubCardState(page, exams.length);
  const count = page.data?.count ?? 0;
  const hasSummary = state === 'default' && count > 0;
  return (
    <ClubCard
      title={t('v3.mockTestClub.schoolExams.title')}
      caption={hasSummary ? plural(t, 'v3.mockTestClub.schoolExams.caption', count) : undefined}
      action={
        hasSummary
          ? { label: t('v3.mockTestClub.schoolExams.seeAll'), onPress: openAllSchoolExams }
          : undefined
      }
      actionTestID={testIDs.seeAll}
      state={state}
      rows={exams}
      keyOf={({ id }) => id}
      renderRow={(exam) => <SchoolExamRow exam={exam} onPress={openKarneFromHub} />}
      texts="schoolExams"
      emptyIcon={FileText}
      skeleton={<SchoolExamSkeletonRow />}
      skeletonCount={SCHOOL_EXAMS_CARD_ROWS}
      onRetry={() => retryReads({ queryKey: mockTestKeys.hub.schoolExamsCard() })}
      retryTestID={testIDs.retry}
      testID={testIDs.card}
      className={className}
    />
  );
}
