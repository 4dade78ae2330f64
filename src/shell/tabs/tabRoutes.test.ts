import { openInTabs } from '@/components/navigation/openInTabs';
import { canonicalTabPath, tabHref, tabPath } from '@/components/navigation/tabAddress';
import { useTabConfigStore } from '@/data/configuration/tabConfigStore';
import { HOME_DESTINATION, type RouteDestination } from '@/services/links/destination';
import {
  isAboveTabs,
  isOverTabs,
  resolveTabDestination,
  withAnchorBeneath,
  withTabRootBeneath,
} from './tabRoutes';

const show = (...names: string[]) =>
  useTabConfigStore.getState().applyTabs(names.map((name) => ({ name })));

beforeEach(() => show('inbox', 'coach', 'tasks', 'exam-club', 'live-courses', 'courses'));

it.each([
  ['/courses/12?tab=a', '/more/courses/12?tab=a'],
  ['/courses', '/more/courses'],
  ['/live-courses/12', '/more/live-courses/12'],
  ['/live-courses/rate?lesson=3', '/live-courses/rate?lesson=3'],
  ['/live-courses/rated', '/more/live-courses/rated'],
  ['/coach/notes', '/coach/notes'],
  ['/more/courses', '/more/courses'],
  ['/coaching/note/4', '/coaching/note/4'],
  ['courses', 'courses'],
  ['/', '/'],
])('finds %s at %s', (path, expected) => {
  expect(tabPath(path)).toBe(expected);
});

it('follows the tabs on screen', () => {
  expect(tabPath('/courses')).toBe('/more/courses');
  show('courses', 'inbox');
  expect(tabPath('/courses')).toBe('/courses');
});

it('keeps the parameters of a destination', () => {
  const params = { pathId: '3' };
  expect(tabHref({ pathname: '/courses/[pathId]', params })).toEqual({
    pathname: '/more/courses/[pathId]',
    params,
  });
});

it.each([
  ['/more/inbox/search', '/inbox/search'],
  ['/more', '/more'],
  ['/moreover/x', '/moreover/x'],
])('takes %s back to %s', (path, expected) => {
  expect(canonicalTabPath(path)).toBe(expected);
});

it('goes home for the root of a tab the student does not have', () => {
  show('inbox', 'exam-club');
  const notes: RouteDestination = { pathname: '/coach/notes' };
  const examClub: RouteDestination = { pathname: '/exam-club', params: { section: 'x' } };
  expect(resolveTabDestination({ pathname: '/coach' })).toBe(HOME_DESTINATION);
  expect(resolveTabDestination(notes)).toBe(notes);
  expect(resolveTabDestination(examClub)).toBe(examClub);
});

it.each([
  { segments: ['(app)', '(tabs)', 'inbox'], above: false, over: false },
  { segments: ['(app)', 'web'], above: true, over: true },
  { segments: ['phone-ask', 'otp'], above: false, over: true },
  { segments: ['onboarding'], above: false, over: false },
])('$segments', ({ segments, above, over }) => {
  expect([isAboveTabs(segments), isOverTabs(segments)]).toEqual([above, over]);
});

it('puts a root beneath a screen that a link has opened', () => {
  const route = (name: string) => ({ name, key: name });
  const names = (routes: readonly { name: string }[] | null) => routes?.map(({ name }) => name);
  expect(names(withAnchorBeneath([route('notes/index')]))).toEqual(['index', 'notes/index']);
  expect(withAnchorBeneath([route('index')])).toBeNull();
  expect(withAnchorBeneath([])).toBeNull();

  const deep = withTabRootBeneath([route('index'), route('coach/notes/index')]);
  expect(names(deep)).toEqual(['index', '[name]', 'coach/notes/index']);
  expect(deep?.[1]).toMatchObject({ params: { name: 'coach' } });
  expect(withTabRootBeneath([route('index'), route('[name]')])).toBeNull();
  expect(withTabRootBeneath([route('coach/notes/index')])).toBeNull();
});

it('leaves the way to the router while there is no tab bar', () => {
  const router = { push: jest.fn(), navigate: jest.fn(), dismissTo: jest.fn() };
  openInTabs(router, '/courses/3', false);
  openInTabs(router, '/courses/3', true);
  expect(router.push).toHaveBeenCalledWith('/more/courses/3');
  expect(router.dismissTo).toHaveBeenCalledWith('/more/courses/3', { withAnchor: true });
});
