import { files } from '@/platform/files';
import { editImage, measureImage } from '@/platform/imageEditor';
import { flattenToJpeg } from '@/platform/imageFlatten';
import { flattenAlphaToWhite, prepareImageForUpload } from '.';

jest.mock('@/platform/files', () => ({ files: { size: jest.fn() } }));
jest.mock('@/platform/imageEditor');
jest.mock('@/platform/imageFlatten');

const MIB = 1024 * 1024;

/** A phone that edits every image into "file:///new.jpg", which has 5 bytes. */
function havePhoto(width: number, height: number, byteSize: number | null) {
  jest.mocked(measureImage).mockResolvedValue({ width, height });
  jest.mocked(files.size).mockImplementation((uri) => (uri === 'file:///new.jpg' ? 5 : byteSize));
  const edited = { uri: 'file:///new.jpg', width: 10, height: 20 };
  jest.mocked(editImage).mockResolvedValue(edited);
  jest.mocked(flattenToJpeg).mockResolvedValue(edited);
}

beforeEach(() => jest.clearAllMocks());

test.each([
  ['scan.jpeg', 1000, 800, MIB, true],
  ['SCAN.JPG', 1568, 1568, 1, true],
  ['scan.jpg', 1000, 800, MIB + 1, false],
  ['scan.jpg', 1569, 800, 900, false],
  ['scan.jpg', 1000, 800, null, false],
  ['scan.heic', 1000, 800, 900, false],
  ['scan', 1000, 800, 900, false],
])('%s of %d by %d with %s bytes goes up as it is: %s', async (name, width, height, size, asIs) => {
  havePhoto(width, height, size);
  const prepared = await prepareImageForUpload(`file:///cache/${name}?v=1.x`);
  expect(prepared).toEqual({
    fileName: expect.stringMatching(/^scan\.jpg$/i),
    mimeType: 'image/jpeg',
    ...(asIs
      ? { uri: `file:///cache/${name}?v=1.x`, byteSize: size, width, height }
      : { uri: 'file:///new.jpg', byteSize: 5, width: 10, height: 20 }),
  });
  expect(editImage).toHaveBeenCalledTimes(asIs ? 0 : 1);
});

test.each([
  [4000, 3000, { width: 1568 }],
  [3000, 4000, { height: 1568 }],
  [4000, 1000, { height: 512 }],
  [1000, 4000, { width: 512 }],
  [3136, 1024, { width: 1568 }],
  [2000, 400, undefined],
  [1600, 1200, { width: 1568 }],
])('a photo of %d by %d is resized to %j', async (width, height, resize) => {
  havePhoto(width, height, 3 * MIB);
  await prepareImageForUpload('file:///photo.jpg');
  expect(editImage).toHaveBeenCalledWith('file:///photo.jpg', resize ? [{ resize }] : [], 0.82);
});

test.each([
  ['file:///a.png', {}],
  ['file:///a.jpg', { mediaType: 'image/WebP' }],
  ['content://42', { fileName: 'a.b.PNG' }],
  ['file:///a.webp', { fileName: 'ekran' }],
])('%s %j may be transparent and is laid on white, however small', async (uri, source) => {
  havePhoto(300, 200, 900);
  expect(await prepareImageForUpload(uri, source)).toMatchObject({
    uri: 'file:///new.jpg',
    fileName: expect.stringMatching(/\.jpg$/),
    mimeType: 'image/jpeg',
  });
  expect(flattenToJpeg).toHaveBeenCalledWith(uri, 1568, 512, 0.82, '#ffffff');
});

test('a picture can be laid on white at its own size', async () => {
  await flattenAlphaToWhite('file:///a.png', { resize: false });
  expect(flattenToJpeg).toHaveBeenCalledWith('file:///a.png', 0, 0, 0.82, '#ffffff');
});

test.each([
  ['file:///x/IMG_7.HEIC', undefined, 'IMG_7.jpg'],
  ['file:///x/.hidden', undefined, '.hidden.jpg'],
  ['content://photos/42', undefined, '42.jpg'],
  ['content://photos/', undefined, 'photo.jpg'],
  ['content://photos/42', 'a.b.tiff#3', 'a.b.jpg'],
  ['content://photos/42', '', 'photo.jpg'],
])('%s named %j goes up as %s', async (uri, fileName, uploadName) => {
  havePhoto(3000, 3000, 900);
  expect((await prepareImageForUpload(uri, { fileName })).fileName).toBe(uploadName);
});

test.each([
  ['file:///scan.PNG', 'scan', 'scan.png', 'image/png'],
  ['file:///scan', undefined, 'scan', 'application/octet-stream'],
  ['file:///scan.jpg', undefined, 'scan.jpg', 'image/jpeg'],
])('what fails comes back as it was: %s', async (uri, fileName, name, mimeType) => {
  havePhoto(1, 1, 900);
  jest.mocked(measureImage).mockRejectedValue(new Error('No such file'));
  jest.mocked(files.size).mockImplementation(() => {
    throw new Error('No such file');
  });
  expect(await prepareImageForUpload(uri, { fileName })).toEqual({
    uri,
    fileName: name,
    mimeType,
    byteSize: 0,
    width: 0,
    height: 0,
  });
});

test('a PNG goes up unchanged where nothing can flatten it', async () => {
  havePhoto(300, 200, 900);
  jest.mocked(flattenToJpeg).mockRejectedValue(new Error('The module is not available'));
  expect(await prepareImageForUpload('file:///a.png')).toMatchObject({
    uri: 'file:///a.png',
    mimeType: 'image/png',
    byteSize: 900,
    width: 0,
  });
});
