/** {{name}} or %{name}; the name is everything between the braces, commas and spaces included. */
const PLACEHOLDER = /(?:\{\{|%\{(?!\{))(.*?)\}\}?/g;

export type PlaceholderValues = { [name: string]: string | number | null | undefined };

/** Fills a text in one pass, so that braces inside a value stay. What has no value stays too. */
export function fillPlaceholders(text: string, values: PlaceholderValues): string {
  return text.replace(PLACEHOLDER, (placeholder, name: string) =>
    String(values[name] ?? placeholder),
  );
}

const placeholdersOf = (text: string) => (text.match(PLACEHOLDER) ?? []).sort().join('\n');

/** Whether a text from the server may replace a built-in one. */
export function acceptsCopyOverride(builtIn: string | undefined, candidate: unknown): boolean {
  return (
    builtIn !== undefined &&
    typeof candidate === 'string' &&
    candidate.trim() !== '' &&
    placeholdersOf(candidate) === placeholdersOf(builtIn)
  );
}
