const nameParts = (name: string): string[] => name.split(/\s+/).filter(Boolean);

export const hasFullName = (name: string): boolean => nameParts(name).length > 1;

/** The last word is the family name. */
export function splitName(name: string): { first_name: string; last_name: string } {
  const parts = nameParts(name);
  const last_name = parts.pop() ?? '';
  return { first_name: parts.join(' '), last_name };
}

/** Spacing, letter case and the Turkish kinds of "i" make no difference. */
const comparable = (name: string) =>
  nameParts(name).join(' ').replace(/[İIı]/g, 'i').toLocaleLowerCase('tr-TR');

export function isSameNameAsStudent(
  name: string,
  { first_name = '', last_name = '' }: { first_name?: string; last_name?: string } = {},
): boolean {
  const student = comparable(`${first_name} ${last_name}`);
  return student !== '' && student === comparable(name);
}
