/** Opens the system's choice of apps and people to send a text to; fails when there is none. */
export type ShareText = (text: string) => Promise<void>;
