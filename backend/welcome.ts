import { type Accounts, internationalNumber } from './accounts';

/** How to reach the backend and how to sign in with each seeded account. */
export function welcome(address: string, accounts: Accounts): string {
  const rows = accounts.all.map(({ handle = '', email, phone, purpose, legacyToken }) => {
    const signIn = legacyToken
      ? `older session, token ${legacyToken}`
      : `${email} or ${phone && internationalNumber(phone)}`;
    return `  ${handle.padEnd(9)} ${signIn.padEnd(42)} ${purpose}`;
  });
  return [
    `Local backend at ${address}`,
    'Sign in with an e-mail address or phone number; the one-time code is printed here.',
    ...rows,
    '  Any other address signs up.',
    'In a chat, "eğitmenle görüşmek istiyorum" finds a tutor, "bana soru sor" lets you choose.',
    '',
  ].join('\n');
}
