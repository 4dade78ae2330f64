import { readdirSync } from 'node:fs';
import { isFullHeightSheetRoute, isPresentedRoute, PRESENTATIONS } from './presentedRoutes';

it.each([
  { path: '(app)/coaching/booking/confirm', presented: true, sheet: false },
  { path: '(app)/coaching/bookings', presented: false, sheet: false },
  { path: '(app)/live-courses/rate', presented: true, sheet: true },
  { path: '(app)/(tabs)/inbox', presented: false, sheet: false },
  { path: 'phone-ask/otp', presented: true, sheet: false },
])('$path', ({ path, presented, sheet }) => {
  const segments = path.split('/');
  expect([isPresentedRoute(segments), isFullHeightSheetRoute(segments)]).toEqual([
    presented,
    sheet,
  ]);
});

it('knows which folders have a stack of their own', () => {
  const files = readdirSync('src/app/(app)', { recursive: true, encoding: 'utf8' });
  const screenOf = (file: string) => {
    const folders = file.split('/').map((_, depth, path) => path.slice(0, depth).join('/'));
    const stack = folders.find((folder) => files.includes(`${folder}/_layout.tsx`));
    return stack ?? file.replace(/(\/index)?\.tsx$/, '');
  };
  const routes = files.filter((file) => file.endsWith('.tsx') && file !== '_layout.tsx');
  expect(new Set(routes.map(screenOf))).toEqual(new Set(Object.keys(PRESENTATIONS)));
});
