import type { Context } from 'hono';
import { array, boolean, nullable, number, object, optional, picklist } from 'valibot';
import { readBody, refuse, text, wholeNumber } from '../answers';
import type { ExamClub } from '../record/examClub';
import { readAnswerSheet } from '../record/readAnswerSheet';
import type { Area } from '../world';

const CLUB = '/learning/api/v2/learner/mocktests';

const CAMERA = 1;
const DIGITAL = 2;

const noSuchTest = () => refuse(404, 'mock_test_not_found', 'There is no such mock test.');
const noResult = () => refuse(404, 'mock_test_result_not_found', 'No answers were sent yet.');

/** The student's mock tests: lists, answer sheets, scoring and results. */
export const examClub: Area = (api, { accounts, records, sessions, stage }, doors) => {
  const clubOf = (c: Context) => records.of(sessions.accountOf(c)).examClub;
  const idOf = (c: Context) => c.req.param('id') ?? '';

  const lists: Record<string, (club: ExamClub, c: Context) => unknown> = {
    '/sets/': (club) => club.sets(),
    '/sets/:id/groups/': (club, c) => club.setMetas(idOf(c)),
    '/exams/': (club) => club.examGroups(),
    '/exams/:id/groups/': (club, c) => club.examMetas(idOf(c)),
    '/exams/:id/:branch/groups/': (club, c) =>
      club.branchMetas(idOf(c), c.req.param('branch') ?? ''),
    '/completed/': (club, c) => club.completed(Number(c.req.query('limit') ?? 20)),
    '/school-exams/': (club, c) => club.schoolExams(Number(c.req.query('page') ?? 1)),
    '/:id/sheet/': (club, c) => club.sheetOf(idOf(c)),
  };
  for (const [path, answer] of Object.entries(lists)) {
    api.get(`${CLUB}${path}`, (c) => c.json(answer(clubOf(c), c) ?? noSuchTest()));
  }

  /** Scoring that takes its time begins when it is first asked for. */
  const follow = (club: ExamClub, id: string) => {
    const scoring = club.scoringOf(id);
    const seconds = scoring?.ready_after_seconds;
    if (!scoring || seconds === undefined) return;
    club.setScoring(id, { state: scoring.state });
    stage.play(async (wait) => {
      await wait(seconds * 1000);
      club.setScoring(id, undefined);
    });
  };

  const outcomes: Record<string, (club: ExamClub, id: string) => object | undefined> = {
    result: (club, id) => club.resultOf(id),
    analysis: (club, id) => club.analysisOf(id),
    'questions/results': (club, id) => club.questionResultsOf(id),
  };
  for (const [path, outcomeOf] of Object.entries(outcomes)) {
    api.get(`${CLUB}/:id/${path}/`, (c) => {
      const club = clubOf(c);
      const id = idOf(c);
      const outcome = outcomeOf(club, id) ?? noResult();
      const scoring = club.scoringOf(id);
      follow(club, id);
      if (!scoring) return c.json(outcome);
      const { name, submitted_at } = club.resultOf(id) ?? noResult();
      return c.json({ state: scoring.state, name, submitted_at });
    });
  }

  api.post(`${CLUB}/:id/read/`, async (c) => {
    const club = clubOf(c);
    const id = idOf(c);
    const { optical_file } = await readBody(c, { optical_file: text });
    const sheet = club.sheetOf(id) ?? noSuchTest();
    if (!sheet.enabled_optics.some(({ value }) => value === CAMERA)) {
      refuse(400, 'mock_test_method_not_enabled', 'This sheet can’t be photographed.');
    }
    if (!/^data:image\/(jpeg|png);base64,/.test(optical_file)) {
      refuse(400, 'optical_form_reader_general', 'This is no photo.');
    }
    return c.json(readAnswerSheet(club, id));
  });

  /** The scoring that the next submission of a mock test meets, where it isn't ready at once. */
  const scoringAhead = new Map<string, { state: string; ready_after_seconds?: number }>([
    ['6204', { state: 'preparing', ready_after_seconds: 8 }],
    ['6206', { state: 'failed' }],
  ]);

  api.post(`${CLUB}/:id/submit/`, async (c) => {
    const club = clubOf(c);
    const id = idOf(c);
    const sheet = club.sheetOf(id) ?? noSuchTest();
    const { method, answers } = await readBody(c, {
      method: picklist(['camera', 'digital']),
      answers: array(object({ order: number(), selected_choice: nullable(number()) })),
    });
    if (club.scoringOf(id)?.state === 'failed') {
      club.setScoring(id, undefined);
      return c.json({ result: { state: 'ready' } });
    }
    if (sheet.submitted) refuse(400, 'already_submitted', 'These answers were sent before.');
    const optic = method === 'camera' ? CAMERA : DIGITAL;
    if (!sheet.enabled_optics.some(({ value }) => value === optic)) {
      refuse(400, 'mock_test_method_not_enabled', 'Answers can’t be given in this way.');
    }
    const orders = new Set(sheet.sections.flatMap((part) => part.questions.map((q) => q.order)));
    if (orders.size === 0) refuse(400, 'mock_test_not_ready', 'It takes no answers yet.');
    if (answers.length !== orders.size || answers.some(({ order }) => !orders.has(order))) {
      refuse(400, 'invalid_answers', 'These are not the questions of the sheet.');
    }
    club.submit(id, answers);
    const scoring = scoringAhead.get(id);
    club.setScoring(id, scoring);
    return c.json({ result: { state: scoring?.state ?? 'ready' } });
  });

  api.post('/packages/student-packages/:id/complete-shipment/', async (c) => {
    const { profile } = clubOf(c);
    const { is_shipment_arrived } = await readBody(c, { is_shipment_arrived: boolean() });
    if (String(profile.primary_package?.id) !== idOf(c) || !profile.primary_package) {
      return refuse(404, 'package_not_found', 'There is no such package.');
    }
    profile.primary_package.is_shipment_arrived = is_shipment_arrived;
    return c.body(null, 204);
  });

  /** Whether a student's printed set has come. */
  doors.post('/exam-club/shipment', async (c) => {
    const { account, arrived } = await readBody(c, { account: text, arrived: boolean() });
    const { profile } = records.of(accounts.named(account)).examClub;
    if (profile.primary_package) profile.primary_package.is_shipment_arrived = arrived;
    return c.body(null, 204);
  });

  /** How the next submission of a mock test is scored: "ready", "preparing" or "failed". */
  doors.post('/exam-club/scoring', async (c) => {
    const { mock_test, ...scoring } = await readBody(c, {
      mock_test: wholeNumber,
      state: text,
      ready_after_seconds: optional(number()),
    });
    if (scoring.state === 'ready') scoringAhead.delete(String(mock_test));
    else scoringAhead.set(String(mock_test), scoring);
    return c.body(null, 204);
  });
};
