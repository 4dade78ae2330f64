import { imageCacheKey } from './imageCacheKey';

test.each([
  [
    'HTTP://ada:s3cret@CDN.Example.org:8080/A/b.JPG?sig=1#top',
    'https://cdn.example.org:8080/A/b.JPG',
  ],
  ['https://cdn.example.org?sig=2', 'https://cdn.example.org/'],
  ['https://cdn.example.org/users/@ada.jpg', 'https://cdn.example.org/users/@ada.jpg'],
  ['https://', undefined],
  ['file:///cache/a.jpg', undefined],
  ['data:image/png;base64,AAAA', undefined],
])('%s is cached as %s', (address, key) => {
  expect(imageCacheKey(address)).toBe(key);
});
