import type { UseQueryResult } from '@tanstack/react-query';
import { useRetry } from '@/api/retry';
import type { CardState } from '@/components/ui/dashboardCard';
import { mockTestKeys } from '@/data/examClub/keys';
import { useMockTestAnalysis } from '@/data/examClub/useMockTestAnalysis';
import { useMockTestQuestionResults } from '@/data/examClub/useMockTestQuestionResults';
import { useMockTestResult } from '@/data/examClub/useMockTestResult';
import type { LocaleId } from '@/localization';
import { refusalOfRead, useLeaveOnRefusal } from '../refusedRead';
import { toAnalysis } from './analysisModel';

type Read<Data> = Pick<UseQueryResult<Data>, 'data' | 'isError' | 'isFetching'>;

/** What there is to see of a record that the server may still be preparing. */
function viewStateOf<Data extends { state: string }>(
  { data, isError, isFetching }: Read<Data>,
  isEmpty: (ready: Data) => boolean = () => false,
): CardState {
  if (!data) return isError && !isFetching ? 'error' : 'loading';
  if (data.state === 'ready') return isEmpty(data) ? 'empty' : 'default';
  return data.state === 'failed' ? 'error' : 'loading';
}

const readyOf = <Data extends { state: string }>(data: Data | undefined) =>
  data?.state === 'ready' ? data : undefined;

/** The state of one of the two views, and its "Try again". */
export type AnalysisPart = { state: CardState; retry: () => void; isRetrying: boolean };

/** Topics and questions of a mock test. Each shows as soon as the server has prepared it. */
export function useMockTestAnalysisView(metaId: number, locale: LocaleId) {
  const analysis = useMockTestAnalysis(metaId, { poll: true });
  const questionResults = useMockTestQuestionResults(metaId, { poll: true });
  const title = useMockTestResult(metaId).data?.name ?? '';

  // One view alone may be missing; without both there is nothing to stay for.
  const refusal = refusalOfRead(questionResults) && refusalOfRead(analysis);
  useLeaveOnRefusal(refusal);

  const readyQuestions = readyOf(questionResults.data);
  const topics: AnalysisPart = {
    state: refusal
      ? 'loading'
      : viewStateOf(analysis, ({ sections }: { sections: unknown[] }) => sections.length === 0),
    ...useRetry({ queryKey: mockTestKeys.analysis(metaId), exact: true }),
  };
  const questions: AnalysisPart = {
    state: refusal ? 'loading' : viewStateOf(questionResults),
    ...useRetry({ queryKey: mockTestKeys.questionResults(metaId), exact: true }),
  };
  return {
    data: toAnalysis(
      { title, analysis: readyOf(analysis.data), questionResults: readyQuestions },
      locale,
    ),
    questionRows: readyQuestions?.sections.flatMap((section) => section.questions) ?? [],
    topics,
    questions,
  };
}
