import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { RatingSheet } from './ratingSheet';

const data = { id: '7', title: 'Türev dersi' };
const labels = {
  placeholder: 'Yorum',
  submit: 'Gönder',
  dismiss: 'Vazgeç',
  ratingWords: ['Çok kötü', 'Kötü', 'İdare eder', 'İyi', 'Harika'],
};

/** A server that answers when the test says so. */
function renderSheet() {
  const answers: { resolve: () => void; reject: (error: Error) => void }[] = [];
  const onSubmit = jest.fn(
    () => new Promise<void>((resolve, reject) => answers.push({ resolve, reject })),
  );
  const onDismiss = jest.fn();
  const onLockedChange = jest.fn();
  render(
    <RatingSheet
      data={data}
      labels={labels}
      a11yLabels={{ close: 'Kapat' }}
      nativeHeader={false}
      onSubmit={onSubmit}
      onDismiss={onDismiss}
      onLockedChange={onLockedChange}
    />,
  );
  return { answers, onSubmit, onDismiss, onLockedChange };
}

const submit = () => screen.getByRole('button', { name: 'Gönder' });
const star = (name: string) => screen.getByRole('radio', { name });
const comment = () => screen.getByPlaceholderText('Yorum');

test('a failed rating is kept, and can be sent again', async () => {
  const { answers, onSubmit, onDismiss, onLockedChange } = renderSheet();
  fireEvent.changeText(comment(), 'a'.repeat(1005));
  expect(screen.getByText('1000/1000')).toBeTruthy();
  expect(submit()).toBeDisabled();

  fireEvent.press(star('4'));
  fireEvent.press(submit());
  expect(onSubmit).toHaveBeenCalledWith(data, { rating: 4, comment: 'a'.repeat(1000) });
  expect(onLockedChange).toHaveBeenLastCalledWith(true);
  expect(submit()).toBeDisabled();
  expect(star('2')).toBeDisabled();
  expect(screen.queryByRole('button', { name: 'Kapat' })).toBeNull();

  await act(async () => answers[0]?.reject(new Error('500')));
  expect(onDismiss).not.toHaveBeenCalled();
  expect(star('4')).toBeChecked();
  expect(comment().props.value).toHaveLength(1000);
  expect(submit()).toBeEnabled();
});

test('a saved rating closes the sheet', async () => {
  const { answers, onDismiss, onLockedChange } = renderSheet();
  fireEvent.press(star('5'));
  fireEvent.press(submit());
  await act(async () => answers[0]?.resolve());
  expect(onDismiss).toHaveBeenCalledTimes(1);
  expect(onLockedChange).toHaveBeenLastCalledWith(false);
});
