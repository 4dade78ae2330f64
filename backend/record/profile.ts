import { readContent } from './content';

export type Parent = {
  key: string;
  first_name: string;
  last_name: string;
  phone_number: string | null;
  status: 'linked' | 'pending';
};

type Referral = {
  code: string;
  shareable_link: string | null;
  share_message: string;
  campaign: { owner_discount_value: string } | null;
};

type Content = {
  parents: Parent[];
  referral: Referral;
  /** By period. */
  usage: Record<string, Record<string, number>>;
};

/** Before the first day of use: no campaign runs for them, and there is nothing to count. */
function untouched(accountId: number): Content {
  const code = `TOVRIN${accountId}`;
  return {
    parents: [],
    referral: {
      code,
      shareable_link: null,
      share_message: `Tovrin'e ${code} koduyla katıl.`,
      campaign: null,
    },
    usage: {},
  };
}

export type Profile = ReturnType<typeof createProfile>;

/** What the settings show of a student. */
export function createProfile(isInMidYear: boolean, accountId: number) {
  const content = isInMidYear ? readContent<Content>('plan/account.json') : untouched(accountId);
  return {
    ...content,
    parentWith: (phone: string) => content.parents.find((one) => one.phone_number === phone),
    /** An invitation that is still open is sent once more. */
    invite(invited: Pick<Parent, 'first_name' | 'last_name'> & { phone_number: string }) {
      const known = content.parents.find((one) => one.phone_number === invited.phone_number);
      if (known) return { ...known, is_existing: true };
      const key = `parent-${content.parents.length + 1}`;
      const parent: Parent = { key, ...invited, status: 'pending' };
      content.parents.unshift(parent);
      return { ...parent, is_existing: false };
    },
  };
}
