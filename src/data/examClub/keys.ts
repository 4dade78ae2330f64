/** How often a result that is on its way is asked for. */
export const RESULT_POLL_MS = 3000;

const all = ['mockTestClub'] as const;
const hub = [...all, 'hub'] as const;

export const mockTestKeys = {
  all,
  sheet: (metaId: number) => [...all, 'sheet', metaId] as const,
  result: (metaId: number) => [...all, 'result', metaId] as const,
  analysis: (metaId: number) => [...all, 'analysis', metaId] as const,
  questionResults: (metaId: number) => [...all, 'questionResults', metaId] as const,
  hub: {
    all: hub,
    profile: () => [...hub, 'profile'] as const,
    sets: () => [...hub, 'sets'] as const,
    setMetas: (setId: number) => [...hub, 'setMetas', setId] as const,
    examGroups: () => [...hub, 'examGroups'] as const,
    examMetas: (examGroupId: number) => [...hub, 'examMetas', examGroupId] as const,
    branchMetasOf: (examGroupId: number) => [...hub, 'branchMetas', examGroupId] as const,
    branchMetas: (examGroupId: number, branchId: number) =>
      [...hub, 'branchMetas', examGroupId, branchId] as const,
    completed: (limit: number) => [...hub, 'completed', limit] as const,
    schoolExamsCard: () => [...hub, 'schoolExams', 'card'] as const,
    schoolExamsPages: () => [...hub, 'schoolExams', 'pages'] as const,
  },
};

/** The server has done what it will do by itself. */
export const isResultSettled = (state: string | undefined): boolean =>
  state === 'ready' || state === 'failed';
