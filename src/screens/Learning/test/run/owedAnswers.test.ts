import {
  answerArrived,
  answerRefused,
  answerSent,
  answerStored,
  answerUnconfirmed,
} from './owedAnswers';
import { EMPTY_MEMORY } from './runMemory';

test('of two answers to one question, the later fate holds', () => {
  const stored = { question_id: 1, selected_choice: 2, is_correct: true, progress: 50 };
  const sent = answerSent(answerSent(EMPTY_MEMORY, '1'), '1');
  const first = answerRefused(answerUnconfirmed(answerArrived(sent, '1'), '1'), '1', 4);
  expect(first).toMatchObject({ sending: ['1'], refused: new Map([['1', 4]]) });
  const second = answerStored(answerArrived(first, '1'), '1', { ...stored, correct_choice: 2 });
  expect(second).toMatchObject({ sending: [], refused: new Map(), unconfirmed: new Set() });
});
