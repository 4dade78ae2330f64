import { act, renderHook } from '@testing-library/react-native';
import { useIsFocused } from 'expo-router';
import type { LayoutChangeEvent } from 'react-native';
import { useReportToastBottomChrome, useToastBottomChrome } from './toastChromeStore';

jest.mock('expo-router', () => ({ useIsFocused: jest.fn() }));

const box = (height: number) => ({ nativeEvent: { layout: { height } } }) as LayoutChangeEvent;

test('a chat counts with the highest of its boxes, and only while it is in front', () => {
  const beInFront = (isInFront: boolean) => jest.mocked(useIsFocused).mockReturnValue(isInFront);
  beInFront(true);
  const chrome = renderHook(useToastBottomChrome);
  const chat = renderHook(() => useReportToastBottomChrome(10));
  act(() => {
    chat.result.current.onLayout(box(80));
    chat.result.current.onAboveLayout(box(40));
  });
  expect(chrome.result.current).toBe(130);
  act(() => chat.result.current.onOverlayLayout(box(240)));
  expect(chrome.result.current).toBe(250);

  beInFront(false);
  chat.rerender({});
  expect(chrome.result.current).toBe(0);
  beInFront(true);
  chat.rerender({});
  expect(chrome.result.current).toBe(250);
  chat.unmount();
  expect(chrome.result.current).toBe(0);
});
