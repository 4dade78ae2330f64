import type { MockTestEntryMeta, MockTestMeta } from '@/data/examClub/types';
import { isWebAddress } from '@/utils/webViewSource';
import type { MockTestEntry, MockTestListItem, SetListSegment } from './types';

/** Whether answers were sent, where the list knows it. */
const SUBMITTED_BY_STATE: Partial<Record<string, boolean>> = {
  Completed: true,
  'In Progress': false,
  Unknown: false,
};

function bookletOf({ booklets, name }: MockTestMeta): MockTestEntryMeta['booklet'] {
  const url = booklets.find(({ pdf }) => pdf && isWebAddress(pdf))?.pdf;
  return url ? { url, title: name } : undefined;
}

const submittedFromState = (state: string): boolean | undefined => SUBMITTED_BY_STATE[state];

function toHubEntry(meta: MockTestMeta, isSubjectTest: boolean): MockTestEntry {
  const submitted = submittedFromState(meta.state);
  return {
    meta: {
      id: meta.id,
      enabledOptics: meta.enabled_optics.map(({ value }) => value),
      isSubjectTest,
      submitted: submitted ?? false,
      booklet: bookletOf(meta),
    },
    submittedKnown: submitted !== undefined,
  };
}

const toMockTestItem = ({ id, name, logo, state }: MockTestMeta): MockTestListItem => ({
  id: String(id),
  title: name,
  coverUrl: logo || undefined,
  isCompleted: submittedFromState(state) === true,
});

export type MockTestGroup = {
  id: string;
  label: string;
  metas: readonly MockTestMeta[];
  isSubjectTest: boolean;
};

export type SetListRows = {
  segments: SetListSegment[];
  /** By the id of the row. */
  entries: ReadonlyMap<string, MockTestEntry>;
};

/** The rows of a list of mock tests, and what a press on each of them works with. */
export function toSetList(groups: readonly MockTestGroup[]): SetListRows {
  const filled = groups.filter(({ metas }) => metas.length > 0);
  const entries = new Map(
    filled.flatMap(({ metas, isSubjectTest }) =>
      metas.map((meta) => [String(meta.id), toHubEntry(meta, isSubjectTest)] as const),
    ),
  );
  return {
    segments: filled.map(({ id, label, metas }) => ({
      id,
      label,
      items: metas.map(toMockTestItem),
    })),
    entries,
  };
}
