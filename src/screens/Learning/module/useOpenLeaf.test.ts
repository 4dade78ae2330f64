import { act, renderHook } from '@testing-library/react-native';
import { useTwoPageSplit } from '@/components/navigation/twoPage';
import { useOpenLeaf } from './useOpenLeaf';

const mockPush = jest.fn();
jest.mock('expo-router', () => ({
  useRouter: () => ({ push: mockPush }),
  useNavigation: () => ({ isFocused: () => true }),
}));
jest.mock('@/components/navigation/twoPage', () => ({
  ...jest.requireActual('@/components/navigation/twoPage/paneSelection'),
  ...jest.requireActual('@/components/navigation/twoPage/useOnFold'),
  useTwoPageSplit: jest.fn(),
}));

test('what is open beside the module goes on over it when the window folds', () => {
  const setSplit = (isSplit: boolean) => jest.mocked(useTwoPageSplit).mockReturnValue(isSplit);
  setSplit(true);
  const { result, rerender } = renderHook(useOpenLeaf, {
    initialProps: { pathId: 1, courseId: 2, moduleId: 3 },
  });
  act(() => result.current.openLeaf({ kind: 'assessment', id: '44' }));
  expect(result.current.pane.get()).toEqual({ kind: 'assessment', id: '44' });
  expect(mockPush).not.toHaveBeenCalled();

  setSplit(false);
  rerender({ pathId: 1, courseId: 2, moduleId: 3 });
  expect(result.current.pane.get()).toBeUndefined();
  expect(mockPush.mock.calls).toEqual([
    [
      {
        pathname: '/learning/[pathId]/[courseId]/[moduleId]/assessment/[testId]',
        params: { pathId: '1', courseId: '2', moduleId: '3', testId: '44', origin: 'module' },
      },
    ],
  ]);
});
