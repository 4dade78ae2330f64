/** The comment as the server takes it: one without text is none. */
export const normalizeRatingComment = (comment: string): string | null => comment.trim() || null;
