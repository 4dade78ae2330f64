/** The last part of a name or address, without query and fragment. */
export const baseNameOf = (nameOrUri: string): string =>
  nameOrUri.replace(/[?#].*$/s, '').replace(/^.*\//s, '');

/** In lower case, without the dot; empty when there is none. */
export function extensionOf(nameOrUri: string): string {
  const baseName = baseNameOf(nameOrUri);
  const dot = baseName.lastIndexOf('.');
  return dot < 0 ? '' : baseName.slice(dot + 1).toLowerCase();
}

export function withExtension(nameOrUri: string, extension: string): string {
  const baseName = baseNameOf(nameOrUri);
  const dot = baseName.lastIndexOf('.');
  const stem = dot > 0 ? baseName.slice(0, dot) : baseName;
  return `${stem || 'photo'}.${extension}`;
}
