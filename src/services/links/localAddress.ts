/** More often than the router and the screens together decode a link. */
const DECODING_ROUNDS = 8;

const ASCII_ESCAPE = /%([0-7][\da-f])/gi;
const ADDRESS_PARAMETER = /[?&]ur[li]=([^&]*)/g;
const INVISIBLE = /[\s+]|\p{Cc}/gu;
const SCHEME = /^([a-z][a-z\d+.-]*):/i;

function decode(link: string): string {
  return link.replace(ASCII_ESCAPE, (_, code: string) =>
    String.fromCharCode(Number.parseInt(code, 16)),
  );
}

/**
 * Whether a link asks a screen to show an address that is not on the web. Such a page could read
 * the app's own files, so no link from outside may choose one.
 */
export function carriesLocalAddress(link: string): boolean {
  let decoded = link;
  for (let round = 0; round < DECODING_ROUNDS; round += 1) decoded = decode(decoded);
  return [...decoded.matchAll(ADDRESS_PARAMETER)].some(([, address = '']) => {
    const scheme = SCHEME.exec(address.replace(INVISIBLE, ''))?.[1]?.toLowerCase();
    return scheme !== undefined && scheme !== 'https' && scheme !== 'http';
  });
}
