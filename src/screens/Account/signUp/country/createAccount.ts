import { queryClient } from '@/api/queryClient';
import { blockAccount } from '@/api/session/blockAccount';
import { fetchMe, type MeResponse, resolveAccountState } from '@/data/account/meResponse';
import type { NewUser } from '@/data/account/newAccount';
import { useOnboardingStore } from '@/data/account/onboardingStore';
import { countryEducationQuery } from '@/data/configuration/useCountryEducation';
import {
  countryFailure,
  createUserFailure,
  existingAccountFailure,
  type SignUpFailure,
} from './signUpFailure';

interface ServerName {
  first_name?: string | null;
  last_name?: string | null;
}

/** The server may write the name in its own way; from here on the app does as well. */
function rememberServerName(user: ServerName): void {
  const firstName = user.first_name?.trim();
  if (!firstName) return;
  const { setName, setFirstName } = useOnboardingStore.getState();
  setName(`${firstName} ${user.last_name?.trim() ?? ''}`.trim());
  setFirstName(firstName);
}

/** Fails at once without a connection: the student is waiting. */
const readCountry = (isoCode: string) =>
  queryClient.fetchQuery({ ...countryEducationQuery(isoCode), networkMode: 'always' });

/** Takes over what the student's own account says. */
async function adoptAccount(me: MeResponse, isoCode: string): Promise<SignUpFailure | null> {
  rememberServerName(me);
  const accountState = resolveAccountState(me);
  if (accountState) {
    blockAccount(accountState, 'country_select');
    return null;
  }
  const { id = null, iso_code } = me.country ?? {};
  if (!iso_code || iso_code === isoCode) return null;
  const signUp = useOnboardingStore.getState();
  signUp.setSelectedCountry(iso_code);
  signUp.setSelectedCountryId(id);
  return readCountry(iso_code).then(() => null, countryFailure);
}

/**
 * Makes the account with the name given before, or takes over the one that is there. Gives what
 * speaks against it. The country's choices are in the cache by then.
 */
export async function createAccount(
  isoCode: string,
  create: (user: NewUser) => Promise<ServerName>,
): Promise<SignUpFailure | null> {
  const signUp = useOnboardingStore.getState();
  try {
    const country = await readCountry(isoCode).catch(countryFailure);
    if ('kind' in country) return country;
    signUp.setSelectedCountryId(country.id);
    rememberServerName(await create({ full_name: signUp.name, country_id: country.id }));
    signUp.setAccountCreatedThisSignUp(true);
    return null;
  } catch (error) {
    const failure = createUserFailure(error);
    if (failure.kind !== 'checkExistingAccount') return failure;
    return fetchMe().then(
      (me) => adoptAccount(me, isoCode),
      (refusal) => existingAccountFailure(refusal, failure.conflictKey),
    );
  }
}
