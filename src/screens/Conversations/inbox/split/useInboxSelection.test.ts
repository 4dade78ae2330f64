import { type InboxSelection, selectionReducer } from './useInboxSelection';

const listed: InboxSelection = { id: 'a', isNew: false, focusComposer: false };
const begun: InboxSelection = { id: 'a', isNew: true, focusComposer: true };

test.each([
  ['a new chat that the server has now is a conversation', begun, 'created', 'a', listed],
  ['a new chat that was left before the server had it stays left', begun, 'created', 'b', begun],
  ['a new chat can be picked from the list', begun, 'select', 'a', listed],
  ['another conversation that is deleted changes nothing', listed, 'clearIfSelected', 'b', listed],
] as const)('%s', (_, before, type, id, after) => {
  expect(selectionReducer(before, { type, id })).toEqual(after);
});

test('a new chat takes the place of a deleted conversation, and leaves the keyboard away', () => {
  const next = selectionReducer(listed, { type: 'clearIfSelected', id: 'a' });
  expect(next).toMatchObject({ isNew: true, focusComposer: false });
  expect(next.id).not.toBe('a');
});
