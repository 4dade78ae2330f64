import { View } from 'react-native';
import { loadingBodyA11yProps } from '@/components/ui/queryState';
import { TestIDs } from '@/components/ui/testIds';
import type { ModuleScreenA11yLabels, ModuleScreenLabels } from '../labels/moduleLabels';
import { LearningError, LearningMessage } from '../learningMessage';
import type { ContentRow } from '../model/contentRows';
import { ConceptPlaceholders } from './conceptPlaceholders';
import { CurriculumContentList } from './curriculumContentList';
import type { useLearnSurface } from './useLearnSurface';

interface LearnSurfaceProps extends ReturnType<typeof useLearnSurface> {
  labels: ModuleScreenLabels;
  a11yLabels: ModuleScreenA11yLabels;
  onSelectItem: (row: ContentRow) => void;
}

export function LearnSurface({
  state,
  topics,
  openTopicId,
  onOpenTopicChange,
  onRetry,
  onItemsRetry,
  labels,
  a11yLabels,
  onSelectItem,
}: LearnSurfaceProps) {
  if (state === 'loading') {
    return (
      <View {...loadingBodyA11yProps(a11yLabels.loading)}>
        <ConceptPlaceholders />
      </View>
    );
  }
  if (state === 'error') {
    return (
      <LearningError
        labels={labels.error}
        retryTestID={TestIDs.learning.module.learnRetryButton}
        onRetry={onRetry}
      />
    );
  }
  if (topics.length === 0) return <LearningMessage mood="greeting" labels={labels.list.empty} />;
  return (
    <CurriculumContentList
      data={topics}
      labels={labels.list}
      a11yLabels={a11yLabels.list}
      openTopicId={openTopicId}
      onOpenTopicChange={onOpenTopicChange}
      onItemPress={onSelectItem}
      onRetry={onItemsRetry}
    />
  );
}
