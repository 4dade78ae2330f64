/*
 * Provides the catalogue of learning paths in two states: with a student's progress in it, or with
 * that progress wiped. Both start from the same content. For the second, the lists of components,
 * sections and assessments are flattened and their progress fields overwritten in place, so ids,
 * titles and right answers stay as they were.
 */
import type { Named } from '../countries';
import { readContent } from './content';

export type Question = {
  id: number;
  /** The concept of an assessment's question. */
  section_id?: number;
  question_image: string | null;
  choices_number: number;
  correct_choice: number;
  selected_choice: number | null;
  is_seen: boolean;
  course: number;
};

export type Stats = {
  correct: number;
  incorrect: number;
  unanswered: number;
  success_rate: number;
};

/** What a practice test and an assessment have in common. */
export type Attempt = {
  id: number;
  questions: Question[];
  finished_at: string | null;
  result: Stats | null;
};

export type Test = Attempt & { progress: number };

export type Assessment = Attempt & {
  name: string;
  question_count: number;
  state: 'completed' | 'in_progress' | 'not_started';
  answered_count: number;
  remaining_count: number;
};

export type Video = {
  id: number;
  video: string | null;
  thumbnail: string | null;
  duration: number;
  progress: number;
  is_completed: boolean;
  has_written_lesson: boolean;
};

export type Item = { id: number; section_id: number; title: string } & (
  | { instance_type: 'video'; instance: Video }
  | { instance_type: 'test'; instance: Test }
);

export type Section = { id: number; name: string; description: string | null; progress: number };

/** Each list stands under the id of what holds it. */
type ById<T> = Record<string, T>;

export type Catalogue = {
  sources: Named[];
  paths: ById<{ id: number }[]>;
  modules: ById<{ id: number }[]>;
  sections: ById<Section[]>;
  components: ById<Item[]>;
  written_lessons: ById<string>;
  extended_questions: ById<{ id: number; answer_media: string | null }[]>;
  assessments: ById<Assessment[]>;
};

/**
 * Changes the attempt itself and touches only what tests and assessments share. Progress, state
 * and counters differ between the two, so the caller has to reset those.
 */
function forget(attempt: Attempt): void {
  attempt.finished_at = null;
  attempt.result = null;
  for (const question of attempt.questions) {
    question.selected_choice = null;
    question.is_seen = false;
  }
}

/** All learning paths, with the progress of a student in the middle of the year. */
export const learningOfTheYear = () => readContent<Catalogue>('exams/catalogue.json');

/** All learning paths, before the first lesson. */
export function untouchedLearning(): Catalogue {
  const catalogue = learningOfTheYear();
  for (const { instance, instance_type } of Object.values(catalogue.components).flat()) {
    instance.progress = 0;
    // `instance_type` and `instance` come from the same union, so checking the one narrows the
    // other: only a test has questions to forget, and only a video has `is_completed`.
    if (instance_type === 'test') forget(instance);
    else instance.is_completed = false;
  }
  for (const section of Object.values(catalogue.sections).flat()) section.progress = 0;
  for (const assessment of Object.values(catalogue.assessments).flat()) {
    forget(assessment);
    assessment.state = 'not_started';
    assessment.answered_count = 0;
    // With nothing answered, every question remains: an assessment of 12 questions gets 0 answered
    // and 12 remaining.
    assessment.remaining_count = assessment.question_count;
  }
  return catalogue;
}
