/*
 * Describes homework with its questions and provides the year's list, which `readContent` takes
 * from `plan/homework.json`.
 */
import { readContent } from './content';

export type HomeworkQuestion = {
  position: number;
  image_url: string;
  option_count: number;
  correct_option_index: number;
  chosen_option_index: number | null;
  is_correct: boolean | null;
  answered_at: string | null;
};

/** What a teacher at school has assigned. */
export type Homework = {
  id: number;
  status: 'assigned' | 'in_progress' | 'overdue' | 'completed' | 'completed_late';
  due_at: string;
  question_count: number;
  answered_count: number;
  started_at: string | null;
  completed_at: string | null;
  preparation_state: 'preparing' | 'ready' | 'failed';
  questions: HomeworkQuestion[];
  [field: string]: unknown;
};

/**
 * A function, not a constant: the content is asked for when a record is built, not when the module
 * loads.
 */
export const homeworkOfTheYear = () => readContent<Homework[]>('plan/homework.json');
