import { act, render } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { queryClient } from '@/api/queryClient';
import { useAuthStore } from '@/api/session/authStore';
import type { StudentProfile } from '@/services/studentProfile';
import { appStorage } from '@/utils/storage';
import { student } from '../studentProfile.fixture';
import { AnalyticsHost } from './analyticsHost';
import { reportIdentify, reportTrack } from './report';

const mockProfile: { data: StudentProfile | undefined } = { data: undefined };
const mockUser = { data: undefined, isError: false, isFetched: false };
const mockMeta = { logEvent: jest.fn(), setUserData: jest.fn(), clearUserData: jest.fn() };

jest.mock('@/data/account/useStudentProfile', () => ({ useStudentProfile: () => mockProfile }));
jest.mock('@/data/account/useUser', () => ({ useUser: () => mockUser }));
jest.mock('@/data/account/userService', () => ({
  studentProfileQuery: { queryKey: ['s'], queryFn: async () => null },
}));
jest.mock('@/platform/marketingEvents', () => ({
  findMetaEvents: () => mockMeta,
  findTikTokEvents: () => null,
  findInstallAttribution: () => null,
}));
jest.mock('@/platform/idle', () => ({
  requestIdle: (work: () => void) => {
    work();
    return () => {};
  },
}));
jest.mock('./report', () => ({ reportTrack: jest.fn(), reportIdentify: jest.fn() }));

const signIn = (data: StudentProfile) => {
  mockProfile.data = data;
  useAuthStore.setState({ isAuthenticated: true, studentUserId: null });
};
const signOut = () => {
  mockProfile.data = undefined;
  useAuthStore.setState({ isAuthenticated: false, studentUserId: null });
};
afterAll(() => queryClient.clear());

const launches = () =>
  jest.mocked(reportTrack).mock.calls.filter(([name]) => name === 'Student App Launched').length;

it('follows the app and its student', async () => {
  appStorage.setItem('meta-sign-up-pending:42', '1');
  const host = render(<AnalyticsHost />);
  await act(async () => {});
  expect(launches()).toBe(1);

  // A second look at the same student says nothing new; another grade does.
  await act(async () => signIn(student));
  expect(useAuthStore.getState().studentUserId).toBe('42');
  mockProfile.data = { ...student };
  host.rerender(<AnalyticsHost />);
  expect(reportIdentify).toHaveBeenCalledTimes(1);
  mockProfile.data = { ...student, grade: '12' };
  host.rerender(<AnalyticsHost />);
  expect(reportIdentify).toHaveBeenLastCalledWith(expect.objectContaining({ grade: '12' }));

  // The registration of an interrupted sign-up waits for what Meta may know about the student.
  expect(mockMeta.setUserData).toHaveBeenCalled();
  expect(mockMeta.logEvent).not.toHaveBeenCalled();
  mockUser.isFetched = true;
  host.rerender(<AnalyticsHost />);
  await act(async () => {});
  expect(mockMeta.logEvent.mock.calls.map(([name]) => name)).toEqual([
    'fb_mobile_complete_registration',
  ]);

  const before = appStorage.getItem('analytics-anonymous-id');
  await act(async () => signOut());
  expect(reportIdentify).toHaveBeenLastCalledWith({}, { anonymous: true });
  expect(appStorage.getItem('analytics-anonymous-id')).not.toBe(before);
  expect(mockMeta.clearUserData).toHaveBeenCalledTimes(1);

  jest.mocked(reportIdentify).mockClear();
  await act(async () => signIn({ ...student, grade: '12' }));
  expect(reportIdentify).toHaveBeenCalledTimes(1);

  await act(async () => {
    DeviceEventEmitter.emit('vyoAppLifecycle', 'background');
    DeviceEventEmitter.emit('vyoAppLifecycle', 'foreground');
  });
  expect(launches()).toBe(2);
  host.unmount();
});
