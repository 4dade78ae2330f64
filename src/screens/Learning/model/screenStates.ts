import { resolveQueryScreenState } from '@/components/ui/queryState';
import type { LevelState } from '@/data/learning/ancestry';
import type { BodyState, ContentRow } from './contentRows';

/** The one face that a list of cards shows. */
export type CardListState = 'loading' | 'error' | 'empty' | 'unreachable' | 'default';

type Read<Data = unknown> = {
  data: Data | undefined;
  isError: boolean;
  isPending: boolean;
  isPaused: boolean;
};

type Network = { isOnline: boolean };

function resolveListState(list: Read<readonly unknown[]>, { isOnline }: Network): CardListState {
  const state = resolveQueryScreenState({
    isPending: list.isPending,
    isPaused: list.isPaused,
    isError: list.isError,
    isOnline,
    hasData: list.data !== undefined && !list.isError,
    isEmpty: list.data?.length === 0,
  });
  return state === 'offline' ? 'error' : state;
}

type CatalogReads = {
  sources: Read<readonly unknown[]>;
  courses: Read<readonly unknown[]>;
  isOnline: boolean;
};

export function resolveCatalogState({ sources, courses, isOnline }: CatalogReads): CardListState {
  if (!sources.data) {
    const isWaiting = sources.isPending && !sources.isPaused && isOnline;
    return isWaiting && !sources.isError ? 'loading' : 'error';
  }
  return sources.data.length === 0 ? 'empty' : resolveListState(courses, { isOnline });
}

type CourseReads = {
  /** The state of the path and the course. */
  level: LevelState;
  modules: Read<readonly unknown[]>;
  isOnline: boolean;
};

export function resolveCourseState({ level, modules, isOnline }: CourseReads): CardListState {
  if (level === 'ready') return resolveListState(modules, { isOnline });
  return level === 'unavailable' ? 'unreachable' : level;
}

export type ModuleScreenState = 'loading' | 'error' | 'unreachable' | 'default';

export function resolveModuleState(
  level: LevelState,
  module: Read,
  { isOnline }: Network,
): ModuleScreenState {
  if (level === 'unavailable') return 'unreachable';
  const state = resolveQueryScreenState({
    isPending: module.isPending,
    isPaused: module.isPaused,
    isError: module.isError,
    isOnline,
    hasData: module.data !== undefined && !module.isError,
  });
  if (state === 'loading') return 'loading';
  if (state !== 'default') return 'error';
  return level === 'ready' ? 'default' : level;
}

/** What the list of a module's tests shows. */
export function assessmentSurfaceBody(
  state: BodyState,
  rows: readonly ContentRow[] | undefined,
): 'loading' | 'error' | 'empty' | 'rail' {
  if (state !== 'default') return state;
  return rows?.length ? 'rail' : 'empty';
}

export type EvaluationSurfaceState = 'loading' | 'error' | 'empty' | 'default';

/** A read without a report at hand shows as loading, also when it isn't the first. */
export function resolveEvaluationSurfaceState(
  evaluation: Read & { isFetching: boolean },
  hasReport: boolean,
  { isOnline }: Network,
): EvaluationSurfaceState {
  const isRereading = evaluation.isFetching && !hasReport;
  const state = resolveQueryScreenState({
    isPending: evaluation.isPending || isRereading,
    isPaused: evaluation.isPaused,
    isError: evaluation.isError && !isRereading,
    isOnline,
    hasData: hasReport,
    isEmpty: !hasReport,
    keepDataOnError: true,
  });
  return state === 'offline' ? 'error' : state;
}

/** What a module's report shows; without data there is nothing to draw. */
export function evaluationSurfaceBody(
  state: EvaluationSurfaceState,
  hasData: boolean,
): 'loading' | 'error' | 'empty' | 'report' | 'none' {
  if (state !== 'default') return state;
  return hasData ? 'report' : 'none';
}
