/*
 * Answers a client's requests for its configuration: a public route tells the sign-in method for a
 * country, and a signed-in route gives tabs, agents and flags. Both send the same flags object,
 * and a door merges changes into it and into the configs while the backend runs, so a change shows
 * in the next answer.
 */
import type { Context } from 'hono';
import { optional, picklist } from 'valibot';
import { anyRecord, checkFields, readBody, text } from '../answers';
import type { Area } from '../world';

const featureFlags = {
  MOBILE_TRACKING_PRIMING_GATE: true,
  MOBILE_ACADEMIC_PROFILE_GATE: true,
  MOBILE_SORU_COZUM_RENEWAL_BANNER: true,
};

const tabs = [
  { name: 'inbox', label_key: 'tabs.inbox' },
  { name: 'coach', label_key: 'tabs.coaching' },
  { name: 'live-courses', label_key: 'tabs.liveLessons' },
  { name: 'exam-club', label_key: 'tabs.examClub' },
  { name: 'courses', label_key: 'tabs.courses' },
  { name: 'calendar', label_key: 'tabs.calendar' },
  { name: 'tasks', label_key: 'tabs.tasks' },
  { name: 'settings', label_key: 'tabs.profile' },
];

const agents = [
  { agent_identifier: 'vyo_chat' },
  { agent_identifier: 'vyo_practice', label_key: 'chat.agents.vyoPractice.label', icon: '✏️' },
  { agent_identifier: 'vyo_socratic', label_key: 'chat.agents.vyoSocratic.label', icon: '🧭' },
  {
    agent_identifier: 'vyo_socratic_mode',
    label_key: 'chat.agents.vyoSocraticMode.label',
    icon: '💡',
  },
];

/** Where students sign up by e-mail rather than by phone. */
const emailCountries = ['DE', 'GB'];

const checkClient = (c: Context) =>
  checkFields(c.req.query(), { platform: picklist(['android', 'ios']), app_version: text });

/** Remote configuration, before and after signing in. */
export const configuration: Area = (api, { sessions }, doors) => {
  const configs: Record<string, unknown> = {
    MOBILE_TAB_NAVIGATION: tabs,
    VYO_AVAILABLE_AGENTS: agents,
    MOBILE_SORU_COZUM_RENEWAL_VIDEO_URL: '/files/media/lesson.mp4',
  };
  // A copy, so that changes through the door leave the defaults of the module as they are.
  const flags: Record<string, unknown> = { ...featureFlags };

  doors.post('/configuration', async (c) => {
    const changes = await readBody(c, {
      configs: optional(anyRecord),
      feature_flags: optional(anyRecord),
    });
    // The merge is shallow: a key that is sent replaces its whole value, so a new list of tabs has
    // to be complete, while keys that are left out stay. Either field may be missing, as
    // Object.assign passes over undefined.
    Object.assign(configs, changes.configs);
    Object.assign(flags, changes.feature_flags);
    return c.body(null, 204);
  });

  api.get('/public/config/v1', (c) => {
    checkClient(c);
    // The comparison is exact: `DE` gives email, while `de` or no country at all gives
    // phone_number.
    const usesEmail = emailCountries.includes(c.req.query('country') ?? '');
    return c.json({
      configs: { DEFAULT_AUTHENTICATION_METHOD: usesEmail ? 'email' : 'phone_number' },
      feature_flags: flags,
    });
  });

  api.get('/api/config/v1', (c) => {
    // The account isn't used any further, so the answer doesn't depend on who asks.
    sessions.accountOf(c);
    checkClient(c);
    return c.json({ configs, feature_flags: flags });
  });
};
