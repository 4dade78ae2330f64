import { syncCleverTapIdentity } from '@/services/clevertap/session';
import { appStorage } from '@/utils/storage';
import { buildCleverTapProfile } from '../clevertap/attributes';
import { newcomer, student } from '../studentProfile.fixture';
import { firebase, metaCustom, tiktok } from './adapters';
import { answerActionSelected, answerFeedbackGiven, signUpSucceeded } from './conversions';
import { flushFirebaseSignUp } from './heldFirebaseSignUp';
import { META_SIGN_UP_HOLD_MS, sendHeldMetaSignUp } from './heldMetaSignUp';
import { coerce } from './parameters';

const mockCrm = {
  onUserLogin: jest.fn(),
  profileSet: jest.fn(),
  setOptOut: jest.fn(),
  recordEvent: jest.fn(),
};
const mockMeta = { logEvent: jest.fn(), setUserData: jest.fn() };
const mockTikTok = { trackEvent: jest.fn() };
const mockFirebase = { logEvent: jest.fn(async () => {}) };
const mockLoadAnalytics = jest.fn((): typeof mockFirebase | null => mockFirebase);

jest.mock('@/platform/crm', () => ({ loadSdk: () => mockCrm }));
jest.mock('@/platform/marketingEvents', () => ({
  findMetaEvents: () => mockMeta,
  findTikTokEvents: () => mockTikTok,
}));
jest.mock('@/platform/productAnalytics', () => ({
  loadProductAnalytics: () => mockLoadAnalytics(),
}));

const namesSentTo = (send: jest.Mock) => send.mock.calls.map(([name]) => name);

const identify = (profile: typeof student) => {
  const identity = buildCleverTapProfile(profile);
  if (identity) syncCleverTapIdentity(identity);
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

it('passes on the first 25 plain parameters, long texts cut', () => {
  const numbered = Object.fromEntries(
    Array.from({ length: 30 }, (_, index) => [`p${index}`, index]),
  );
  const taken = coerce({
    none: null,
    nested: {},
    nan: Number.NaN,
    text: 'a'.repeat(150),
    ...numbered,
  });
  expect(Object.keys(taken)).toHaveLength(25);
  expect(taken).toMatchObject({ text: 'a'.repeat(100), p0: 0, p23: 23 });
});

it('keeps to the partners’ rules for event names', () => {
  for (const name of ['a'.repeat(41), '_hidden', 'a.b', 'a/b', 'Sign-up Consent Recorded']) {
    metaCustom(name);
  }
  for (const name of ['With blank', '1st', 'a'.repeat(41), 'Student_Logged_in']) firebase(name);
  expect(namesSentTo(mockMeta.logEvent)).toEqual(['Sign-up Consent Recorded']);
  expect(mockFirebase.logEvent).toHaveBeenCalledTimes(1);
});

it('never lets a partner’s failure reach its caller', () => {
  mockMeta.logEvent.mockImplementationOnce(() => {
    throw new Error('broken');
  });
  mockTikTok.trackEvent.mockImplementationOnce(() => {
    throw new Error('broken');
  });
  mockFirebase.logEvent.mockRejectedValueOnce(new Error('broken'));
  expect(() => {
    metaCustom('Any');
    tiktok('Any');
    firebase('Any');
  }).not.toThrow();
});

it('counts a sign-up once per partner, each at its own moment', () => {
  signUpSucceeded(42);
  signUpSucceeded('42');
  expect(namesSentTo(mockTikTok.trackEvent)).toEqual(['Registration']);
  expect(mockMeta.logEvent).not.toHaveBeenCalled();

  identify(newcomer);
  expect(mockCrm.recordEvent).not.toHaveBeenCalled();
  identify(student);
  identify(student);
  expect(namesSentTo(mockCrm.recordEvent)).toEqual(['Sign Up Form Submission Succeeded']);

  jest.advanceTimersByTime(META_SIGN_UP_HOLD_MS);
  sendHeldMetaSignUp('42');
  expect(namesSentTo(mockMeta.logEvent)).toEqual(['fb_mobile_complete_registration']);

  const profile = { user_id: '42', path_group: null };
  flushFirebaseSignUp(profile);
  flushFirebaseSignUp(profile);
  expect(mockFirebase.logEvent.mock.calls).toEqual([
    ['Sign_Up_Form_Submission_Succeeded', { platform: 'ANDROID', path_group: '' }],
  ]);
});

it('keeps a sign-up that no partner has taken yet', () => {
  signUpSucceeded('43');
  mockMeta.logEvent.mockImplementationOnce(() => {
    throw new Error('broken');
  });
  mockLoadAnalytics.mockReturnValueOnce(null);
  for (let launch = 0; launch < 3; launch += 1) {
    sendHeldMetaSignUp('43');
    flushFirebaseSignUp({ user_id: '43', path_group: null });
  }
  expect(mockMeta.logEvent).toHaveBeenCalledTimes(2);
  expect(mockFirebase.logEvent).toHaveBeenCalledTimes(1);
});

it('sends the Meta registration at once when it can’t be held', () => {
  const setItem = jest.spyOn(appStorage, 'setItem').mockImplementation(() => {
    throw new Error('full');
  });
  signUpSucceeded('44');
  setItem.mockRestore();
  sendHeldMetaSignUp('44');
  jest.advanceTimersByTime(META_SIGN_UP_HOLD_MS);
  expect(namesSentTo(mockMeta.logEvent)).toEqual(['fb_mobile_complete_registration']);
});

it.each([
  ['dislike', 'thumbs', true, { answer_feedback: '👎', source: 'Image' }],
  ['likedLabel', 'choice', false, { answer_feedback: '👍', source: 'Chat Detail' }],
  ['other', 'choice', false, { answer_feedback: 'other', source: 'Chat Detail' }],
] as const)('writes the rating %s of %s for the CRM', (value, source, photoQa, expected) => {
  identify(student);
  answerFeedbackGiven(value, source, photoQa);
  expect(mockCrm.recordEvent).toHaveBeenCalledWith('Student Answer Feedback Submitted', expected);
  expect(mockMeta.logEvent.mock.calls[0]?.[1]).toMatchObject({ photo_qa: String(photoQa) });
  expect(mockTikTok.trackEvent.mock.calls[0]?.[1]).toMatchObject({ photo_qa: photoQa });
});

it('adds the rating to an answer action only when one was given', () => {
  identify(student);
  answerActionSelected('moreLabel');
  answerActionSelected('moreLabel', 'dislikedLabel');
  expect(mockCrm.recordEvent.mock.calls.map(([, properties]) => properties)).toEqual([
    { action: 'moreLabel' },
    { action: 'moreLabel', answer_feedback: '👎' },
  ]);
});
