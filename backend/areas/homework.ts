import type { Context } from 'hono';
import { readBody, refuse, wholeNumber } from '../answers';
import { inTurkey } from '../record/countryTime';
import type { Homework } from '../record/homework';
import type { Area } from '../world';

const PATH = '/v5/students/homework';
const LARGEST_PAGE = 10;

/** The right option of a question is only told once it is answered. */
const withQuestions = (homework: Homework) => ({
  ...homework,
  questions: homework.questions.map((question) => ({
    ...question,
    correct_option_index:
      question.chosen_option_index === null ? null : question.correct_option_index,
  })),
});

/** Counts and status after an answer. */
function follow(homework: Homework) {
  const now = inTurkey(Date.now());
  homework.answered_count = homework.questions.filter(
    ({ chosen_option_index: chosen }) => chosen !== null,
  ).length;
  homework.started_at ??= now;
  const isLate = Date.parse(homework.due_at) < Date.now();
  if (homework.answered_count === homework.question_count) {
    homework.completed_at ??= now;
    homework.status = isLate ? 'completed_late' : 'completed';
  } else if (!isLate) {
    homework.status = 'in_progress';
  }
}

/** Homework from school, solved question by question. */
export const homework: Area = (api, { records, sessions }) => {
  const allOf = (c: Context) => records.of(sessions.accountOf(c)).homework;

  const readyOne = (c: Context): Homework => {
    const found = allOf(c).find(({ id }) => String(id) === c.req.param('id'));
    if (!found) return refuse(404, 'homework_not_found', 'There is no such homework.');
    if (found.preparation_state === 'ready') return found;
    return refuse(409, 'homework_not_ready', 'The questions are not there yet.');
  };

  api.get(`${PATH}/`, (c) => {
    const page = Number(c.req.query('page') ?? 1);
    const size = Math.min(Number(c.req.query('size') ?? LARGEST_PAGE), LARGEST_PAGE);
    const all = allOf(c);
    const next = new URL(c.req.url);
    next.searchParams.set('page', String(page + 1));
    return c.json({
      count: all.length,
      next: page * size < all.length ? next.href : null,
      results: all
        .slice((page - 1) * size, page * size)
        .map(({ questions: _, ...listed }) => listed),
    });
  });

  api.get(`${PATH}/:id/`, (c) => c.json(withQuestions(readyOne(c))));

  api.post(`${PATH}/:id/questions/:position/answer/`, async (c) => {
    const found = readyOne(c);
    const question = found.questions.find(
      ({ position }) => String(position) === c.req.param('position'),
    );
    if (!question) return refuse(404, 'question_not_found', 'There is no such question.');
    const { chosen_option_index: chosen } = await readBody(c, { chosen_option_index: wholeNumber });
    if (question.chosen_option_index !== null) {
      return refuse(409, 'question_already_answered', 'This question has an answer.');
    }
    if (chosen < 0 || chosen >= question.option_count) {
      return refuse(400, 'invalid_option', 'There is no such option.');
    }
    question.chosen_option_index = chosen;
    question.is_correct = chosen === question.correct_option_index;
    question.answered_at = inTurkey(Date.now());
    follow(found);
    return c.json({
      position: question.position,
      chosen_option_index: chosen,
      is_correct: question.is_correct,
      correct_option_index: question.correct_option_index,
      answered_count: found.answered_count,
      question_count: found.question_count,
      status: found.status,
      started_at: found.started_at,
      completed_at: found.completed_at,
    });
  });
};
