/** @jest-environment jsdom */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Modal } from './index.web';

jest.mock('react-native', () => {
  const { Modal, StyleSheet, View } = jest.requireActual('react-native-web');
  return { __proto__: jest.requireActual('react-native'), Modal, StyleSheet, View };
});

const seenByTheSheet = jest.fn();
const send = (event: Event) =>
  act(async () => void (document.body.lastElementChild ?? document.body).dispatchEvent(event));

test('a press and Escape reach the modal, not the sheet beneath it', async () => {
  document.body.style.pointerEvents = 'none';
  for (const type of ['keydown', 'pointerdown']) document.addEventListener(type, seenByTheSheet);
  const onRequestClose = jest.fn();
  const root = createRoot(document.createElement('div'));
  await act(async () => root.render(<Modal onRequestClose={onRequestClose}>{null}</Modal>));
  const layer = document.body.lastElementChild as HTMLElement;
  expect(layer.style.pointerEvents).toBe('auto');

  await send(new Event('pointerdown', { bubbles: true }));
  for (const type of ['keydown', 'keyup']) {
    await send(new KeyboardEvent(type, { key: 'Escape', bubbles: true, cancelable: true }));
  }
  expect(onRequestClose).toHaveBeenCalledTimes(1);
  expect(seenByTheSheet).not.toHaveBeenCalled();

  await act(async () => root.render(<Modal visible={false} onRequestClose={onRequestClose} />));
  await send(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true }));
  expect(seenByTheSheet).toHaveBeenCalledTimes(1);
});
