import { courseTag, planText, resolveTitle, typeLabel } from '@/components/tasks/taskModel';
import {
  type CounselingTask,
  type PathId,
  ResourceType,
  type TaskCompleteBody,
} from '@/data/tasks/counselingTasks';
import type { TranslateFn } from '@/localization';

/** A part of a mock exam. */
export interface DenemeSubject {
  path: PathId;
  /** Told apart by a number where the exam has several of that name. */
  name: string;
  /** How many questions it has. */
  count: number;
}

/** What the student tells of a task: solved questions, a studied topic or a mock exam. */
export type TaskForm =
  | { variant: 'soru-coz' }
  | { variant: 'konu-calis' }
  | { variant: 'deneme'; subjects: readonly DenemeSubject[] };

/** A field's text by the field's name; see `subjectField` for those of a subject. */
export type FormTexts = Readonly<Record<string, string>>;

export interface TaskCoach {
  name: string;
  avatarSrc?: string;
  initials?: string;
}

/** A coach's task as its sheet shows it. */
export interface TaskDetailViewModel {
  id: string;
  title: string;
  plan?: string;
  tags: string[];
  coachNote?: string;
  coach?: TaskCoach;
  checked: boolean;
  form: TaskForm;
  /** The result that was entered before. */
  prefill: FormTexts;
  readOnly: boolean;
  /** Why no result can be entered. */
  notice?: string;
}

export const subjectField = (side: 'dogru' | 'yanlis', { path }: DenemeSubject): string =>
  `${side} ${path}`;

function numberedNames(names: readonly string[]): string[] {
  const seen = new Map<string, number>();
  return names.map((name) => {
    const place = (seen.get(name) ?? 0) + 1;
    seen.set(name, place);
    return place === 1 ? name : `${name} (${place})`;
  });
}

function denemeSubjects({ resource }: CounselingTask): DenemeSubject[] {
  const paths = resource?.details?.paths ?? [];
  const names = numberedNames(paths.map(({ name }) => name));
  return paths.map(({ id, question_count }, index) => ({
    path: id,
    name: names[index] ?? '',
    count: question_count,
  }));
}

function formOf(task: CounselingTask): TaskForm {
  switch (task.resource_type) {
    case ResourceType.MockTest:
      return { variant: 'deneme', subjects: denemeSubjects(task) };
    case ResourceType.ConceptStudy:
      return { variant: 'konu-calis' };
    default:
      return { variant: 'soru-coz' };
  }
}

function prefillOf({ is_achieved: isAchieved, achievement, ...task }: CounselingTask): FormTexts {
  if (!isAchieved || !achievement) return {};
  const { duration, question_count: total, correct, incorrect, raw } = achievement;
  const sure = String(duration);
  switch (task.resource_type) {
    case ResourceType.QuestionPractice:
      return {
        dogru: String(correct),
        yanlis: String(incorrect),
        bos: String(Math.max(0, total - correct - incorrect)),
        sure,
      };
    case ResourceType.ConceptStudy:
      return { sure };
    case ResourceType.MockTest:
      return {
        ...Object.fromEntries(
          raw.flatMap((subject) => [
            [`dogru ${subject.path}`, String(subject.correct)],
            [`yanlis ${subject.path}`, String(subject.incorrect)],
          ]),
        ),
        sure,
      };
    default:
      return {};
  }
}

function coachOf({ counselor }: CounselingTask): TaskCoach | undefined {
  if (!counselor) return undefined;
  const { first_name: first, last_name: last, picture } = counselor;
  const name = `${first} ${last}`.trim();
  if (!name) return undefined;
  const initials = [first, last].map((part) => [...part][0] ?? '').join('');
  return { name, avatarSrc: picture ?? undefined, initials: initials.toLocaleUpperCase('tr-TR') };
}

/** The kind of work, after what it is about: for a mock exam its level as well. */
function tagsOf(task: CounselingTask, t: TranslateFn): string[] {
  const isMockTest = task.resource_type === ResourceType.MockTest;
  const level = isMockTest
    ? task.resource?.details?.exam_type?.display || t('v3.tasks.dialog.denemeLevel')
    : null;
  const subject = [level, courseTag(task)].filter(Boolean).join(' ');
  return [subject, typeLabel(t, task.resource_type) ?? ''].filter(Boolean);
}

export function toTaskDetailViewModel(task: CounselingTask, t: TranslateFn): TaskDetailViewModel {
  const isUnsupported = typeLabel(t, task.resource_type) === null;
  const isStudy = task.resource_type === ResourceType.ConceptStudy;
  let notice: string | undefined;
  if (task.is_disabled) notice = t('v3.tasks.completion.autoCompleteNotice');
  else if (isUnsupported) notice = t('v3.tasks.dialog.unsupportedNotice');
  return {
    id: String(task.id),
    title: resolveTitle(task),
    plan: planText(t, isStudy ? { ...task, question_count: null } : task),
    tags: tagsOf(task, t),
    coachNote: task.note || undefined,
    coach: coachOf(task),
    checked: task.is_achieved,
    form: formOf(task),
    prefill: prefillOf(task),
    readOnly: task.is_disabled || isUnsupported,
    notice,
  };
}

/** Null for anything but a number that can be counted. */
function countOf(text = ''): number | null {
  const count = Number(text);
  return text !== '' && Number.isFinite(count) && count >= 0 ? count : null;
}

/** What goes to the server; null while a field is empty or holds no number. */
export function toCompleteBody(form: TaskForm, texts: FormTexts): TaskCompleteBody | null {
  const duration = countOf(texts.sure);
  if (duration === null) return null;
  if (form.variant === 'konu-calis') return { duration };
  if (form.variant === 'soru-coz') {
    const [correct, incorrect, blank] = [texts.dogru, texts.yanlis, texts.bos].map(countOf);
    if (correct == null || incorrect == null || blank == null) return null;
    return { duration, question_count: correct + incorrect + blank, correct, incorrect };
  }
  const data = form.subjects.flatMap((subject) => {
    const correct = countOf(texts[subjectField('dogru', subject)]);
    const incorrect = countOf(texts[subjectField('yanlis', subject)]);
    return correct === null || incorrect === null
      ? []
      : [{ path: subject.path, correct, incorrect }];
  });
  const isComplete = data.length > 0 && data.length === form.subjects.length;
  return isComplete ? { duration, data } : null;
}
