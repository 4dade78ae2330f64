/**
 * For the content of a list without rows: what stands in their place takes the room that is left.
 * The page needs to be told.
 */
export const FILLED = { display: 'flex', flexDirection: 'column', flexGrow: 1 } as const;
