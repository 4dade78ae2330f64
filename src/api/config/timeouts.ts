/** Abort time of one API call, from sending to the end of the body. */
export const REQUEST_TIMEOUT = 10_000;

/** Abort time of signing in and of refreshing the session. */
export const AUTH_REQUEST_TIMEOUT = 20_000;
