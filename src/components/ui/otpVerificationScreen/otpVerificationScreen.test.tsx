import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { formatCountdown, secondsUntilResend } from './countdown';
import { OTPVerificationScreen, type OTPVerificationScreenProps } from './otpVerificationScreen';

jest.mock('expo-router', () => ({ Stack: { Screen: () => null } }));
jest.mock('@/components/navigation/nativeHeader', () => ({ useNativeHeaderOptions: () => ({}) }));
jest.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: () => ({ bottom: 0 }) }));

const NOW = Date.UTC(2026, 0, 1);
const onComplete = jest.fn();
const onResend = jest.fn();
beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

interface Host extends Partial<OTPVerificationScreenProps> {
  waitMs?: number;
}

const both = (text: string) => ({ phone: text, email: text });
const host = ({ waitMs = 0, ...props }: Host = {}) => (
  <OTPVerificationScreen
    data={{ channel: 'phone', destination: '+90 501 234 56 78', resendAvailableAt: NOW + waitMs }}
    status="idle"
    labels={{
      title: both('Verify'),
      description: both('We sent a code.'),
      didntReceive: 'No code?',
      resendTimer: (time) => `Wait ${time}`,
      resendLink: 'Resend',
    }}
    a11yLabels={{
      code: { input: String, slot: (position) => `${position}`, slotHint: '', invalid: 'Wrong' },
    }}
    testIDs={{ otpInput: 'code', resendLink: 'resend' }}
    codeLength={4}
    onComplete={onComplete}
    onResend={onResend}
    {...props}
  />
);

const enter = (code: string) => fireEvent.changeText(screen.getByTestId('code'), code);
const code = () => screen.getByTestId('code').props.value;
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

test('an error stands until the next edit and returns with the next verdict', () => {
  const error = 'Wrong code.';
  render(host());
  enter('1234');
  expect(onComplete).toHaveBeenCalledWith('1234');
  screen.rerender(host({ status: 'verifying' }));
  screen.rerender(host({ error }));
  expect(screen.getByText(error)).toBeVisible();
  enter('123');
  expect(screen.queryByText(error)).toBeNull();
  screen.rerender(host({ status: 'verifying', error }));
  expect(screen.queryByText(error)).toBeNull();
  screen.rerender(host({ error }));
  expect(screen.getByText(error)).toBeVisible();
});

test('a new code clears the old one and its error', () => {
  render(host());
  enter('1234');
  screen.rerender(host({ error: 'Wrong code.' }));
  screen.rerender(host({ error: 'Wrong code.', waitMs: 60_000 }));
  expect(code()).toBe('');
  expect(screen.queryByText('Wrong code.')).toBeNull();
  expect(screen.getByText(/Wait 01:00/)).toBeVisible();
});

test('a code that is completed while the host is busy goes nowhere', () => {
  render(host({ status: 'resending' }));
  act(() => screen.getByTestId('code').props.onChangeText('1234'));
  expect(onComplete).not.toHaveBeenCalled();
});

test('a new code can be asked for once the time is over', () => {
  render(host({ waitMs: 2400 }));
  const press = () => fireEvent.press(screen.getByTestId('resend'));
  press();
  expect(screen.getByText(/Wait 00:03/)).toBeVisible();
  pass(400);
  expect(screen.getByText(/Wait 00:02/)).toBeVisible();
  pass(2000);
  expect(screen.queryByText(/Wait/)).toBeNull();
  expect(onResend).not.toHaveBeenCalled();
  press();
  expect(onResend).toHaveBeenCalledTimes(1);
  screen.rerender(host({ waitMs: 2400, status: 'verifying' }));
  press();
  expect(onResend).toHaveBeenCalledTimes(1);
});

test.each([
  [65_400, '01:06'],
  [0, '00:00'],
  [-5000, '00:00'],
  [Number.NaN, '00:00'],
  [6_000_000, '100:00'],
])('a deadline %d ms ahead shows %s', (ms, shown) => {
  expect(formatCountdown(secondsUntilResend(NOW + ms, NOW))).toBe(shown);
});
