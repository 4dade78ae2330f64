import { decodeText } from '@/utils/decodeText';

/** Brackets would be a group of routes, which has no place in an address. */
const encode = (segment: string) =>
  encodeURIComponent(segment).replace(/[()]/g, (bracket) => (bracket === '(' ? '%28' : '%29'));

/**
 * The path in the app that a link names. The router reads many spellings as the same path, so a link
 * is judged by this one alone, and nothing else of it goes on to the router. Throws for a text that
 * is no link.
 */
export function linkPath(link: string): string {
  const { protocol, host, pathname, search, hash } = new URL(link, 'file:');
  // Behind the app's own scheme, the path begins where the host of a web address stands.
  const place = /^https?:$/.test(protocol) ? pathname : `${host}/${pathname}`;
  const segments = place
    .split('/')
    .map(decodeText)
    .filter((segment) => !['', '.', '..'].includes(segment));
  return `/${segments.map(encode).join('/')}${search}${hash}`;
}
