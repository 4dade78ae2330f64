import { HOME_DESTINATION, pushDestinationToPath } from '@/services/links/destination';
import {
  type PushPayload,
  parseCampaignLink,
  parsePushDestination,
  parseQueryParams,
  readCampaignExternalUrl,
  resolveNativePushTap,
} from './pushPayload';

const video = { p_id: 'learning_video', path_id: '3', course_id: '14', module_id: '2' };
const support = { intercom_push_type: 'message', conversation_id: '81', icm_cid: '82' };

it.each<{ what: string; payload: PushPayload; leadsTo: object }>([
  { what: 'blanks around a kind', payload: { p_id: ' inbox ' }, leadsTo: { pathname: '/inbox' } },
  { what: 'a kind in capitals', payload: { p_id: 'INBOX' }, leadsTo: HOME_DESTINATION },
  {
    what: 'a name every object has',
    payload: { p_id: 'constructor' },
    leadsTo: HOME_DESTINATION,
  },
  {
    what: 'a blank id',
    payload: { p_id: 'ch_detail', s_id: '  ' },
    leadsTo: HOME_DESTINATION,
  },
  {
    what: 'a number for an id',
    payload: { p_id: 'ch_detail', s_id: 7 },
    leadsTo: HOME_DESTINATION,
  },
  { what: 'an id with a zero', payload: { ...video, s_id: '07' }, leadsTo: HOME_DESTINATION },
  {
    what: 'a support push',
    payload: { ...support, p_id: 'inbox' },
    leadsTo: { kind: 'support', conversationId: '81' },
  },
  {
    what: "another receiver's push",
    payload: { ...support, receiver: 'other', p_id: 'inbox' },
    leadsTo: { pathname: '/inbox' },
  },
  {
    what: 'a deep link of the app',
    payload: { wzrk_dl: 'tovrin://open?p_id=ch_detail&s_id=abc' },
    leadsTo: { pathname: '/conversation/[id]', params: { id: 'abc' } },
  },
  {
    what: 'a web page',
    payload: { wzrk_dl: 'https://tovrin.test/sale' },
    leadsTo: HOME_DESTINATION,
  },
])('reads the destination of $what', ({ payload, leadsTo }) => {
  expect(parsePushDestination(payload)).toEqual(leadsTo);
});

it.each([
  { payload: { ...video, s_id: '77' }, path: '/learning/3/14/2/video/77' },
  { payload: { p_id: 'ch_detail', s_id: 'a b/c' }, path: '/conversation/a%20b%2Fc' },
  { payload: { p_id: 't_mock' }, path: '/exam-club?section=school-exams' },
  { payload: { p_id: 'mock_test_club_tab' }, path: '/exam-club' },
])('writes $path', ({ payload, path }) => {
  const destination = parsePushDestination(payload);
  if ('kind' in destination) throw new Error('not a screen');
  expect(pushDestinationToPath(destination)).toBe(path);
});

it.each([
  { url: 'a?x=1&&y&x=2#z=3', query: { x: '2', y: '' } },
  { url: 'a?q=%E0%A4%A&r=a+b', query: { q: '%E0%A4%A', r: 'a+b' } },
  { url: 'a#x?y=1', query: { y: '1' } },
  { url: 'a', query: {} },
])('reads the query of $url', ({ url, query }) => {
  expect(parseQueryParams(url)).toEqual(query);
});

it.each([
  { url: 'https://tovrin.test/reopen?x=1', link: undefined },
  {
    url: 'https://tovrin.test/open',
    link: { kind: 'route', destination: HOME_DESTINATION },
  },
  {
    url: 'tovrin://open?p_id=referral_submission&referral_code=%20ELIF7%20',
    link: { kind: 'invite', code: 'ELIF7' },
  },
  {
    url: 'tovrin://open?p_id=referral_submission&referral_code=%20',
    link: { kind: 'route', destination: HOME_DESTINATION },
  },
  {
    url: 'tovrin://open?intercom_push_type=x',
    link: { kind: 'route', destination: HOME_DESTINATION },
  },
])('reads the campaign link $url', ({ url, link }) => {
  expect(parseCampaignLink(url)).toEqual(link);
});

it('lets only web pages and the own schemes leave the app', () => {
  const external = (wzrk_dl: string) => readCampaignExternalUrl({ wzrk_dl }, ['Tovrin']);
  expect(external(' HTTPS://tovrin.test ')).toBe('HTTPS://tovrin.test');
  expect(external('tovrin://plans')).toBe('tovrin://plans');
  expect(external('http://tovrin.test')).toBeUndefined();
  expect(external('javascript:alert(1)')).toBeUndefined();
  expect(external('tovrin://open?p_id=inbox')).toBeUndefined();
});

it('leaves taps alone that something else routes', () => {
  const page = { wzrk_dl: 'https://tovrin.test' };
  expect(resolveNativePushTap({ ...support, 'gcm.message_id': '' }, 'android', [])).toBeUndefined();
  expect(resolveNativePushTap(page, 'android', [])).toBeUndefined();
  expect(resolveNativePushTap(page, 'ios', [])).toEqual({ kind: 'external', url: page.wzrk_dl });
});
