export const COACH_MESSAGES_ROUTE = '/coaching/messages';

/** Whether the thread with the coach is on screen. */
export const isCoachMessagesPath = (pathname: string) => pathname.startsWith(COACH_MESSAGES_ROUTE);
