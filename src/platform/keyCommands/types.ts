/** What a key does, by the key's name in the browser. */
export type KeyCommands = Partial<Record<string, () => void>>;
