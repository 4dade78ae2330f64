import { Alert } from 'react-native';
import { ApiError } from '@/api/ApiError';
import type { StoredTestQuestion, TestAnswerWrite } from '@/data/learning/learningService';
import { withStoredAnswer, withUnconfirmedAnswer } from '@/data/learning/storedAnswers';
import { translateIn } from '@/localization';
import { createTestRun, type TestRunInputs } from './testRun';

const CORRECT = 2;
const STATS = { correct: 2, incorrect: 0, unanswered: 0, success_rate: 100 };
const COMPLETION = { finished_at: '2026-03-01T10:00:00Z', stats: STATS };
const REFUSED = new ApiError(500, 'Broken');
const TIMED_OUT = new ApiError(408, 'Timed out');
const NOT_IN_TEST = new ApiError(400, 'Unknown question');
const finishedElsewhere = (data: object) =>
  new ApiError(409, 'Finished', { error_key: 'attempt_finished', data });

const question = (id: number, selected?: number | null): StoredTestQuestion => ({
  id,
  question_image: null,
  choices_number: 5,
  correct_choice: CORRECT,
  selected_choice: selected ?? null,
  is_seen: selected !== undefined,
  course: null,
});

/** Promises settle, and a finish lets the screen draw before it goes on. */
const settle = () => jest.advanceTimersByTimeAsync(1);

/** A run on a screen that shows what the app has cached, beside a server with a mind of its own. */
function start(first: StoredTestQuestion[], options: Partial<TestRunInputs> = {}) {
  let cached = { questions: first, progress: 0, finished_at: null, result: null };
  const server = { questions: first, isReachable: true };
  const sent: { id: string; choice: number | null; settle: (error?: ApiError) => void }[] = [];
  const log: string[] = [];

  const store = (id: string, selected_choice: number | null): TestAnswerWrite => {
    const answer = {
      question_id: Number(id),
      selected_choice,
      is_correct: selected_choice === CORRECT,
      correct_choice: CORRECT,
      progress: 50,
    };
    server.questions = withStoredAnswer(
      { ...cached, questions: server.questions },
      answer,
    ).questions;
    return answer;
  };
  const show = (questions = cached.questions, changes: Partial<TestRunInputs> = {}) => {
    cached = { ...cached, questions };
    Object.assign(inputs, { questions }, changes);
    run.feed(inputs);
  };
  const completeTest = jest.fn(async () => {
    log.push('complete');
    return COMPLETION;
  });

  const inputs: TestRunInputs = {
    testId: 7,
    reveal: 'onCheck',
    questions: first,
    t: translateIn('en_us'),
    record: {
      storeAnswer: (answer) => show(withStoredAnswer(cached, answer).questions),
      keepUnconfirmed: (id, choice) => show(withUnconfirmedAnswer(cached, id, choice).questions),
      storeCompletion: jest.fn(),
      refresh: () => log.push('refresh'),
      reread: async () => {
        log.push('read');
        if (!server.isReachable) throw new ApiError(503, 'Away');
        show([...server.questions]);
        return cached.questions;
      },
    },
    ...options,
  };
  const run = createTestRun(
    {
      recordAnswer: ({ questionId, choice }) =>
        new Promise((resolve, reject) => {
          const id = String(questionId);
          sent.push({
            id,
            choice,
            settle: (error) => (error ? reject(error) : resolve(store(id, choice))),
          });
        }),
      completeTest,
    },
    inputs,
  );
  run.feed(inputs);

  return {
    run,
    server,
    sent,
    log,
    inputs,
    show,
    store,
    completeTest,
    /** The student answers the question that they see; the answer's fate comes later, if at all. */
    async answer(id: number, choice: number | null = CORRECT) {
      if (inputs.reveal === 'onCheck') run.showQuestion(String(id));
      run.answer(String(id), choice);
      await settle();
    },
    async settleLast(error?: ApiError) {
      sent.at(-1)?.settle(error);
      await settle();
    },
    get state() {
      const { progress, answerStatus, answerFailure, completionStatus, runKey } = run.getMemory();
      return { seen: progress?.seen, answerStatus, answerFailure, completionStatus, runKey };
    },
  };
}

const alerts = () => jest.mocked(Alert.alert).mock.calls.map(([title]) => title);
async function pressInAlert(text: string) {
  const [, , buttons] = jest.mocked(Alert.alert).mock.lastCall ?? [];
  buttons?.find((button) => button.text === text)?.onPress?.();
  await settle();
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(Alert, 'alert').mockReset();
});
afterEach(() => jest.useRealTimers());

const failed = (answerFailure: string) => ({ answerStatus: 'failed', answerFailure, seen: [] });
const idle = { answerStatus: 'idle', answerFailure: undefined, seen: [] };

describe('an answer that fails', () => {
  test.each<[string, ApiError, object, string[]]>([
    ['refused', REFUSED, failed('refused'), []],
    ['timed out', TIMED_OUT, failed('unconfirmed'), []],
    ['not in the test', NOT_IN_TEST, idle, ['This question is no longer in the test']],
  ])('on the shown question: %s', async (_, error, state, titles) => {
    const test = start([question(1), question(2)]);
    await test.answer(1);
    await test.settleLast(error);
    expect(test.state).toMatchObject({ ...state, runKey: 0 });
    expect(alerts()).toEqual(titles);
  });

  test.each<[string, ApiError, string]>([
    ['refused', REFUSED, "Your answer to question 1 wasn't saved"],
    ['timed out', TIMED_OUT, 'Your answer to question 1 may not have been saved'],
    ['not in the test', NOT_IN_TEST, 'This question is no longer in the test'],
  ])('on a question that the student has left: %s', async (_, error, title) => {
    const test = start([question(1), question(2)]);
    await test.answer(1);
    test.run.showQuestion('2');
    await test.settleLast(error);
    expect(test.state).toMatchObject({ ...idle, runKey: 0 });
    expect(alerts()).toEqual([title]);
  });

  test.each<[string, ApiError, object]>([
    ['refused', REFUSED, { ...failed('refused'), runKey: 0 }],
    ['timed out', TIMED_OUT, { ...failed('unconfirmed'), runKey: 0 }],
    ['not in the test', NOT_IN_TEST, { ...idle, runKey: 1 }],
  ])('in an assessment: %s', async (_, error, state) => {
    const test = start([question(1), question(2)], { reveal: 'onRecord' });
    await test.answer(1);
    await test.answer(2);
    expect(test.sent).toHaveLength(1);
    expect(test.state.answerStatus).toBe('pending');
    await test.settleLast(error);
    expect(test.state).toMatchObject(state);
  });
});

test('a question taken out of an assessment leaves the way to the next one free', async () => {
  const test = start([question(1), question(2)], { reveal: 'onRecord' });
  test.server.questions = [question(2)];
  await test.answer(1);
  await test.settleLast(NOT_IN_TEST);
  expect(test.log).toEqual(['read']);
  expect(test.run.getMemory().questions.map(({ id }) => id)).toEqual([2]);
});

test('late failures are told one after the other, never over a failure on the screen', async () => {
  const test = start([question(1), question(2), question(3)]);
  await test.answer(1, 4);
  await test.answer(2);
  await test.answer(3);
  const [first, second, third] = test.sent;
  third?.settle(REFUSED);
  await settle();
  first?.settle(TIMED_OUT);
  second?.settle(REFUSED);
  await settle();
  expect(alerts()).toEqual([]);

  await test.answer(3);
  expect(alerts()).toHaveLength(1);
  await pressInAlert('Try again');
  expect(test.sent.at(-1)).toMatchObject({ id: '1', choice: 4 });
  expect(alerts()).toEqual([
    'Your answer to question 1 may not have been saved',
    "Your answer to question 2 wasn't saved",
  ]);
});

describe('the end', () => {
  async function answerBoth(first: ApiError | undefined) {
    const test = start([question(1), question(2)]);
    await test.answer(1);
    await test.answer(2);
    test.sent[0]?.settle(first);
    test.sent[1]?.settle();
    await settle();
    return test;
  }

  test('waits for the answers on their way and completes once', async () => {
    const test = start([question(1), question(2)]);
    await test.answer(1);
    await test.answer(2);
    test.run.finish();
    test.run.finish();
    await settle();
    expect(test.state.completionStatus).toBe('pending');
    for (const write of test.sent) write.settle();
    await settle();
    expect(test.log).toEqual(['complete']);
    expect(test.run.getMemory()).toMatchObject({
      completionStatus: 'idle',
      runKey: 0,
      progress: { finishedAt: COMPLETION.finished_at, score: { correct: 2, total: 2 } },
    });
    expect(test.inputs.record.storeCompletion).toHaveBeenCalledTimes(1);
  });

  test('never comes before an answer that was sent again meanwhile', async () => {
    const test = start([question(1), question(2)]);
    await test.answer(1);
    await test.answer(2);
    test.run.finish();
    await settle();
    test.sent[0]?.settle(REFUSED);
    await settle();
    await pressInAlert('Try again');
    test.sent[1]?.settle();
    await settle();
    expect(test.log).toEqual([]);
    await test.settleLast();
    expect(test.log).toEqual(['complete']);
  });

  test('leads back to an answer that was refused, and fails when nothing was done about it', async () => {
    const test = await answerBoth(REFUSED);
    await pressInAlert('Not now');
    test.run.finish();
    await settle();
    expect(test.state).toMatchObject({ seen: ['2'], completionStatus: 'idle', runKey: 1 });
    expect(alerts()).toEqual([
      "Your answer to question 1 wasn't saved",
      "Your answer to question 1 wasn't saved",
    ]);
    test.run.finish();
    await settle();
    expect(test.state).toMatchObject({ completionStatus: 'failed', runKey: 1 });

    await test.answer(1);
    await test.settleLast();
    test.run.retryFinish();
    await settle();
    expect(test.log).toEqual(['complete']);
  });

  test.each<[string, (server: Awaited<ReturnType<typeof answerBoth>>) => void, object]>([
    ['has it', (test) => test.store('1', CORRECT), { log: ['read', 'complete'], runKey: 0 }],
    ['has another one', (test) => test.store('1', 5), { log: ['read', 'complete'], runKey: 0 }],
    ['has none', () => {}, { log: ['read'], runKey: 1, seen: ['2'], completionStatus: 'idle' }],
    [
      'has taken the question out',
      (test) => {
        test.server.questions = test.server.questions.slice(1);
      },
      { log: ['read', 'complete'] },
    ],
    [
      'is away',
      (test) => {
        test.server.isReachable = false;
      },
      { log: ['read'], runKey: 0, completionStatus: 'failed' },
    ],
  ])('asks about an answer without a reply: the server %s', async (_, prepare, outcome) => {
    const test = await answerBoth(TIMED_OUT);
    prepare(test);
    test.run.finish();
    await settle();
    expect({ log: test.log, ...test.state }).toMatchObject(outcome);
  });

  test('keeps an answer that arrived while the server was asked about it', async () => {
    const test = await answerBoth(TIMED_OUT);
    const before = test.server.questions;
    let arrive = () => {};
    test.inputs.record.reread = () =>
      new Promise((resolve) => {
        arrive = () => resolve([...before]);
      });
    test.run.finish();
    await settle();
    await pressInAlert('Try again');
    await test.settleLast();
    arrive();
    await settle();
    expect(test.log).toEqual(['complete']);
    expect(test.state).toMatchObject({ seen: ['2', '1'], runKey: 0 });
  });

  test('a read that fails, and a completion that fails, can be tried again', async () => {
    const test = await answerBoth(TIMED_OUT);
    test.store('1', CORRECT);
    test.server.isReachable = false;
    test.run.finish();
    await settle();
    test.server.isReachable = true;
    test.completeTest.mockRejectedValueOnce(REFUSED);
    test.run.retryFinish();
    expect(test.state.completionStatus).toBe('pending');
    await settle();
    expect(test.state.completionStatus).toBe('failed');
    test.run.retryFinish();
    await settle();
    expect(test.run.getMemory().progress?.finishedAt).toBe(COMPLETION.finished_at);
  });
});

describe('a test finished elsewhere', () => {
  const data = { finished_at: COMPLETION.finished_at, stats: STATS };

  test('shows its score and says so once', async () => {
    const test = start([question(1), question(2), question(3)]);
    await test.answer(1);
    await test.answer(2);
    for (const write of test.sent) write.settle(finishedElsewhere(data));
    await settle();
    expect(test.run.getMemory().progress).toMatchObject({
      finishedAt: COMPLETION.finished_at,
      score: { correct: 2, total: 3 },
    });
    expect(alerts()).toEqual(['This test is already finished']);
    test.run.finish();
    await settle();
    expect(test.log).not.toContain('complete');
  });

  test('gets its numbers from the next read when the refusal has none', async () => {
    const test = start([question(1), question(2)]);
    await test.answer(1);
    await test.settleLast(finishedElsewhere({ finished_at: COMPLETION.finished_at }));
    expect(test.log).toEqual(['read']);
    expect(test.run.getMemory().progress?.score).toBeUndefined();
    test.show(test.server.questions, { seed: COMPLETION });
    expect(test.run.getMemory().progress?.score).toMatchObject({ correct: 2 });
  });

  test('is taken over from a read, unless only this run’s own finish is missing', async () => {
    const begun = start([question(1), question(2)]);
    await begun.answer(1);
    await begun.settleLast();
    begun.show([question(1, 2), question(2, 2)], { seed: COMPLETION });
    expect(begun.state).toMatchObject({ seen: ['1', '2'], runKey: 1 });
    expect(begun.inputs.record.storeCompletion).toHaveBeenCalledWith(COMPLETION);

    const answered = start([question(1)]);
    await answered.answer(1);
    await answered.settleLast();
    answered.show([question(1, 2)], { seed: COMPLETION });
    expect(answered.state.runKey).toBe(0);
  });
});

describe('a record that is read again', () => {
  test('replaces what an assessment has shown only before the student does anything', async () => {
    const fresh = { openRead: 'settled' } as const;
    const untouched = start([question(1), question(2)], { reveal: 'onRecord' });
    untouched.show([question(1, 3), question(2)], fresh);
    expect(untouched.state).toMatchObject({ seen: ['1'], runKey: 1 });

    const touched = start([question(1), question(2), question(3)], { reveal: 'onRecord' });
    await touched.answer(1);
    await touched.settleLast();
    touched.show([question(1, 2), question(2, 3), question(3, 3)], fresh);
    // The second question is on the screen: its answer from elsewhere waits.
    expect(touched.state).toMatchObject({ seen: ['1', '3'], runKey: 0 });
  });

  test('starts the player afresh when a question is gone, as it counts by places', () => {
    const test = start([question(1, 2), question(2), question(3)]);
    test.show([question(1, 2), question(3)]);
    expect(test.state.runKey).toBe(1);
  });

  test('frees the way for a refused answer that turns out to be stored', async () => {
    const test = start([question(1), question(2)]);
    await test.answer(1);
    test.run.showQuestion('2');
    await test.settleLast(REFUSED);
    test.show([question(1, 2), question(2)]);
    await test.answer(2);
    await test.settleLast();
    test.run.finish();
    await settle();
    expect(test.log).toEqual(['complete']);
  });
});

test('who has left hears nothing more, but the lists are brought up to date', async () => {
  const test = start([question(1), question(2), question(3)]);
  await test.answer(1);
  await test.answer(2);
  test.run.leave();
  expect(test.log).toEqual([]);
  test.sent[0]?.settle(REFUSED);
  await settle();
  test.sent[1]?.settle(finishedElsewhere({ ...COMPLETION }));
  await settle();
  expect(alerts()).toEqual([]);
  expect(test.log.filter((entry) => entry === 'refresh')).toHaveLength(2);
});
