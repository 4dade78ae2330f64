const EVENT_KINDS = ['live-lesson', 'group-guidance', 'parent-guidance', 'coaching'] as const;

/** What the calendar knows. What differs between them is a record over this type. */
export type EventKind = (typeof EVENT_KINDS)[number];

/** The kind that a server's type names; nothing for one that this version doesn't know. */
export const eventKindOf = (type: string): EventKind | undefined =>
  EVENT_KINDS.find((kind) => kind === type);
