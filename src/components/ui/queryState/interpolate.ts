type Values = Readonly<Record<string, string | number | null | undefined>>;

/** Fills the `{{name}}` places of a label; a name without a value leaves nothing behind. */
export const interpolate = (template: string, values: Values): string =>
  template.replace(/\{\{(\w+)\}\}/g, (_, name: string) => String(values[name] ?? ''));
