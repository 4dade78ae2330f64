import { act, render } from '@testing-library/react-native';
import { useChatStore } from '@/screens/Chat/chatStore';
import { openCampaignTap } from './useCampaignRouting';
import { useInAppSuppression } from './useInAppSuppression';

const mockSdk = { suspendInAppNotifications: jest.fn(), resumeInAppNotifications: jest.fn() };
let mockSegments: string[] = [];

jest.mock('@/platform/crm', () => ({ loadSdk: () => mockSdk }));
jest.mock('expo-router', () => ({ useSegments: () => mockSegments, useRouter: jest.fn() }));

function Host() {
  useInAppSuppression();
  return null;
}

it('holds campaigns back while a question is photographed or a tutor is there', async () => {
  const { suspendInAppNotifications: suspend, resumeInAppNotifications: resume } = mockSdk;
  const host = render(<Host />);
  expect(resume).toHaveBeenCalledTimes(1);

  mockSegments = ['(app)', 'qa', 'camera'];
  host.rerender(<Host />);
  const setSubtype = (subtype: string) =>
    act(() => useChatStore.setState({ conversationComponents: { c1: { subtype } } }));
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

it('opens what a campaign’s button names once, or home', () => {
  const now = jest.spyOn(Date, 'now').mockReturnValue(10_000);
  const push = jest.fn();
  const tap = (payload: unknown) => openCampaignTap({ push }, payload);
  tap({ p_id: 'ch_detail', s_id: '9' });
  now.mockReturnValue(10_500);
  tap({ p_id: 'inbox' });
  now.mockReturnValue(10_700);
  push.mockImplementationOnce(() => {
    throw new Error('no such route');
  });
  tap({ p_id: 'qa_camera' });
  now.mockReturnValue(20_000);
  push.mockImplementationOnce(() => {
    throw new Error('no such route');
  });
  tap('no payload');
  expect(push.mock.calls.map(([target]) => target.pathname)).toEqual([
    '/conversation/[id]',
    '/qa/camera',
    '/',
    '/',
  ]);
  now.mockRestore();
});
