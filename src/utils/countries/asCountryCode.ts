/** A country's two upper-case letters, from a source that may write them otherwise or name none. */
export function asCountryCode(value: unknown): string | undefined {
  const code = typeof value === 'string' ? value.toUpperCase() : '';
  return /^[A-Z]{2}$/.test(code) ? code : undefined;
}
