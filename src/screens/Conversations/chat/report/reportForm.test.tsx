import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ReportForm } from './reportForm';

jest.mock('@/utils/react/useFocusWithTransition');

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a report needs a reason, and takes any', () => {
  const onClose = jest.fn();
  render(<ReportForm conversation={{ id: 'c', title: 'Türev' }} onClose={onClose} />);
  const error = () => screen.queryByText('Please describe the issue.');
  const write = (text: string) => fireEvent.changeText(screen.getByLabelText('Reason'), text);
  const submit = () => {
    // A second press right after another counts as a slip.
    act(() => jest.advanceTimersByTime(500));
    fireEvent.press(screen.getByRole('button', { name: 'Submit report' }));
  };

  write('   ');
  expect(error()).toBeNull();
  submit();
  expect(error()).not.toBeNull();
  screen.getByText('0/500');

  write(' x ');
  write('');
  expect(error()).toBeNull();
  expect(onClose).not.toHaveBeenCalled();

  write(' wrong ');
  screen.getByText('5/500');
  submit();
  expect(onClose).toHaveBeenCalledTimes(1);
});
