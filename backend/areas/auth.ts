import { optional, picklist, pipe, regex, string } from 'valibot';
import { internationalNumber, parsePhone } from '../accounts';
import { readBody, refuse, text } from '../answers';
import type { Area } from '../world';

const email = pipe(string(), regex(/^[^\s@]+@[^\s@]+\.[^\s@]+$/));

/** Signing in with a one-time code or a provider, and the life of a session. */
export const auth: Area = (api, { accounts, codes, sessions }) => {
  const parseAddress = (address: { email?: string; phone?: string }) => {
    if (address.email) {
      const name = address.email.toLowerCase();
      return { name, account: () => accounts.withEmailOrNew(name) };
    }
    const phone = parsePhone(address.phone ?? '');
    if (!phone) return refuse(400, 'address_invalid', 'Enter a valid e-mail address or number.');
    return { name: internationalNumber(phone), account: () => accounts.withPhoneOrNew(phone) };
  };

  api.post('/auth/initiate', async (c) => {
    const body = await readBody(c, {
      email: optional(email),
      phone: optional(text),
      language: picklist(['tr', 'en']),
    });
    return c.json(codes.send(parseAddress(body).name));
  });

  api.post('/auth/verify', async (c) => {
    const body = await readBody(c, {
      email: optional(email),
      phone: optional(text),
      code: pipe(string(), regex(/^\d{6}$/)),
    });
    const address = parseAddress(body);
    codes.redeem(address.name, body.code);
    return c.json(sessions.signIn(address.account()));
  });

  /** The browser's stand-in for a provider sends the account's e-mail address as its token. */
  api.post('/auth/social', async (c) => {
    const body = await readBody(c, {
      firebase_token: email,
      provider: picklist(['google', 'apple']),
    });
    return c.json(sessions.signIn(accounts.withEmailOrNew(body.firebase_token)));
  });

  api.post('/auth/refresh', async (c) => {
    const body = await readBody(c, { refresh_token: text });
    return c.json(sessions.refresh(body.refresh_token));
  });

  api.post('/auth/logout', async (c) => {
    const body = await readBody(c, { refresh_token: text });
    sessions.end(body.refresh_token);
    return c.body(null, 204);
  });

  api.post('/handoff/start/', (c) => {
    const token = sessions.handOff(sessions.accountOf(c));
    return c.json({ redirect_url: `https://app.tovrin.test/#source=handoff&token=${token}` });
  });
};
