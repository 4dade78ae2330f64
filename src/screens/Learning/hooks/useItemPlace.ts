import { type Reachability, resolveReachability } from '@/data/learning/ancestry';
import { useConceptItems } from '@/data/learning/useConceptItems';
import type { useContentItem } from '@/data/learning/useContentItem';
import { useModuleConcepts } from '@/data/learning/useModuleConcepts';
import type { LearningRouteIds } from '../model/routes';
import { linkOf } from './chain';

/** Finds an item among those of its module's concepts: an address may name one of another module. */
export function useItemPlace(
  { moduleId, itemId }: LearningRouteIds,
  item: ReturnType<typeof useContentItem>,
  kind: 'video' | 'test',
) {
  const concepts = useModuleConcepts(moduleId);
  const conceptId = item.data?.section_id;
  const concept = concepts.data?.find(({ id }) => id === conceptId);
  const siblings = useConceptItems(conceptId, concept !== undefined);

  const reachability = (): Reachability => {
    if (!item.data || !concepts.data) return 'undecided';
    if (!concept || item.data.instance_type !== kind) return 'unreachable';
    return resolveReachability(siblings.data, itemId);
  };
  const found = reachability();
  return {
    conceptId,
    concept,
    siblings: siblings.data ?? [],
    isReachable: found === 'reachable',
    links: [
      linkOf(concepts, 'reachable'),
      linkOf(item, 'reachable'),
      linkOf({ ...siblings, isPending: concept !== undefined && siblings.isPending }, found),
    ],
  };
}
