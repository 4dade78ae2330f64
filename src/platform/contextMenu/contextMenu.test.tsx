import { fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Text } from 'react-native';
import { ContextMenuArea } from '.';

it("hears a keyboard's menu key once, and only while the focus is in it", () => {
  const asked: string[] = [];
  const area = (name: string) => (
    <ContextMenuArea onContextMenu={() => asked.push(name)}>
      <Text>{name}</Text>
    </ContextMenuArea>
  );
  render(
    <>
      {area('Ali')}
      {area('Ece')}
    </>,
  );
  const pressKey = (eventType: string) => {
    for (const eventKeyAction of [0, 0, 1]) {
      DeviceEventEmitter.emit('onHWKeyEvent', { eventType, eventKeyAction });
    }
  };
  pressKey('menu');
  fireEvent(screen.getByText('Ali'), 'focus');
  pressKey('menu');
  pressKey('select');
  fireEvent(screen.getByText('Ali'), 'blur');
  fireEvent(screen.getByText('Ece'), 'focus');
  pressKey('menu');
  expect(asked).toEqual(['Ali', 'Ece']);
});
