import { isFullHeightSheetRoute, isPresentedRoute } from './presentedRoutes';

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
