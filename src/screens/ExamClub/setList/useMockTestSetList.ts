import { partialMatchKey, type QueryKey } from '@tanstack/react-query';
import { useRetry } from '@/api/retry';
import { mockTestKeys } from '@/data/examClub/keys';
import { useBranchGroupMetas } from '@/data/examClub/useBranchGroupMetas';
import {
  useExamGroupMetas,
  useExamGroups,
  useMockTestSets,
  useSetMetas,
} from '@/data/examClub/useHubLists';
import { useTranslation } from '@/localization';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { type MockTestGroup, type SetListRows, toSetList } from '../entry/setListEntries';
import { subjectSegmentLabels } from '../entry/subjectLabel';
import { type HubCardState, hubCardState } from '../hubState';
import type { SetListSource } from '../setListId';

const { hub } = mockTestKeys;

export type SetListData = {
  /** The name of the set or group, once it is known. */
  title: string | undefined;
  state: HubCardState;
  rows: SetListRows;
  /** Reads the list again. */
  retry: () => void;
  isRetrying: boolean;
};

/** Stands for the id of a list that is not asked for. */
const NONE = 0;

/** Reads everything again whose key begins with one of these. */
const useRetryOf = (...keys: QueryKey[]) =>
  useRetry({ predicate: ({ queryKey }) => keys.some((key) => partialMatchKey(queryKey, key)) });

const groupOf = (metas: MockTestGroup['metas'] | undefined): MockTestGroup[] =>
  metas ? [{ id: 'all', label: '', metas, isSubjectTest: false }] : [];

function usePrintedSetList(setId = NONE): SetListData {
  const { isOnline } = useNetworkState();
  const enabled = setId !== NONE;
  const sets = useMockTestSets({ enabled });
  const metas = useSetMetas(setId, { enabled });
  const rows = toSetList(groupOf(metas.data));
  return {
    title: sets.data?.find(({ id }) => id === setId)?.name,
    state: hubCardState(metas, isOnline, rows.segments.length),
    rows,
    ...useRetryOf(hub.sets(), hub.setMetas(setId)),
  };
}

/** The mock tests of a group that is split by subject are read by subject. */
function useDigitalSetList(examGroupId = NONE): SetListData {
  const { t } = useTranslation();
  const { isOnline } = useNetworkState();
  const groups = useExamGroups({ enabled: examGroupId !== NONE });
  const group = groups.data?.find(({ id }) => id === examGroupId);
  const branches = group?.branches ?? [];
  const isSplit = branches.length > 0;
  const whole = useExamGroupMetas(examGroupId, { enabled: group !== undefined && !isSplit });
  const bySubject = useBranchGroupMetas(examGroupId, branches);

  const labels = subjectSegmentLabels(t, branches);
  const subjects = branches.map(({ id, name }, index) => ({
    id: String(id),
    label: labels[index] ?? name,
    metas: bySubject.data[index] ?? [],
    isSubjectTest: true,
  }));
  const rows = toSetList(isSplit ? subjects : groupOf(whole.data));
  const metas = isSplit ? bySubject.status : whole;
  return {
    title: group?.name,
    state: hubCardState(group ? metas : groups, isOnline, rows.segments.length),
    rows,
    ...useRetryOf(hub.examGroups(), hub.examMetas(examGroupId), hub.branchMetasOf(examGroupId)),
  };
}

const NO_LIST: SetListData = {
  title: undefined,
  state: 'empty',
  rows: toSetList([]),
  retry: () => {},
  isRetrying: false,
};

/** The mock tests of a printed set or of a digital group. */
export function useMockTestSetList(source: SetListSource | undefined): SetListData {
  const printed = usePrintedSetList(source?.kind === 'printed' ? source.setId : undefined);
  const digital = useDigitalSetList(source?.kind === 'digital' ? source.examGroupId : undefined);
  if (!source) return NO_LIST;
  return source.kind === 'printed' ? printed : digital;
}
