import { useIsHostedPane } from '@/components/navigation/twoPage';
import { useAppLocale, useTranslation } from '@/localization';
import { useMockTestRouteId } from '../../flow';
import { MockTestInvalidLink } from '../../mockTestInvalidLink';
import { MockTestAnalysisScreen } from './mockTestAnalysisScreen';
import { useCompactHeaderHeight } from './useCompactHeaderHeight';
import { useMockTestAnalysisView } from './useMockTestAnalysisView';
import { useMockTestQuestionAsk } from './useMockTestQuestionAsk';

/** The analysis of the mock test that the address names. */
export function MockTestAnalysisRouteScreen() {
  const metaId = useMockTestRouteId();
  return metaId === undefined ? <MockTestInvalidLink /> : <MockTestAnalysisBody metaId={metaId} />;
}

/** Also stands beside the result, where the window has two pages. */
export function MockTestAnalysisBody({ metaId }: { metaId: number }) {
  const { t } = useTranslation();
  const headerHeight = useCompactHeaderHeight();
  const { questionRows, ...view } = useMockTestAnalysisView(metaId, useAppLocale());
  return (
    <MockTestAnalysisScreen
      {...view}
      {...useMockTestQuestionAsk(metaId, questionRows, t)}
      stickyHeadingOffset={useIsHostedPane() ? 0 : headerHeight}
    />
  );
}
