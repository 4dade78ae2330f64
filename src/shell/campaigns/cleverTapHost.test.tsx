import { act, render } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { useNavigationLockStore } from '@/data/app/navigationLockStore';
import { useChatStore } from '@/data/conversations/chatStore';
import { usePushIntentStore } from '@/services/links/pushIntentStore';
import { useCampaignRouting } from './useCampaignRouting';
import { useInAppSuppression } from './useInAppSuppression';

const mockSdk = {
  CleverTapInAppNotificationButtonTapped: 'tapped',
  suspendInAppNotifications: jest.fn(),
  resumeInAppNotifications: jest.fn(),
  addListener: jest.fn(),
  removeListener: jest.fn(),
};
const mockOpenScreen = jest.fn();
let mockSegments: string[] = [];

jest.mock('@/platform/crm', () => ({ loadSdk: () => mockSdk }));
jest.mock('expo-router', () => ({ useSegments: () => mockSegments }));
jest.mock('@/shell/links/openScreen', () => ({
  openScreen: (...call: unknown[]) => mockOpenScreen(...call),
}));

function Host() {
  useInAppSuppression();
  return null;
}

function Routing() {
  useCampaignRouting();
  return null;
}

function returnToForeground() {
  for (const phase of ['background', 'foreground']) {
    DeviceEventEmitter.emit('vyoAppLifecycle', phase);
  }
}

it('holds campaigns back while a question is photographed or a tutor is there', async () => {
  const { suspendInAppNotifications: suspend, resumeInAppNotifications: resume } = mockSdk;
  const host = render(<Host />);
  expect(resume).toHaveBeenCalledTimes(1);

  mockSegments = ['(app)', 'qa', 'camera'];
  host.rerender(<Host />);
  const setSubtype = (subtype: string) =>
    act(() =>
      useChatStore.setState({
        conversationComponents: new Map([['c1', { type: 'message_composer', subtype }]]),
      }),
    );
  setSubtype('live_session_composer');
  mockSegments = ['(app)', '(tabs)', 'inbox'];
  host.rerender(<Host />);
  expect([suspend, resume].map((call) => call.mock.calls.length)).toEqual([1, 1]);

  resume.mockImplementationOnce(() => {
    throw new Error('busy');
  });
  setSubtype('default_composer');
  setSubtype('followup_controller');
  expect(suspend).toHaveBeenCalledTimes(1);
  setSubtype('default_composer');
  expect(resume).toHaveBeenCalledTimes(3);
});

it('opens what a button names once, and listens again when it could not before', () => {
  const now = jest.spyOn(Date, 'now').mockReturnValue(10_000);
  mockSdk.addListener.mockImplementationOnce(() => {
    throw new Error('not ready');
  });
  const host = render(<Routing />);
  act(returnToForeground);
  act(returnToForeground);
  expect(mockSdk.addListener).toHaveBeenCalledTimes(2);

  const [, tap] = mockSdk.addListener.mock.lastCall ?? [];
  tap({ p_id: 'ch_detail', s_id: '9' });
  now.mockReturnValue(10_699);
  tap({ p_id: 'inbox' });
  now.mockReturnValue(10_700);
  tap('no payload');
  expect(mockOpenScreen.mock.calls.map(([{ pathname }]) => pathname)).toEqual([
    '/conversation/[id]',
    '/',
  ]);

  const { acquire, release } = useNavigationLockStore.getState();
  acquire();
  now.mockReturnValue(12_000);
  tap({ p_id: 'inbox' });
  release();
  expect(mockOpenScreen).toHaveBeenCalledTimes(2);
  expect(usePushIntentStore.getState().consume()).toEqual({ pathname: '/inbox' });
  now.mockRestore();
  host.unmount();
  expect(mockSdk.removeListener).toHaveBeenCalledTimes(1);
});
