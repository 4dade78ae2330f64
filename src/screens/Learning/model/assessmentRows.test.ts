import { isTestOpen, resolveGateIndex } from '@/data/learning/assessmentOrder';
import type { ModuleAssessment } from '@/data/learning/learningService';
import { translateIn } from '@/localization';
import { orderNotice, resolveRowState } from './assessmentRows';

const completed = { state: 'completed' };
const fresh = { state: 'not_started' };
const begun = { state: 'in_progress' };
const unnamed = { answered_count: 3 };

test.each([
  ['the first that is not completed is open', [completed, fresh, fresh], 1, [true, true, false]],
  ['when all are completed, all can be opened again', [completed, completed], 1, [true, true]],
  ['a later one may have been completed', [fresh, completed, fresh], 0, [true, true, false]],
  ['one begun out of order is shut', [fresh, begun], 0, [true, false]],
  ['answers tell a state that the server left out', [unnamed, fresh], 0, [true, false]],
])('%s', (_, states, gate, open) => {
  const list = states.map(
    (state, id) => ({ id, name: `Test ${id}`, finished_at: null, ...state }) as ModuleAssessment,
  );
  expect(resolveGateIndex(list)).toBe(gate);
  expect(list.map(({ id }) => isTestOpen(list, id))).toEqual(open);
  expect(list.map((_, index) => resolveRowState(list, index) !== 'not_yet_open')).toEqual(open);
  expect(orderNotice(list, translateIn('en_us'))?.description).toContain(`Test ${gate}`);
});

test('without tests nothing is open and there is nothing to say', () => {
  expect(resolveGateIndex([])).toBe(-1);
  expect(isTestOpen([], 1)).toBe(false);
  expect(orderNotice([], translateIn('en_us'))).toBeUndefined();
});
