import { act, renderHook } from '@testing-library/react-native';
import type { LayoutChangeEvent } from 'react-native';
import { useReportToastBottomChrome, useToastBottomChrome } from './toastChromeStore';

const box = (height: number) => ({ nativeEvent: { layout: { height } } }) as LayoutChangeEvent;

test('the newest chat counts, and leaving it gives the one beneath its place back', () => {
  const chrome = renderHook(useToastBottomChrome);
  const first = renderHook(useReportToastBottomChrome);
  act(() => {
    first.result.current.onLayout(box(90));
    first.result.current.onAboveLayout(box(40));
  });
  expect(chrome.result.current).toBe(130);

  const second = renderHook(useReportToastBottomChrome);
  act(() => {
    second.result.current.onLayout(box(90));
    second.result.current.onOverlayLayout(box(240));
    first.result.current.onLayout(box(100));
  });
  expect(chrome.result.current).toBe(240);

  second.unmount();
  expect(chrome.result.current).toBe(140);
  first.unmount();
  expect(chrome.result.current).toBe(0);
});
