import { partialMatchKey, type QueryKey } from '@tanstack/react-query';
import { useRetry } from '@/api/retry';
import { mockTestKeys } from '@/data/examClub/keys';
import type { ExamGroup } from '@/data/examClub/types';
import { useBranchGroupMetas } from '@/data/examClub/useBranchGroupMetas';
import {
  useExamGroupMetas,
  useExamGroups,
  useMockTestSets,
  useSetMetas,
} from '@/data/examClub/useHubLists';
import { useTranslation } from '@/localization';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { type MockTestGroup, toSetList } from '../entry/setListEntries';
import { subjectSegmentLabels } from '../entry/subjectLabel';
import { hubCardState } from '../hubState';
import type { SetListSource } from '../setListId';
import { MockTestListScreen } from './mockTestListScreen';

const { hub } = mockTestKeys;

type Titled = { title: string | undefined };

const NO_ROWS = toSetList([]);

/** Reads everything again whose key begins with one of these. */
const useRetryOf = (...keys: QueryKey[]) =>
  useRetry({ predicate: ({ queryKey }) => keys.some((key) => partialMatchKey(queryKey, key)) });

const groupOf = (metas: MockTestGroup['metas'] | undefined): MockTestGroup[] =>
  metas ? [{ id: 'all', label: '', metas, isSubjectTest: false }] : [];

function PrintedSetList({ setId, title }: Titled & { setId: number }) {
  const { isOnline } = useNetworkState();
  const sets = useMockTestSets();
  const metas = useSetMetas(setId);
  const rows = toSetList(groupOf(metas.data));
  return (
    <MockTestListScreen
      title={title ?? sets.data?.find(({ id }) => id === setId)?.name}
      state={hubCardState(metas, isOnline, rows.segments.length)}
      rows={rows}
      {...useRetryOf(hub.sets(), hub.setMetas(setId))}
    />
  );
}

type GroupListProps = Titled & { group: ExamGroup };

function PlainGroupList({ group: { id }, title }: GroupListProps) {
  const { isOnline } = useNetworkState();
  const metas = useExamGroupMetas(id);
  const rows = toSetList(groupOf(metas.data));
  return (
    <MockTestListScreen
      title={title}
      state={hubCardState(metas, isOnline, rows.segments.length)}
      rows={rows}
      {...useRetryOf(hub.examGroups(), hub.examMetas(id))}
    />
  );
}

function SubjectGroupList({ group: { id, branches }, title }: GroupListProps) {
  const { t } = useTranslation();
  const { isOnline } = useNetworkState();
  const { data, status } = useBranchGroupMetas(id, branches);
  const labels = subjectSegmentLabels(t, branches);
  const rows = toSetList(
    branches.map((branch, index) => ({
      id: String(branch.id),
      label: labels[index] ?? branch.name,
      metas: data[index] ?? [],
      isSubjectTest: true,
    })),
  );
  return (
    <MockTestListScreen
      title={title}
      state={hubCardState(status, isOnline, rows.segments.length)}
      rows={rows}
      {...useRetryOf(hub.examGroups(), hub.branchMetasOf(id))}
    />
  );
}

function DigitalGroupList({ examGroupId, title }: Titled & { examGroupId: number }) {
  const { isOnline } = useNetworkState();
  const groups = useExamGroups();
  const group = groups.data?.find(({ id }) => id === examGroupId);
  const reading = useRetryOf(hub.examGroups());
  if (!group) {
    const state = hubCardState(groups, isOnline, 0);
    return <MockTestListScreen title={title} state={state} rows={NO_ROWS} {...reading} />;
  }
  const GroupList = group.branches.length > 0 ? SubjectGroupList : PlainGroupList;
  return <GroupList group={group} title={title ?? group.name} />;
}

const nothing = { rows: NO_ROWS, retry: () => {}, isRetrying: false };

interface MockTestSetListBodyProps {
  source: SetListSource | undefined;
  /** The name of the list, where the one who opened it knew it. */
  title?: string;
}

export function MockTestSetListBody({ source, title }: MockTestSetListBodyProps) {
  switch (source?.kind) {
    case 'printed':
      return <PrintedSetList setId={source.setId} title={title} />;
    case 'digital':
      return <DigitalGroupList examGroupId={source.examGroupId} title={title} />;
    default:
      return <MockTestListScreen title={title} state="empty" {...nothing} />;
  }
}
