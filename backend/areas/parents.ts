import { string } from 'valibot';
import { type Account, internationalNumber, parsePhone } from '../accounts';
import { readBody, refuse, text } from '../answers';
import type { Area } from '../world';

const CODE_LENGTH = 4;
const ATTEMPTS = 5;
const SENDS = 5;
const SENDS_WITHIN_MS = 10 * 60_000;

/** What students read word for word; to every other key the app has a text of its own. */
const refusals = {
  parent_phone_is_own_number: {
    en: "This is your own number. Enter your parent's.",
    tr: 'Bu senin numaran. Velinin numarasını gir.',
  },
  parent_phone_belongs_to_student: {
    en: 'This number belongs to another student.',
    tr: 'Bu numara başka bir öğrenciye ait.',
  },
  parent_already_linked: {
    en: 'This parent is linked to your account already.',
    tr: 'Bu veli zaten hesabına bağlı.',
  },
};

/** The app always asks for English: what counts is where the student is at home. */
function refuseParent(account: Account, key: keyof typeof refusals): never {
  const language = account.user?.country.language === 'tr' ? 'tr' : 'en';
  return refuse(400, key, refusals[key][language]);
}

const refuseSilently = (key: string, data?: object) => refuse(400, key, '', { data });

/** Inviting a parent: a code goes to their phone, and who knows it may invite them. */
export const parents: Area = (api, { accounts, codes, records, sessions }) => {
  const path = '/v5/students/parents/';
  /** By number, for the student who asked. */
  const invitations = new Map<string, { sentAt: number[]; failed: number; isVerified: boolean }>();

  const invitationOf = (account: Account, number: string) => {
    const key = `${account.id} ${number}`;
    const invitation = invitations.get(key) ?? { sentAt: [], failed: 0, isVerified: false };
    invitations.set(key, invitation);
    return invitation;
  };

  /** Students type a number as they dial it. */
  const readNumber = (typed: string) => {
    const phone = parsePhone(typed.startsWith('+') ? typed : `+90${typed}`);
    return phone ? internationalNumber(phone) : refuseSilently('parent_phone_invalid');
  };

  const checkNumber = (account: Account, number: string) => {
    const phone = parsePhone(number);
    const owner = phone && accounts.withPhone(phone);
    if (owner === account) refuseParent(account, 'parent_phone_is_own_number');
    if (owner?.profiles.some(({ type }) => type === 'student')) {
      refuseParent(account, 'parent_phone_belongs_to_student');
    }
    if (records.of(account).profile.parentWith(number)?.status === 'linked') {
      refuseParent(account, 'parent_already_linked');
    }
  };

  api.get(path, (c) => c.json(records.of(sessions.accountOf(c)).profile.parents));

  api.post(`${path}otp/send/`, async (c) => {
    const account = sessions.accountOf(c);
    const number = readNumber((await readBody(c, { phone_number: text })).phone_number);
    checkNumber(account, number);
    const invitation = invitationOf(account, number);
    const now = Date.now();
    const recent = invitation.sentAt.filter((at) => at > now - SENDS_WITHIN_MS);
    const [first = now] = recent;
    if (recent.length >= SENDS) {
      const retry_after = Math.ceil((first + SENDS_WITHIN_MS - now) / 1000);
      refuseSilently('otp_send_frozen', { retry_after });
    }
    Object.assign(invitation, { sentAt: [...recent, now], failed: 0, isVerified: false });
    const { expires_at } = codes.send(number, CODE_LENGTH);
    return c.json({ phone_number: number, otp_expiry: new Date(expires_at * 1000).toISOString() });
  });

  api.post(`${path}otp/verify/`, async (c) => {
    const account = sessions.accountOf(c);
    const body = await readBody(c, { phone_number: text, otp: text });
    const invitation = invitationOf(account, body.phone_number);
    if (invitation.failed >= ATTEMPTS) refuseSilently('otp_attempts_exceeded');
    const problem = codes.take(body.phone_number, body.otp);
    if (problem === 'old') refuseSilently('otp_expired');
    if (problem === 'wrong') {
      invitation.failed += 1;
      refuseSilently(invitation.failed < ATTEMPTS ? 'otp_incorrect' : 'otp_attempts_exceeded');
    }
    invitation.isVerified = true;
    return c.json({});
  });

  api.post(path, async (c) => {
    const account = sessions.accountOf(c);
    const parent = await readBody(c, {
      phone_number: text,
      first_name: string(),
      last_name: string(),
    });
    const { phone_number, first_name, last_name } = parent;
    if (!invitationOf(account, phone_number).isVerified)
      refuseSilently('parent_phone_not_verified');
    checkNumber(account, phone_number);
    if (!first_name.trim() || !last_name.trim()) {
      return c.json({ first_name: ['A parent has a first and a last name.'] }, 400);
    }
    const { profile } = records.of(account);
    return c.json(profile.invite({ phone_number, first_name, last_name }), 201);
  });
};
