import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useIsFocused } from 'expo-router';
import { ErrorToast } from '@/components/ui/Toast';
import type { CameraPreviewProps } from '@/platform/camera/types';
import { removeQuietly } from '@/platform/files/removeQuietly';
import { editImage } from '@/platform/imageEditor';
import { flattenToJpeg } from '@/platform/imageFlatten';
import { pickPhoto } from '@/platform/photoLibrary';
import { ensurePermission, type PermissionState, usePermissionState } from '@/services/permissions';
import { CameraCaptureShell, type CameraCaptureShellProps } from './cameraCaptureShell';

jest.mock('expo-router', () => ({ Stack: { Screen: () => null }, useIsFocused: jest.fn() }));
jest.mock('@/components/ui/Toast');
jest.mock('@/platform/files/removeQuietly');
jest.mock('@/platform/imageEditor');
jest.mock('@/platform/imageFlatten');
jest.mock('@/platform/photoLibrary');
jest.mock('@/services/permissions');

const mockTakePicture = jest.fn();
jest.mock('@/platform/camera', () => {
  const { useImperativeHandle } = jest.requireActual<typeof import('react')>('react');
  return {
    CameraPreview: ({ ref }: CameraPreviewProps) => {
      useImperativeHandle(ref, () => ({ takePicture: mockTakePicture }));
      return null;
    },
  };
});

const onCaptured = jest.fn();

const shell = (props: Partial<CameraCaptureShellProps> = {}) => (
  <CameraCaptureShell
    onCaptured={onCaptured}
    onClose={jest.fn()}
    a11yLabels={{
      close: 'Kapat',
      gallery: 'Galeri',
      shutter: 'Çek',
      flash: (mode) => `Flaş ${mode}`,
      captureFailed: 'Çekilemedi',
    }}
    testIDs={{ close: 'close', gallery: 'gallery', shutter: 'shutter', flash: 'flash' }}
    {...props}
  />
);

const press = (name: string) =>
  act(async () => {
    fireEvent.press(screen.getByRole('button', { name }));
  });
const be = (state: PermissionState) => jest.mocked(usePermissionState).mockReturnValue(state);
const stored = (uri: string) => ({ uri, width: 30, height: 40 });

beforeEach(() => {
  jest.clearAllMocks();
  be('granted');
  jest.mocked(useIsFocused).mockReturnValue(true);
  jest.mocked(ensurePermission).mockResolvedValue(true);
  jest.mocked(pickPhoto).mockResolvedValue(undefined);
  jest.mocked(editImage).mockResolvedValue(stored('file:///upright.jpg'));
  jest.mocked(flattenToJpeg).mockResolvedValue(stored('file:///flat.jpg'));
  mockTakePicture.mockResolvedValue({ uri: 'file:///taken.jpg', width: 40, height: 30 });
});

/** Holds the next photo back until the returned function is called. */
function holdPhoto() {
  let finish = () => {};
  jest.mocked(editImage).mockReturnValueOnce(
    new Promise((resolve) => {
      finish = () => resolve(stored('file:///upright.jpg'));
    }),
  );
  return () => act(async () => finish());
}

test('takes one photo at a time and hands it on upright', async () => {
  const finish = holdPhoto();
  render(shell());
  await press('Çek');
  await press('Çek');
  expect(onCaptured).not.toHaveBeenCalled();
  await finish();
  expect(onCaptured.mock.calls).toEqual([['file:///upright.jpg', 30, 40, 'camera']]);
  expect(editImage).toHaveBeenCalledWith('file:///taken.jpg', [], 0.82);
  expect(removeQuietly).toHaveBeenCalledWith('file:///taken.jpg');
  await press('Çek');
  expect(onCaptured).toHaveBeenCalledTimes(2);
});

test('says that a photo failed and takes the next one', async () => {
  mockTakePicture.mockRejectedValueOnce(new Error('The camera is in use'));
  render(shell());
  await press('Çek');
  expect(ErrorToast).toHaveBeenCalledWith('Çekilemedi');
  await press('Çek');
  expect(onCaptured).toHaveBeenCalledTimes(1);
});

test('a photo that cannot be read goes on as it is', async () => {
  jest.mocked(editImage).mockRejectedValue(new Error('Unknown format'));
  render(shell());
  await press('Çek');
  expect(onCaptured).toHaveBeenCalledWith('file:///taken.jpg', 40, 30, 'camera');
  expect(removeQuietly).not.toHaveBeenCalled();
});

test('a photo that is ready after the camera was closed goes nowhere', async () => {
  const finish = holdPhoto();
  render(shell());
  await press('Çek');
  screen.unmount();
  await finish();
  expect(onCaptured).not.toHaveBeenCalled();
});

test('the camera rests under another screen', async () => {
  jest.mocked(useIsFocused).mockReturnValue(false);
  render(shell());
  await press('Çek');
  expect(mockTakePicture).not.toHaveBeenCalled();
});

test.each([
  ['ekran.png', 'file:///flat.jpg'],
  ['foto.heic', 'file:///upright.jpg'],
])('%s from the library arrives as a JPEG', async (fileName, uri) => {
  jest.mocked(pickPhoto).mockResolvedValue({ ...stored('content://7'), fileName });
  render(shell());
  await press('Galeri');
  expect(ensurePermission).toHaveBeenCalledWith('photoLibrary', 'gallery');
  expect(onCaptured.mock.calls).toEqual([[uri, 30, 40, 'gallery']]);
});

test.each([
  ['without access to the library', false, undefined],
  ['when no photo is picked', true, undefined],
  ['when the picker fails', true, new Error('No picker')],
])('nothing arrives %s', async (_, hasAccess, failure) => {
  jest.mocked(ensurePermission).mockResolvedValue(hasAccess);
  if (failure) jest.mocked(pickPhoto).mockRejectedValue(failure);
  render(shell());
  await press('Galeri');
  expect(pickPhoto).toHaveBeenCalledTimes(hasAccess ? 1 : 0);
  expect(onCaptured).not.toHaveBeenCalled();
});

test('the flash goes from off through auto to on', async () => {
  render(shell());
  for (const mode of ['off', 'auto', 'on', 'off']) await press(`Flaş ${mode}`);
  expect(screen.getByRole('button', { name: 'Flaş auto' })).toBeOnTheScreen();
});

test.each<[PermissionState, boolean, number]>([
  ['requestable', false, 1],
  ['blocked', false, 1],
  ['requestable', true, 0],
  ['unknown', false, 0],
])('a camera that is %s, explained before: %s, is asked for %d times', (state, skip, times) => {
  be(state);
  render(shell({ skipEntryExplain: skip }));
  screen.rerender(shell({ skipEntryExplain: false }));
  expect(ensurePermission).toHaveBeenCalledTimes(times);
  expect(screen.queryByRole('button', { name: 'Çek' })).toBeNull();
  expect(screen.getByRole('button', { name: 'Galeri' })).toBeOnTheScreen();
});
