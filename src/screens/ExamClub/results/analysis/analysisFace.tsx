import { Fragment } from 'react';
import { View } from 'react-native';
import { useMountedStatusAnnouncement } from '@/components/status';
import type { CardState } from '@/components/ui/dashboardCard';
import { ItemSeparator } from '@/components/ui/item';
import { loadingBodyA11yProps } from '@/components/ui/queryState';
import { RetryButton } from '@/components/ui/retryButton';
import { TableCard } from '@/components/ui/tableCard';
import { TestIDs } from '@/components/ui/testIds';
import { VyoMessage } from '@/components/ui/vyo';
import { useTranslation } from '@/localization';
import type { AnalysisViewName } from './analysisRows';
import { QuestionResultItemSkeleton } from './questionResultItem';
import { topicColumns } from './topicTable';
import type { AnalysisPart } from './useMockTestAnalysisView';

const testIDs = TestIDs.mockTest.analysis;

const TEXTS = {
  topics: {
    loading: 'v3.mockTestClub.analysis.a11y.loading',
    error: 'v3.mockTestClub.analysis.error',
    empty: 'v3.mockTestClub.analysis.topicsNone',
    retryTestID: testIDs.retry,
  },
  questions: {
    loading: 'v3.mockTestClub.analysis.a11y.questionsLoading',
    error: 'v3.mockTestClub.analysis.questions.error',
    empty: 'v3.mockTestClub.analysis.questions.empty',
    retryTestID: testIDs.questionsRetry,
  },
} as const;

const SKELETONS = { topics: 2, questions: 8 };

function Loading({ view }: { view: AnalysisViewName }) {
  const { t } = useTranslation();
  const label = t(TEXTS[view].loading);
  useMountedStatusAnnouncement(label);
  return (
    <View {...loadingBodyA11yProps(label)}>
      {Array.from({ length: SKELETONS[view] }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the placeholders are all alike
        <Fragment key={index}>
          {view === 'topics' ? (
            <TableCard
              state="loading"
              data={{ label: '', columns: topicColumns(t), rows: [] }}
              className="mb-3"
            />
          ) : (
            <>
              {index > 0 && <ItemSeparator />}
              <QuestionResultItemSkeleton />
            </>
          )}
        </Fragment>
      ))}
    </View>
  );
}

interface AnalysisFaceProps extends Omit<AnalysisPart, 'state'> {
  view: AnalysisViewName;
  state: Exclude<CardState, 'default'>;
}

/** What stands in the place of topics or questions that can't be shown. */
export function AnalysisFace({ view, state, retry, isRetrying }: AnalysisFaceProps) {
  const { t } = useTranslation();
  const { error, empty, retryTestID } = TEXTS[view];
  if (state === 'loading') return <Loading view={view} />;
  if (state === 'empty') {
    return (
      <VyoMessage
        mood="thinking"
        title={t(`${empty}.title`)}
        description={t(`${empty}.description`)}
      />
    );
  }
  return (
    <VyoMessage
      role="alert"
      mood="puzzled"
      title={t(`${error}.title`)}
      description={t(`${error}.description`)}
    >
      <RetryButton
        label={t(`${error}.retry`)}
        isRetrying={isRetrying}
        testID={retryTestID}
        onPress={retry}
      />
    </VyoMessage>
  );
}
