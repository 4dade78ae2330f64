import { type CounselingTask, ResourceType } from '@/data/tasks/counselingTasks';
import type { StudentHomework } from '@/data/tasks/studentHomework';
import { plural, type TranslateFn } from '@/localization';
import type { TaskItemData, TaskItemLabels } from './taskItem';

/** What a screen reader says of a row besides its texts. */
export const taskItemLabels = (t: TranslateFn): TaskItemLabels => ({
  status: (isDone) =>
    t(isDone ? 'v3.tasks.item.a11y.statusDone' : 'v3.tasks.item.a11y.statusNotDone'),
  checkboxAriaLabel: (title) => title,
});

/** A week holds the coach's tasks and the school's homework. */
export type WeekItem =
  { kind: 'coach'; task: CounselingTask } | { kind: 'homework'; item: StudentHomework };

const PART_SEPARATOR = ' · ';

export const questionsUnit = (t: TranslateFn, count: number | null): string =>
  plural(t, 'v3.tasks.unit.questions', count);

const questions = (t: TranslateFn, count: number) => `${count} ${questionsUnit(t, count)}`;
const minutes = (t: TranslateFn, count: number) => `${count} ${t('v3.tasks.unit.minutes')}`;

/** What kind of work it is; null for a kind that the app doesn't know. */
export function typeLabel(t: TranslateFn, resourceType: number): string | null {
  switch (resourceType) {
    case ResourceType.QuestionPractice:
      return t('v3.tasks.type.soruCoz');
    case ResourceType.ConceptStudy:
      return t('v3.tasks.type.konuCalis');
    case ResourceType.MockTest:
      return t('v3.tasks.type.denemeYap');
    default:
      return null;
  }
}

function resourceName({ resource }: CounselingTask): string | null {
  const details = resource?.details;
  return details?.textbook_name || details?.channel_name || details?.exam_name || null;
}

export function resolveTitle(task: CounselingTask): string {
  const fallback =
    task.educational_unit_item ?? task.educational_course_item ?? task.schema_item ?? task.schema;
  return task.educational_subject_item?.name || fallback?.name || resourceName(task) || '';
}

const unlessTitle = (task: CounselingTask, name: string | null | undefined) =>
  name && name !== resolveTitle(task) ? name : null;

export const courseTag = (task: CounselingTask): string | null =>
  unlessTitle(task, task.educational_course_item?.name);

export const resourceTag = (task: CounselingTask): string | null =>
  unlessTitle(task, resourceName(task));

/** How much work is planned, such as "20 questions · 45 min". */
export function planText(t: TranslateFn, task: CounselingTask): string | undefined {
  const { question_count: count, optimal_duration: duration } = task;
  const parts = [
    ...(count === null ? [] : [questions(t, count)]),
    ...(duration === null ? [] : [minutes(t, duration)]),
  ];
  return parts.join(PART_SEPARATOR) || undefined;
}

function resultText(t: TranslateFn, task: CounselingTask): string | undefined {
  const { achievement, is_achieved: isAchieved, resource_type: type } = task;
  if (!isAchieved || !achievement) return undefined;
  const duration = minutes(t, achievement.duration);
  switch (type) {
    case ResourceType.ConceptStudy:
      return duration;
    case ResourceType.QuestionPractice:
      return [
        questions(t, achievement.question_count),
        `${achievement.correct} ${t('v3.tasks.result.correct')}`,
        `${achievement.incorrect} ${t('v3.tasks.result.incorrect')}`,
        duration,
      ].join(PART_SEPARATOR);
    case ResourceType.MockTest:
      return [`${achievement.net} ${t('v3.tasks.result.net')}`, duration].join(PART_SEPARATOR);
    default:
      return undefined;
  }
}

export function toTaskItemData(task: CounselingTask, t: TranslateFn): TaskItemData {
  const labels = [typeLabel(t, task.resource_type), courseTag(task), resourceTag(task)];
  const tags = [...new Set(labels)].filter((label) => label !== null).map((label) => ({ label }));
  return {
    id: String(task.id),
    title: resolveTitle(task),
    description: planText(t, task),
    result: resultText(t, task),
    checked: task.is_achieved,
    ...(tags.length > 0 && { tags }),
  };
}

export const isHomeworkCompleted = (status: string): boolean =>
  status === 'completed' || status === 'completed_late';

export function homeworkStatusTagKey(status: string) {
  if (status === 'overdue') return 'v3.tasks.status.overdue';
  return status === 'completed_late' ? 'v3.tasks.status.completedLate' : null;
}

/** Its topics; empty when it has none. */
export const homeworkTitle = ({ topics }: StudentHomework): string =>
  topics.map(({ name }) => name).join(', ');

export function toHomeworkTaskItemData(homework: StudentHomework, t: TranslateFn): TaskItemData {
  const { status, question_count: total, answered_count: answered } = homework;
  const isDone = isHomeworkCompleted(status);
  const progress = answered > 0 ? `${answered}/${total}` : undefined;
  const { first_name = '', last_name = '' } = homework.assigned_by ?? {};
  const statusKey = homeworkStatusTagKey(status);
  const labels = new Set([
    t('v3.tasks.type.homework'),
    `${first_name} ${last_name}`.trim(),
    homework.classroom?.name ?? '',
    statusKey ? t(statusKey) : '',
  ]);
  return {
    id: homeworkItemId(homework.id),
    title: homeworkTitle(homework) || t('v3.tasks.type.homework'),
    description: `${(!isDone && progress) || total} ${questionsUnit(t, total)}`,
    result: progress,
    checked: isDone,
    tags: [...labels].filter(Boolean).map((label) => ({ label })),
  };
}

export const toWeekTaskItemData = (item: WeekItem, t: TranslateFn): TaskItemData =>
  item.kind === 'coach' ? toTaskItemData(item.task, t) : toHomeworkTaskItemData(item.item, t);

export const homeworkItemId = (homeworkId: number): string => `hw-${homeworkId}`;

/** The homework that a row stands for; null for a task of the coach. */
export function parseHomeworkItemId(itemId: string): number | null {
  const digits = /^hw-(\d+)$/.exec(itemId)?.[1];
  return digits === undefined ? null : Number(digits);
}
