import { type QueryStateFlags, resolveQueryScreenState } from '@/components/ui/queryState';
import type {
  LearningComponent,
  LearningSection,
  TestInstance,
  VideoInstance,
} from '@/data/learning/learningService';
import { tallyStoredAnswers } from '@/data/learning/storedAnswers';
import type { TranslateFn } from '@/localization';
import { formatDuration } from '@/utils/minutesAndSeconds';
import { countSentence } from './counts';

export type ContentRowStatus =
  | { state: 'done' | 'idle' | 'shut' }
  /** So much of it is done. */
  | { state: 'partial'; value: number; max: number };

/** A video or a test, as a module lists it. */
export type ContentRow = {
  id: string;
  kind: 'video' | 'test';
  title: string;
  description: string;
  status: ContentRowStatus;
};

export type BodyState = 'loading' | 'error' | 'default';

export type ConceptTopic = {
  id: string;
  title: string;
  description: string | null;
  completion: { value: number; max: number };
  content: ContentRow[];
  state: BodyState;
};

export const clamp = (value: number, max: number): number =>
  Math.min(Math.max(value, 0), Math.max(max, 0));

type RowProgress = Pick<ContentRow, 'description' | 'status'>;

function videoProgress(
  { duration, progress, is_completed }: VideoInstance,
  t: TranslateFn,
): RowProgress {
  if (is_completed) return { description: formatDuration(duration), status: { state: 'done' } };
  if (progress <= 0) return { description: formatDuration(duration), status: { state: 'idle' } };
  const watched = clamp((duration * progress) / 100, duration);
  const time = formatDuration(duration - watched);
  return {
    description: t('v3.learning.item.videoRemaining', { time }),
    status: { state: 'partial', value: Math.round(watched), max: duration },
  };
}

function testProgress(
  { questions, progress, finished_at, result }: TestInstance,
  t: TranslateFn,
): RowProgress {
  if (finished_at || progress >= 100) {
    const { correct, wrong, blank } = result
      ? { correct: result.correct, wrong: result.incorrect, blank: result.unanswered }
      : tallyStoredAnswers(questions);
    return {
      description: t('v3.learning.item.testResult', { correct, wrong, blank }),
      status: { state: 'done' },
    };
  }
  const count = questions.length;
  if (progress <= 0) {
    return { description: countSentence(t, 'questionCount', count), status: { state: 'idle' } };
  }
  const remaining = clamp(Math.round((count * (100 - progress)) / 100), count);
  return {
    description: countSentence(t, 'questionsRemaining', remaining),
    status: { state: 'partial', value: count - remaining, max: count },
  };
}

export function toContentRow(item: LearningComponent, t: TranslateFn): ContentRow {
  const id = String(item.id);
  if (item.instance_type === 'video') {
    const title = item.title.trim() || t('v3.learning.item.untitledVideo');
    return { id, kind: 'video', title, ...videoProgress(item.instance, t) };
  }
  if (item.instance_type === 'test') {
    const title = item.title.trim() || t('v3.learning.item.untitledTest');
    return { id, kind: 'test', title, ...testProgress(item.instance, t) };
  }
  const title = t('v3.learning.item.untitledVideo');
  return { id, kind: 'video', title, description: '', status: { state: 'idle' } };
}

/** What a query says, as far as its body needs it. */
export type ReadFacts = Omit<QueryStateFlags, 'isEmpty' | 'keepDataOnError'>;

/** The body of what keeps its data when only a refresh fails. */
export function resolveBodyState(facts: ReadFacts): BodyState {
  const state = resolveQueryScreenState({ ...facts, keepDataOnError: true });
  if (state === 'loading') return 'loading';
  return state === 'offline' || state === 'error' ? 'error' : 'default';
}

/** What is known of the items of one concept; those of the others are not read. */
export type ConceptFacts = {
  conceptId: number | null;
  items: readonly LearningComponent[] | undefined;
  read: Omit<ReadFacts, 'hasData'>;
};

/** `closing` is the concept whose body still shows while it folds up. */
export const toConceptTopics = (
  concepts: readonly LearningSection[],
  open: ConceptFacts,
  closing: ConceptFacts,
  t: TranslateFn,
): ConceptTopic[] =>
  concepts.map(({ id, name, description, progress }) => {
    const facts = [open, closing].find(({ conceptId }) => conceptId === id);
    return {
      id: String(id),
      title: name,
      description,
      completion: { value: Math.round(progress), max: 100 },
      content: (facts?.items ?? []).map((item) => toContentRow(item, t)),
      state: facts
        ? resolveBodyState({ ...facts.read, hasData: facts.items !== undefined })
        : 'loading',
    };
  });
