import type { Context } from 'hono';
import { maxValue, minValue, nullable, number, optional, pipe } from 'valibot';
import { readBody, refuse, text, wholeNumber } from '../../answers';
import type { Area } from '../../world';
import {
  answerQuestion,
  evaluationOf,
  finishAttempt,
  followItem,
  removeQuestion,
} from './attempts';

const percent = pipe(number(), minValue(0), maxValue(100));
const choice = nullable(pipe(wholeNumber, minValue(1), maxValue(5)));

/** The student's learning paths, with their lessons and tests. */
export const learning: Area = (root, { accounts, records, sessions }, doors) => {
  const api = root.basePath('/learning/api/v2/learner');
  const catalogueOf = (c: Context) => records.of(sessions.accountOf(c)).learning;
  const idOf = (c: Context) => c.req.param('id') ?? '';
  const missing = () => refuse(404, 'not_found', 'There is nothing with this id.');

  api.get('/sources/', (c) => c.json(catalogueOf(c).sources));
  api.get('/source/:id/paths/', (c) => c.json(catalogueOf(c).paths[idOf(c)] ?? missing()));
  api.get('/path/:id/modules/', (c) => c.json(catalogueOf(c).modules[idOf(c)] ?? missing()));
  api.get('/module/:id/', (c) => {
    const modules = Object.values(catalogueOf(c).modules).flat();
    return c.json(modules.find(({ id }) => String(id) === idOf(c)) ?? missing());
  });
  api.get('/module/:id/sections/', (c) => c.json(catalogueOf(c).sections[idOf(c)] ?? missing()));
  api.get('/module/:id/assessments/', (c) =>
    c.json(catalogueOf(c).assessments[idOf(c)] ?? missing()),
  );
  api.get('/module/:id/assessments/evaluation/', (c) =>
    c.json(evaluationOf(catalogueOf(c), idOf(c))),
  );
  api.get('/section/:id/components/', (c) =>
    c.json(catalogueOf(c).components[idOf(c)] ?? missing()),
  );
  api.get('/component/:id/', (c) => {
    const items = Object.values(catalogueOf(c).components).flat();
    return c.json(items.find(({ id }) => String(id) === idOf(c)) ?? missing());
  });

  api.get('/video/:id/written-lesson/', (c) =>
    c.json({ written_lesson: catalogueOf(c).written_lessons[idOf(c)] ?? missing() }),
  );
  api.post('/video/:id/progress/', async (c) => {
    const { progress } = await readBody(c, { progress: percent });
    const catalogue = catalogueOf(c);
    for (const item of Object.values(catalogue.components).flat()) {
      const { instance, instance_type } = item;
      if (instance_type !== 'video' || String(instance.id) !== idOf(c)) continue;
      instance.progress = Math.max(instance.progress, progress);
      instance.is_completed ||= progress === 100;
      followItem(catalogue, item);
      return c.json({ progress: instance.progress });
    }
    return missing();
  });

  api.get('/test/:id/questions/extended/', (c) =>
    c.json(catalogueOf(c).extended_questions[idOf(c)] ?? missing()),
  );
  api.post('/test/:id/answer/', async (c) => {
    const answer = await readBody(c, { question_id: wholeNumber, choice });
    return c.json(answerQuestion(catalogueOf(c), idOf(c), answer.question_id, answer.choice));
  });
  api.post('/test/:id/complete/', (c) => c.json(finishAttempt(catalogueOf(c), idOf(c))));

  const learningOf = (handle = 'student') => records.of(accounts.named(handle)).learning;

  /** As if the student had finished a test on another device. */
  doors.post('/learning/finish', async (c) => {
    const { test, account } = await readBody(c, { test: wholeNumber, account: optional(text) });
    return c.json(finishAttempt(learningOf(account), String(test)));
  });

  /** As if the makers had taken a question out of its test. */
  doors.post('/learning/remove-question', async (c) => {
    const body = await readBody(c, { question: wholeNumber, account: optional(text) });
    removeQuestion(learningOf(body.account), body.question);
    return c.body(null, 204);
  });
};
