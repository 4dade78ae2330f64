import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ChatActions, ChatActionsContext } from '@/components/thread/chatContext';
import { ChoicePromptSurface, toChoicePromptPayload } from './index';

const option = (label: string, fields = {}) => ({ label, label_key: `key.${label}`, ...fields });
const level = {
  question: 'Which level?',
  skippable: true,
  allow_custom: true,
  options: [option('Easy'), option('Hard')],
};
const subject = (fields = {}) => ({
  root: {
    question: 'Which subject?',
    options: [option('Algebra', { follow_up: level }), option('Physics')],
    ...fields,
  },
});

const commitChoices = jest.fn();
const surface = (params: unknown) => {
  const payload = toChoicePromptPayload(params);
  return (
    <ChatActionsContext value={{ commitChoices } as Partial<ChatActions> as ChatActions}>
      {payload ? <ChoicePromptSurface payload={payload} /> : null}
    </ChatActionsContext>
  );
};

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const committed = () =>
  commitChoices.mock.calls.map(([answers, steps]) => [
    answers.map(({ selected, custom, skipped }: Record<string, unknown>) =>
      skipped ? 'skipped' : [...(selected as string[]), ...(custom ? [custom] : [])],
    ),
    steps.map((step: { question: string }) => step.question),
  ]);

beforeEach(() => {
  jest.useFakeTimers();
  commitChoices.mockClear();
});

test('the first tap answers, and an option without a second question ends the prompt', () => {
  render(surface(subject()));
  screen.getByText('1/2');
  press('Physics');
  press('Algebra');
  wait(219);
  expect(committed()).toEqual([]);
  wait(1000);
  expect(committed()).toEqual([[[['key.Physics']], ['Which subject?']]]);
});

test('a student goes back, keeps the answer and skips the second question', () => {
  render(surface(subject()));
  press('Algebra');
  wait(300);
  screen.getByText('Which level?');
  fireEvent.changeText(screen.getByLabelText('Type your own answer'), ' My own ');
  press('Back');
  expect(screen.getByRole('button', { name: 'Algebra' })).toBeSelected();
  wait(600);
  press('Algebra');
  wait(300);
  expect(screen.getByLabelText('Type your own answer').props.value).toBe('');
  press('Skip');
  expect(committed()).toEqual([
    [
      [['key.Algebra'], 'skipped'],
      ['Which subject?', 'Which level?'],
    ],
  ]);
});

test('several picks and own text make one answer, in the order of picking', () => {
  const { root } = subject({ multi_select: true, allow_custom: true });
  const options = root.options.map((each) => ({ ...each, follow_up: undefined }));
  render(surface({ root: { ...root, options } }));
  const pick = (name: string) => fireEvent.press(screen.getByRole('checkbox', { name }));
  expect(screen.getByRole('button', { name: 'Send' })).toBeDisabled();
  pick('Physics');
  pick('Algebra');
  fireEvent.changeText(screen.getByLabelText('Type your own answer'), ' Chess ');
  press('Send');
  expect(committed()).toEqual([[[['key.Physics', 'key.Algebra', 'Chess']], ['Which subject?']]]);
});

test('a question that nobody could answer is not asked', () => {
  const unanswerable = { question: 'Why?', options: [] };
  const { rerender } = render(surface({ root: { ...unanswerable, allow_custom: true } }));
  screen.getByText('Why?');
  const options = [option('Algebra', { follow_up: unanswerable })];
  rerender(surface({ root: { question: 'Which subject?', options } }));
  press('Algebra');
  wait(300);
  expect(committed()).toEqual([[[['key.Algebra']], ['Which subject?']]]);
  rerender(surface({ root: unanswerable }));
  expect(screen.toJSON()).toBeNull();
});

test('another prompt starts afresh, and one that is taken away answers nothing', () => {
  const { rerender } = render(surface(subject()));
  press('Algebra');
  wait(300);
  rerender(surface({ root: { ...level, question: 'How much time?' } }));
  screen.getByText('How much time?');
  press('Easy');
  rerender(surface({ root: 'odd' }));
  wait(1000);
  expect(screen.toJSON()).toBeNull();
  expect(committed()).toEqual([]);
});
