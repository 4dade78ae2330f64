import { carriesLocalAddress } from './localAddress';

it.each([
  'tovrin://web?url=file:///data/data/app/files/mmkv/app-storage',
  'tovrin://web?title=x&url=file%3A%2F%2F%2Fdata',
  '/document?uri=content://downloads/1',
  // Decoded more than once on its way to the screen.
  '/web?url=%2566ile%253A%252F%252F%252Fdata',
  '/web?url=%%36%36ile:///data',
  '/web?title=a%26url%3Dfile:///data',
  '/web?%75rl=file:///data',
  // Web views skip blanks and line breaks, and a "+" is a blank.
  '/web?url=+fi%0Ale:///data',
  '/web?url=JavaScript:alert(1)',
])('refuses %s', (link) => {
  expect(carriesLocalAddress(link)).toBe(true);
});

it.each([
  '/web?url=https%3A%2F%2Ftovrin.example%2Fhelp%3Ftopic%3Dfile:x',
  '/web?url=HTTP://tovrin.example',
  '/web?url=tovrin.example',
  '/web?curl=file:///data',
  'tovrin://inbox',
  '/web?title=TYT%20%100',
])('lets %s pass', (link) => {
  expect(carriesLocalAddress(link)).toBe(false);
});
