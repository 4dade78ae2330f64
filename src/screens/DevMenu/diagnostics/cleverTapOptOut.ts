/** The keys under which the CRM keeps a student's refusal on iOS. */
export const cleverTapOptOutKeys = (accountId: string, cleverTapId: string) => ({
  optOut: `WizRocket${accountId}:OptOut:${cleverTapId}`,
  allowSystemEvents: `WizRocket${accountId}:OptOutAllowSystemEvents:${cleverTapId}`,
});

function flagText(value: unknown): string {
  if (value === undefined || value === null) return 'unset';
  return typeof value === 'string' ? JSON.stringify(value) : String(value);
}

function labelOf(optOut: unknown, allowSystemEvents: unknown): string {
  if (optOut === 0) return 'Opted in';
  if (optOut !== 1) return 'Not stored';
  return allowSystemEvents === 1 ? 'Partial Opt-In' : 'Complete Opt-Out';
}

export const describeCleverTapOptOut = (optOut: unknown, allowSystemEvents: unknown) => ({
  label: labelOf(optOut, allowSystemEvents),
  raw: `OptOut=${flagText(optOut)} · AllowSystemEvents=${flagText(allowSystemEvents)}`,
});
