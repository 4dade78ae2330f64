import { Hono, type MiddlewareHandler } from 'hono';
import { number } from 'valibot';
import type { Account } from './accounts';
import { readBody, refuse, text } from './answers';
import type { RequestLog } from './requestLog';
import { type Rules, ruleFields } from './rules';
import type { TokenPair } from './sessions';
import { createSocketDoors } from './socketDoors';
import type { Sockets } from './sockets';
import type { World } from './world';

type Steered = { world: World; log: RequestLog; rules: Rules; sockets: Sockets; reset: () => void };

/** The entries of the browser's storage that an app holds while this account is signed in. */
function signedInStorage(account: Account, tokens?: TokenPair) {
  const country = account.user?.country;
  const session = {
    token: tokens?.access_token ?? account.legacyToken,
    refreshToken: tokens?.refresh_token ?? null,
    expiresAt: tokens ? tokens.expires_at * 1000 : null,
    profiles: null,
    apiRole: null,
    isAuthenticated: account.profiles.length > 0,
    accountState: null,
    pendingProfileRead: false,
    signUpTailPending: false,
    studentUserId: null,
  };
  const locale = {
    locale: country?.language === 'en' ? 'en_us' : 'tr_tr',
    countryCode: country?.code ?? '90',
    countryIsoCode: country?.iso_code ?? 'TR',
    detectedCountryIsoCode: country?.iso_code ?? 'TR',
    detectionSource: 'geoip',
    isCountryDetected: true,
    geoipData: null,
  };
  return {
    'app-storage\\auth-storage': JSON.stringify({ state: session, version: 0 }),
    'app-storage\\locale-storage': JSON.stringify({ state: locale, version: 1 }),
  };
}

/** Any page that a developer visits can send requests here; only this backend's own may steer it. */
const refuseStrangers: MiddlewareHandler = async (c, next) => {
  const host = c.req.header('host') ?? '';
  const origin = c.req.header('origin') ?? `http://${host}`;
  if (!/^(localhost|127\.0\.0\.1)(:\d+)?$/.test(host) || origin !== `http://${host}`) {
    refuse(403, 'foreign_origin', 'Only pages of this backend may steer it.');
  }
  await next();
};

/** Endpoints with which browser tests, or a developer by hand, steer the backend. */
export function createSteering({ world, log, rules, sockets, reset }: Steered): Hono {
  const steering = new Hono();
  steering.use(refuseStrangers);

  steering.get('/', (c) => {
    const doors = steering.routes.map(({ method, path }) => `${method} /__dev${path}`);
    return c.text([...new Set(doors)].sort().join('\n'));
  });

  steering.get('/requests', (c) => c.json(log.entries));
  steering.delete('/requests', (c) => {
    log.clear();
    return c.body(null, 204);
  });

  steering.post('/rules', async (c) => {
    const rule = await readBody(c, ruleFields);
    const unknown = Object.keys(rule).find((name) => !(name in ruleFields));
    if (unknown) refuse(400, 'unknown_field', `A rule has no field "${unknown}".`);
    rules.add(rule);
    return c.body(null, 204);
  });
  steering.delete('/rules', (c) => {
    rules.clear();
    return c.body(null, 204);
  });

  steering.post('/reset', (c) => {
    reset();
    return c.body(null, 204);
  });

  steering.post('/session', async (c) => {
    const { account: handle } = await readBody(c, { account: text });
    const account = world.accounts.named(handle);
    const tokens = account.legacyToken ? undefined : world.sessions.issue(account);
    return c.json({ tokens: tokens ?? null, localStorage: signedInStorage(account, tokens) });
  });

  steering.get('/codes', (c) => c.json(world.codes.latest()));

  /** How fast the servers do what they do by themselves; at 0 time stands still. */
  steering.post('/pace', async (c) => {
    const { speed } = await readBody(c, { speed: number() });
    world.stage.setSpeed(speed);
    return c.body(null, 204);
  });

  steering.route('/socket', createSocketDoors(world, sockets));
  return steering;
}
