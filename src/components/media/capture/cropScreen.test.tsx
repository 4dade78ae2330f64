import { fireEvent, render, screen } from '@testing-library/react-native';
import { announce } from '@/platform/screenReader';
import { CropScreen, type CropScreenProps } from './cropScreen';

jest.mock('@/platform/screenReader');
jest.mock('expo-router', () => ({ Stack: { Screen: () => null }, useIsFocused: () => true }));

const onConfirm = jest.fn();

const cropScreen = (props: Partial<CropScreenProps> = {}) => (
  <CropScreen
    data={{ source: { uri: 'file:///soru.jpg' }, width: 1000, height: 750 }}
    onBack={jest.fn()}
    onConfirm={onConfirm}
    labels={{ guidance: 'Tek bir soru kalsın' }}
    a11yLabels={{
      confirm: 'Onayla',
      rotateLeft: 'Sola döndür',
      rotateRight: 'Sağa döndür',
      frame: 'Çerçeve',
      frameSize: (percent) => `%${percent}`,
      useWholePhoto: 'Tümünü kullan',
      rotated: (degrees) => `${degrees} derece`,
    }}
    {...props}
  />
);

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const frame = () => screen.getByLabelText('Çerçeve');
const perform = (actionName: string) =>
  fireEvent(frame(), 'accessibilityAction', { nativeEvent: { actionName } });

/** Lays the screen out with a stage of 400 by 600 points. */
function show(props?: Partial<CropScreenProps>) {
  render(cropScreen(props));
  const [stage] = screen.root.findAll(
    ({ type, props: { onLayout } }) => typeof type === 'string' && onLayout !== undefined,
  );
  if (!stage) throw new Error('There is no stage');
  fireEvent(stage, 'layout', { nativeEvent: { layout: { width: 400, height: 600 } } });
}

beforeEach(() => jest.clearAllMocks());

test('confirms the frame in pixels of the turned photo and says how it was turned', () => {
  show();
  press('Onayla');
  press('Sağa döndür');
  press('Onayla');
  press('Sola döndür');
  press('Sola döndür');
  press('Onayla');
  expect(onConfirm.mock.calls.map(([result]) => result)).toEqual([
    { region: { originX: 100, originY: 75, width: 800, height: 600 }, rotation: 0 },
    { region: { originX: 75, originY: 100, width: 600, height: 800 }, rotation: 90 },
    { region: { originX: 75, originY: 100, width: 600, height: 800 }, rotation: 270 },
  ]);
  expect(jest.mocked(announce).mock.calls).toEqual([['90 derece'], ['0 derece'], ['270 derece']]);
});

test('a screen reader can resize the frame or take the whole photo', () => {
  show();
  expect(frame()).toHaveAccessibilityValue({ text: '%64' });
  perform('decrement');
  expect(frame()).toHaveAccessibilityValue({ text: '%49' });
  perform('increment');
  perform('increment');
  expect(frame()).toHaveAccessibilityValue({ text: '%81' });
  perform('useWholePhoto');
  expect(onConfirm).toHaveBeenCalledWith({ region: null, rotation: 0 });
});

test('a photo on its way is not confirmed again, but can be turned', () => {
  show({ busy: true });
  expect(screen.getByRole('button', { name: 'Onayla', busy: true })).toBeOnTheScreen();
  press('Onayla');
  perform('useWholePhoto');
  expect(onConfirm).not.toHaveBeenCalled();
  press('Sola döndür');
  expect(announce).toHaveBeenCalledWith('270 derece');
});

test('another photo gets a frame of its own and keeps the turn', () => {
  show();
  press('Sağa döndür');
  perform('decrement');
  screen.rerender(
    cropScreen({ data: { source: { uri: 'file:///cevap.jpg' }, width: 1000, height: 500 } }),
  );
  press('Onayla');
  expect(onConfirm).toHaveBeenCalledWith({
    region: { originX: 50, originY: 100, width: 400, height: 800 },
    rotation: 90,
  });
});

test('a photo of unknown size is confirmed as a whole', () => {
  show({ data: { source: { uri: 'file:///soru.jpg' }, width: 0, height: 0 } });
  expect(screen.queryByLabelText('Çerçeve')).toBeNull();
  press('Onayla');
  expect(onConfirm).toHaveBeenCalledWith({ region: null, rotation: 0 });
});
