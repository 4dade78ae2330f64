import { fireEvent, render, screen } from '@testing-library/react-native';
import { OTPInput, type OTPInputProps } from './otpInput';

jest.mock('./useStickyFocus', () => ({
  useStickyFocus: () => ({ requestKeyboard: () => {}, noteFocus: () => {}, noteBlur: () => {} }),
}));

const onChange = jest.fn();
const onComplete = jest.fn();
beforeEach(() => jest.clearAllMocks());

const otp = (props: Partial<OTPInputProps> = {}) => (
  <OTPInput
    length={6}
    value=""
    onChange={onChange}
    onComplete={onComplete}
    testID="otp"
    {...props}
  />
);
const field = () => screen.getByTestId('otp.input', { includeHiddenElements: true });

test.each([
  ['a code pasted with a space keeps all its digits', '', '123 456', '123456', true],
  ['a digit deleted from a full code', '123456', '12345', '12345', false],
  ['another code in place of a full one', '123456', '654321', '654321', true],
  ['a seventh digit is not heard', '123456', '1234567', null, false],
])('%s', (_, value, text, code, isComplete) => {
  render(otp({ value }));
  expect(field().props.maxLength).toBeUndefined();
  fireEvent.changeText(field(), text);
  expect(onChange.mock.calls).toEqual(code === null ? [] : [[code]]);
  expect(onComplete.mock.calls).toEqual(isComplete ? [[code]] : []);
});

test('the row reads digit by digit and begins its hint with the error', () => {
  render(otp({ value: '123', error: 'Wrong code.' }));
  const row = screen.getByTestId('otp');
  expect(row).toHaveAccessibilityValue({ text: '1 2 3' });
  expect(row.props.accessibilityHint).toMatch(/^Wrong code\. ./);
});
