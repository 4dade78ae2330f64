const NEAR_END = 8;

type Reading = {
  /** How far the text is scrolled. */
  offset: number;
  /** Heights; 0 while they are unknown. */
  viewport: number;
  content: number;
};

/** Whether the end of a text has been in sight. */
export const isReadToEnd = ({ offset, viewport, content }: Reading): boolean =>
  viewport > 0 && content > 0 && content - offset - viewport <= NEAR_END;
