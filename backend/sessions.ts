import { randomBytes } from 'node:crypto';
import type { Context } from 'hono';
import type { Account, Accounts } from './accounts';
import { refuse } from './answers';

const lifetimes = { access: 3600, refresh: 30 * 24 * 3600 };
type Kind = keyof typeof lifetimes;

export type TokenPair = {
  access_token: string;
  refresh_token: string;
  token_type: 'Bearer';
  expires_at: number;
};

const random = () => randomBytes(9).toString('hex');
const nowInSeconds = () => Math.floor(Date.now() / 1000);

export type Sessions = ReturnType<typeof createSessions>;

/**
 * A token names its account, session and expiry, and only what was revoked is remembered. So an
 * app in the browser stays signed in when the backend restarts after an edit.
 */
export function createSessions(accounts: Accounts) {
  const spentTokens = new Set<string>();
  /** The refresh token that each token of a new pair came for. */
  const redeemedFor = new Map<string, string>();
  const endedSessions = new Set<string>();

  const write = (kind: Kind, account: Account, session: string) =>
    [kind, account.id, session, nowInSeconds() + lifetimes[kind], random()].join('.');

  const read = (kind: Kind, token: string) => {
    const [tokenKind, accountId, session = '', expiry] = token.split('.');
    const account = accounts.withId(Number(accountId));
    const isValid =
      tokenKind === kind &&
      Number(expiry) > nowInSeconds() &&
      !spentTokens.has(token) &&
      !endedSessions.has(session);
    if (!account || !isValid) return undefined;
    const redeemed = redeemedFor.get(token);
    if (redeemed) spentTokens.add(redeemed);
    return { account, session };
  };

  const issue = (account: Account, session = random()): TokenPair => ({
    access_token: write('access', account, session),
    refresh_token: write('refresh', account, session),
    token_type: 'Bearer',
    expires_at: nowInSeconds() + lifetimes.access,
  });

  const refuseDisabled = (account: Account): Account => {
    if (!account.isDisabled) return account;
    return refuse(403, 'account_disabled', 'This account is disabled.', {
      error: 'account_disabled',
    });
  };

  const accountOfAccessToken = (token: string) => read('access', token)?.account;

  return {
    issue,

    /** For the socket, which is given a token without its kind. */
    accountOfToken: (token: string) =>
      accountOfAccessToken(token) ?? accounts.withLegacyToken(token),

    signIn: (account: Account): TokenPair => issue(refuseDisabled(account)),

    /**
     * Redeems a refresh token for a new pair. It is spent once that is used: an app that the pair
     * never reached has nothing else to ask with.
     */
    refresh(token: string): TokenPair {
      const found = read('refresh', token);
      if (!found) return refuse(401, 'refresh_token_invalid', 'The refresh token is not valid.');
      refuseDisabled(found.account);
      const pair = issue(found.account, found.session);
      redeemedFor.set(pair.access_token, token).set(pair.refresh_token, token);
      return pair;
    },

    end(token: string): void {
      const found = read('refresh', token);
      if (found) endedSessions.add(found.session);
    },

    /** A token that can be redeemed once for a session, for those who come from the older app. */
    handOff: (account: Account): string => write('refresh', account, random()),

    /** The account that sends this request; without one the request is refused. */
    accountOf(c: Context): Account {
      const [scheme, token = ''] = (c.req.header('authorization') ?? '').split(' ');
      const account =
        scheme === 'Token' ? accounts.withLegacyToken(token) : accountOfAccessToken(token);
      if (!account) return refuse(401, 'not_authenticated', 'Sign in to go on.');
      return refuseDisabled(account);
    },
  };
}
