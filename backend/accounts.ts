import { parsePhoneNumberFromString } from 'libphonenumber-js';
import { refuse } from './answers';
import { type Country, type Named, turkey } from './countries';

export type Phone = { countryCode: number; number: string };

export type Schooling = {
  level: Named;
  grade: Named | null;
  exam: Named | null;
  track: Named | null;
};

export type Profile = {
  id: number;
  type: 'student' | 'parent';
  state: 'active' | 'inactive' | 'banned';
};

export type Account = {
  id: number;
  /** How the steering calls and the start-up text name a seeded account. */
  handle?: string;
  purpose?: string;
  email?: string;
  phone?: Phone;
  /** Absent until signing up has created the user. */
  user?: { firstName: string; lastName: string; country: Country };
  profiles: Profile[];
  schooling?: Schooling;
  isDisabled: boolean;
  academicProfileConfirmationDue: boolean;
  phoneNumberDue: boolean;
  /** The token of an account that is still signed in the older way. */
  legacyToken?: string;
};

export const internationalNumber = (phone: Phone): string => `+${phone.countryCode}${phone.number}`;

/** The two parts of a number in international form; nothing when no such number can exist. */
export function parsePhone(text: string): Phone | undefined {
  const parsed = parsePhoneNumberFromString(text);
  if (!parsed?.isPossible()) return undefined;
  return { countryCode: Number(parsed.countryCallingCode), number: parsed.nationalNumber };
}

export const studentProfileOf = (account: Account): Profile | undefined =>
  account.profiles.find((profile) => profile.type === 'student' && profile.state === 'active');

const blank = { isDisabled: false, academicProfileConfirmationDue: false, phoneNumberDue: false };

const twelfthGrade: Schooling = {
  level: { id: 2, name: 'Lise' },
  grade: { id: 112, name: '12. Sınıf' },
  exam: { id: 31, name: 'YKS (TYT + AYT)' },
  track: { id: 311, name: 'Sayısal' },
};

const eighthGrade: Schooling = {
  level: { id: 1, name: 'Ortaokul' },
  grade: { id: 18, name: '8. Sınıf' },
  exam: { id: 21, name: 'LGS' },
  track: null,
};

function seed(
  id: number,
  handle: string,
  purpose: string,
  name: [first: string, last: string] | undefined,
  more: Partial<Account>,
): Account {
  return {
    ...blank,
    id,
    handle,
    purpose,
    email: `${handle}@tovrin.test`,
    phone: { countryCode: 90, number: `50123456${String(id % 100).padStart(2, '0')}` },
    user: name && { firstName: name[0], lastName: name[1], country: turkey },
    profiles: [],
    ...more,
  };
}

const seeds = (): Account[] => [
  seed(1001, 'student', 'in the middle of the school year', ['Elif Naz', 'Yıldız'], {
    profiles: [{ id: 5001, type: 'student', state: 'active' }],
    schooling: twelfthGrade,
  }),
  seed(1002, 'new', 'has no profile yet and goes on to sign-up', undefined, {}),
  seed(1003, 'disabled', 'every call is refused: the account is disabled', ['Mert', 'Aydın'], {
    profiles: [{ id: 5003, type: 'student', state: 'active' }],
    schooling: twelfthGrade,
    isDisabled: true,
  }),
  seed(1004, 'inactive', 'the student profile is inactive', ['Zeynep', 'Arslan'], {
    profiles: [{ id: 5004, type: 'student', state: 'inactive' }],
    schooling: eighthGrade,
  }),
  seed(1005, 'banned', 'the student profile is banned', ['Kerem', 'Şahin'], {
    profiles: [{ id: 5005, type: 'student', state: 'banned' }],
    schooling: eighthGrade,
  }),
  seed(1006, 'parent', 'is no student account', ['Ayşe', 'Yıldız'], {
    profiles: [{ id: 5006, type: 'parent', state: 'active' }],
  }),
  seed(1007, 'legacy', 'is still signed in the older way', ['Emre', 'Çelik'], {
    profiles: [{ id: 5007, type: 'student', state: 'active' }],
    schooling: eighthGrade,
    legacyToken: 'legacy-token-of-emre',
  }),
];

export type Accounts = ReturnType<typeof createAccounts>;

export function createAccounts() {
  const all = seeds();

  const withEmail = (email: string) => {
    const wanted = email.trim().toLowerCase();
    return all.find((account) => account.email?.toLowerCase() === wanted);
  };
  const withPhone = (phone: Phone) =>
    all.find(
      (account) =>
        account.phone?.number === phone.number && account.phone.countryCode === phone.countryCode,
    );

  const add = (identity: Pick<Account, 'email' | 'phone'>): Account => {
    const id = Math.max(...all.map((account) => account.id)) + 1;
    const account: Account = { ...blank, id, profiles: [], ...identity };
    all.push(account);
    return account;
  };

  return {
    all,
    withPhone,
    withId: (id: number) => all.find((account) => account.id === id),
    /** One of the seeded accounts, for the doors of tests. */
    named(handle: string): Account {
      const known = all.flatMap((account) => account.handle ?? []).join(', ');
      return (
        all.find((account) => account.handle === handle) ??
        refuse(404, 'unknown_account', `There is no account "${handle}", only: ${known}.`)
      );
    },
    withLegacyToken: (token: string) => all.find((account) => account.legacyToken === token),
    withEmailOrNew: (email: string) => withEmail(email) ?? add({ email: email.trim() }),
    withPhoneOrNew: (phone: Phone) => withPhone(phone) ?? add({ phone }),
  };
}
