const SESSION_SUBTYPES = new Set(['live_session_composer', 'followup_controller']);

export const isSessionSubtype = (subtype: string) => SESSION_SUBTYPES.has(subtype);

/** Where a campaign must not interrupt: photographing a question, and talking to a tutor. */
export const isProtectedSurface = (segments: readonly string[], isInSession: boolean) =>
  isInSession || segments.includes('qa');
