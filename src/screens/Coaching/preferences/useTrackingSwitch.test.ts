import { reduceTrackingSwitch, type TrackingIntent } from './useTrackingSwitch';

test.each<[string, Parameters<typeof reduceTrackingSwitch>, TrackingIntent | undefined]>([
  ['what is asked for shows', [null, 'requestOff', { saved: 'on', saving: false }], 'off'],
  ['nothing to change', [null, 'requestOn', { saved: 'on', saving: false }], undefined],
  ['one question at a time', ['off', 'requestOn', { saved: 'off', saving: false }], undefined],
  ['not while saving', [null, 'requestOn', { saved: 'off', saving: true }], undefined],
  ['back from the question', ['on', 'backOut', { saved: 'off', saving: false }], null],
  ['back while it is being saved', ['on', 'backOut', { saved: 'off', saving: true }], undefined],
  ['saved', ['off', 'saveSettled', { saved: 'off', saving: true }], null],
])('%s', (_, args, intent) => {
  expect(reduceTrackingSwitch(...args)).toBe(intent);
});
