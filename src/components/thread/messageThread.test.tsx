import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { ErrorToast } from '@/components/ui/Toast';
import { TestIDs } from '@/components/ui/testIds';
import { testMessage } from './message.fixture';
import { MessageThread, type MessageThreadProps } from './messageThread';
import { ThreadScreen } from './threadScreen';

jest.mock('expo-router', () => ({ router: { push: jest.fn() } }));
jest.mock('@/components/ui/Toast', () => ({ ErrorToast: jest.fn() }));
jest.mock('@/platform/imageCache', () => ({ cacheImage: async () => {} }));

const { nativeTimeline } = TestIDs.chat;

const thread = (props: Partial<MessageThreadProps>) => (
  <ThreadScreen>
    <ThreadScreen.Body>
      <MessageThread messages={[]} conversationUuid="c" onRetry={() => {}} {...props} />
    </ThreadScreen.Body>
  </ThreadScreen>
);

it('shows that a conversation loads until it has shown messages once', async () => {
  const view = render(thread({ isMessagesLoading: true }));
  screen.getByTestId(nativeTimeline.loading);
  view.rerender(thread({ messages: [testMessage()] }));
  expect(screen.queryByTestId(nativeTimeline.loading)).toBeNull();
  screen.getByText('Türev nedir?');
  view.rerender(thread({ isMessagesLoading: true }));
  expect(screen.queryByTestId(nativeTimeline.loading)).toBeNull();
  await act(async () => {});
});

it('opens a document when its upload has ended', async () => {
  const file = (url: string) =>
    testMessage({ attachments: [{ url, name: 'Ödev.pdf', mediaType: 'application/pdf' }] });
  const view = render(thread({ messages: [file('file:///cache/Ödev.pdf')] }));
  fireEvent.press(screen.getByText('Ödev.pdf'));
  expect(ErrorToast).toHaveBeenCalledWith(expect.stringContaining('still being prepared'));
  expect(router.push).not.toHaveBeenCalled();

  view.rerender(thread({ messages: [{ ...file('https://cdn.example.org/a.pdf?s=1'), id: 'n' }] }));
  fireEvent.press(screen.getByText('Ödev.pdf'));
  expect(router.push).toHaveBeenCalledWith({
    pathname: '/document',
    params: { url: 'https%3A%2F%2Fcdn.example.org%2Fa.pdf%3Fs%3D1', title: 'Ödev.pdf' },
  });
  await act(async () => {});
});
