import { derivePrRibbonState } from './prRibbonState';

const nothing = {
  manifestChannel: null,
  requestChannel: 'staging',
  isUpdatePending: false,
  headUpdateId: null,
  runningUpdateId: 'one',
  isProductionBinary: false,
  hiddenByUser: false,
};
const preview = { manifestChannel: 'pr-12', headUpdateId: 'two' };

test.each([
  [{}, { kind: 'hidden' }],
  [preview, { kind: 'preview', channel: 'pr-12', updateAvailable: true }],
  [
    { ...preview, headUpdateId: 'one' },
    { kind: 'preview', updateAvailable: false },
  ],
  [
    { ...preview, headUpdateId: null },
    { kind: 'preview', updateAvailable: false },
  ],
  [{ isUpdatePending: true }, { kind: 'update-ready' }],
  [{ isUpdatePending: true, requestChannel: 'production' }, { kind: 'hidden' }],
  [{ isUpdatePending: true, hiddenByUser: true }, { kind: 'hidden' }],
  [{ ...preview, isUpdatePending: true, isProductionBinary: true }, { kind: 'hidden' }],
])('with %j the ribbon is %j', (input, state) => {
  expect(derivePrRibbonState({ ...nothing, ...input })).toMatchObject(state);
});
