import { focusedRoute } from './navigationBreadcrumbs';

it('names the focused screen through all navigators', () => {
  const state = {
    index: 1,
    routes: [
      { name: 'index', key: 'a' },
      {
        name: '(app)',
        key: 'b',
        state: {
          routes: [{ name: '(tabs)', key: 'c', state: { index: 0, routes: [{ name: 'inbox' }] } }],
        },
      },
    ],
  };
  expect(focusedRoute(state)).toEqual({ path: '(app)/(tabs)/inbox', key: 'c' });
  expect(focusedRoute(undefined)).toEqual({ path: '', key: undefined });
});

it('notices when the student leaves the first screen, not when a viewer opens over it', () => {
  const { notePathname, hasUserNavigated } = require('@/components/navigation/sessionNavigation');
  notePathname('/conversation/1');
  notePathname('/photo');
  notePathname('/conversation/1');
  expect(hasUserNavigated()).toBe(false);
  notePathname('/inbox');
  notePathname('/conversation/1');
  expect(hasUserNavigated()).toBe(true);
});
