import { boolean, nullish, optional, pipe, regex, string } from 'valibot';
import {
  type Account,
  internationalNumber,
  type Phone,
  type Schooling,
  studentProfileOf,
} from '../accounts';
import { readBody, refuse, text, wholeNumber } from '../answers';
import { countries, levelsOf, type Named } from '../countries';
import type { Area } from '../world';

const phoneFields = { country_code: wholeNumber, number: pipe(string(), regex(/^\d{4,14}$/)) };

const noUser = () => refuse(404, 'user_not_found', 'This sign-in has no user yet.');
const noStudent = () => refuse(404, 'student_not_found', 'This user has no student profile.');

function meAnswer(account: Account) {
  const user = account.user ?? noUser();
  return {
    id: account.id,
    first_name: user.firstName,
    last_name: user.lastName,
    email: account.email ?? `${account.id}@generated.tovrin.test`,
    is_generated_email: account.email === undefined,
    phone_number: account.phone ? internationalNumber(account.phone) : null,
    country: user.country,
    profiles: account.profiles
      .filter((profile) => profile.state === 'active')
      .map(({ id, type }) => ({
        id,
        type,
        academic_profile_confirmation_due: account.academicProfileConfirmationDue,
        phone_number_due: account.phoneNumberDue,
      })),
    inactive_profiles: account.profiles
      .filter((profile) => profile.state !== 'active')
      .map(({ type, state }) => ({ type, state })),
  };
}

/** The record of the older API, which the app still reads for a few fields. */
function studentAnswer(account: Account) {
  const user = account.user ?? noUser();
  const profile = studentProfileOf(account) ?? noStudent();
  const { country_name: name, ...country } = user.country;
  const { schooling } = account;
  return {
    id: profile.id,
    user_id: String(account.id),
    first_name: user.firstName,
    last_name: user.lastName,
    email: account.email ?? '',
    phone_number: account.phone
      ? { number: account.phone.number, country_code: account.phone.countryCode }
      : null,
    grade: schooling?.grade?.name ?? '',
    paths: schooling?.exam ? [{ id: schooling.exam.id, name: schooling.exam.name }] : [],
    path_group: schooling ? { id: schooling.level.id, name: schooling.level.name } : null,
    config: null,
    country: { ...country, name },
    is_vyo_enabled: true,
    is_notification_permission_granted: false,
    timezone: country.timezone,
  };
}

const refuseSignUp = (key: string, message: string): never =>
  refuse(400, key, message, { localization_key: key });

/** The app checks the same before it sends a name. */
function splitName(fullName: string) {
  const parts = fullName.trim().split(/\s+/);
  const lastName = parts.length > 1 ? (parts.pop() ?? '') : '';
  const firstName = parts.join(' ');
  const lettersIn = (name: string) => name.match(/\p{L}/gu)?.length ?? 0;
  const refuseName = (key: string) => refuseSignUp(key, 'This name cannot be used.');
  if (!lastName) refuseName('surname_required');
  if (lettersIn(firstName) < 2) refuseName('first_name_too_short');
  if (lettersIn(lastName) < 2) refuseName('surname_too_short');
  if (firstName.length > 30) refuseName('first_name_too_long');
  if (lastName.length > 150) refuseName('surname_too_long');
  return { firstName, lastName };
}

/** Addresses under these names can sign in, but get no account. */
const refusedAddresses = {
  invalid_email_tld: /\.invalid$/,
  disposable_email: /@disposable\./,
};

function checkAddress(email = ''): void {
  for (const [key, pattern] of Object.entries(refusedAddresses)) {
    if (pattern.test(email)) refuseSignUp(key, 'This address cannot be used.');
  }
}

const phoneCodeKeys = { wrong: 'invalid_verification_code', old: 'verification_code_expired' };

/** The signed-in user, the student profile and what signing up writes of both. */
export const user: Area = (api, { accounts, codes, records, sessions }, doors) => {
  /** What an account is asked for at its next launch. */
  doors.post('/due', async (c) => {
    const due = await readBody(c, {
      account: text,
      confirmation: optional(boolean(), false),
      phone: optional(boolean(), false),
    });
    const account = accounts.named(due.account);
    account.academicProfileConfirmationDue = due.confirmation;
    account.phoneNumberDue = due.phone;
    if (due.phone) account.phone = undefined;
    return c.body(null, 204);
  });

  /** A number belongs to one account, and an account keeps its number. */
  const checkOwner = (account: Account, phone: Phone) => {
    const owner = accounts.withPhone(phone);
    if (owner === account) return;
    if (owner) refuseSignUp('phone_already_exists', 'This number belongs to another account.');
    if (account.phone) refuseSignUp('phone_change_not_supported', 'This account has a number.');
  };

  api.get('/api/user/v1/me', (c) => c.json(meAnswer(sessions.accountOf(c))));
  api.get('/v4/students/me/', (c) => {
    const account = sessions.accountOf(c);
    const { examClub, profile } = records.of(account);
    const { share_message, campaign, ...code } = profile.referral;
    return c.json({
      ...studentAnswer(account),
      ...examClub.profile,
      referral_code: {
        ...code,
        referral_share_message: share_message,
        referral_campaign: campaign,
      },
    });
  });

  api.post('/api/user/v1', async (c) => {
    const account = sessions.accountOf(c);
    const body = await readBody(c, { full_name: text, country_id: wholeNumber });
    const country = countries.find((entry) => entry.id === body.country_id);
    if (!country) return refuse(400, 'country_invalid', 'This country is not known.');
    if (account.user) return refuse(409, 'user_already_exists', 'This user exists already.');
    checkAddress(account.email);
    account.user = { ...splitName(body.full_name), country };
    return c.json(meAnswer(account), 201);
  });

  api.post('/api/user/v1/me/marketing-consent', async (c) => {
    sessions.accountOf(c);
    await readBody(c, { granted: boolean() });
    return c.body(null, 204);
  });

  api.post('/api/user/v1/me/phone/verification', async (c) => {
    const account = sessions.accountOf(c);
    const body = await readBody(c, phoneFields);
    const phone = { countryCode: body.country_code, number: body.number };
    checkOwner(account, phone);
    return c.json(codes.send(internationalNumber(phone)));
  });

  api.post('/api/user/v1/me/phone', async (c) => {
    const account = sessions.accountOf(c);
    const body = await readBody(c, { ...phoneFields, code: text });
    const phone = { countryCode: body.country_code, number: body.number };
    checkOwner(account, phone);
    codes.redeem(internationalNumber(phone), body.code, phoneCodeKeys);
    account.phone = phone;
    account.phoneNumberDue = false;
    return c.json({ phone_number: internationalNumber(phone) });
  });

  api.get('/api/student/v1/me', (c) => {
    const account = sessions.accountOf(c);
    const schooling = account.schooling ?? noStudent();
    return c.json({ ...schooling, referral: records.of(account).profile.referral });
  });

  api.post('/api/student/v1', async (c) => {
    const account = sessions.accountOf(c);
    const body = await readBody(c, {
      level_id: wholeNumber,
      grade_id: nullish(wholeNumber),
      exam_id: nullish(wholeNumber),
      track_id: nullish(wholeNumber),
    });
    const levels = levelsOf((account.user ?? noUser()).country);

    const pick = <T extends Named>(options: T[] | undefined, id?: number | null): T | null => {
      if (id == null) return null;
      const found = options?.find((option) => option.id === id);
      return found ?? refuse(400, 'schooling_invalid', `There is no choice ${id} here.`);
    };
    const named = (item: Named | null) => item && { id: item.id, name: item.name };

    const level = pick(levels, body.level_id) ?? noStudent();
    const grade = pick(level.grades, body.grade_id);
    const exam = pick(level.exams ?? grade?.exams, body.exam_id);
    const track = pick(exam?.tracks, body.track_id);
    const schooling: Schooling = {
      level: { id: level.id, name: level.name },
      grade: named(grade),
      exam: named(exam),
      track: named(track),
    };

    account.schooling = schooling;
    account.academicProfileConfirmationDue = false;
    if (!studentProfileOf(account)) {
      account.profiles.push({ id: account.id + 4000, type: 'student', state: 'active' });
    }
    return c.json({ user_id: String(account.id), ...schooling }, 201);
  });
};
