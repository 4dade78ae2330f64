import type { Href } from 'expo-router';

/** The sheet in which the student rates a session. */
export const rateSessionHref = (id: number | string): Href => ({
  pathname: '/coaching/rate',
  params: { id },
});
