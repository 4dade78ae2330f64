import { files } from '@/platform/files';
import { holdCapture, releaseCapture } from './holdCapture';

jest.mock('@/platform/files', () => jest.requireActual('@/platform/files/index.web'));

const cached = (name: string) => `${files.cacheDirectory}/${name}`;

test('a photo leaves the cache and takes the place of the one before', async () => {
  const held = ['1.jpg', '2.jpg'].map((name) => {
    files.writeText(cached(name), name);
    return holdCapture(cached(name));
  });
  const folder = files.addressIn(files.documentDirectory, 'qa-capture');
  expect(files.list(folder).map(({ uri }) => uri)).toEqual([held[1]]);
  expect(await files.readText(held[1] ?? '')).toBe('2.jpg');
  expect(files.exists(cached('2.jpg'))).toBe(false);
});

test('the photo of a sent question outlives the next one', async () => {
  const [sent, next] = ['3.jpg', '4.jpg'].map((name) => {
    files.writeText(cached(name), name);
    return releaseCapture(holdCapture(cached(name), 'qa-crop'));
  });
  expect(await files.readText(sent ?? '')).toBe('3.jpg');
  expect(releaseCapture(next ?? '')).toBe(next);
});

test.each([
  'blob:photo',
  'file:///elsewhere/1.jpg',
  `${files.cacheDirectory}/../secret.jpg`,
  `${files.cacheDirectory}/missing.jpg`,
])('%s is used where it is', (uri) => {
  expect(holdCapture(uri)).toBe(uri);
});
