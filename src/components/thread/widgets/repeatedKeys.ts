/** A key for each text: equal ones are told apart by a number from their second time on. */
export function repeatedKeys(texts: readonly string[]): string[] {
  const seen = new Map<string, number>();
  return texts.map((text) => {
    const repetition = seen.get(text) ?? 0;
    seen.set(text, repetition + 1);
    return repetition === 0 ? text : `${text}#${repetition}`;
  });
}
