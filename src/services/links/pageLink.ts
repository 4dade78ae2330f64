import { isProductAddress } from '@/api/config/productHosts';
import { decodeText } from '@/utils/decodeText';
import { hostOf } from '@/utils/webViewSource';

/** The screens that show a page or file from the web. */
const PAGE_PATH = /^\/(?<screen>web|document|(?:more\/)?settings\/webview)\?(?<query>[^#]*)/;

/** More often than the router and the screens together decode a link. */
const DECODING_ROUNDS = 8;

export type PageLink = { screen: string; address: string };

/** The page that a link's path asks the app to show; null for a path to anything else. */
export function parsePageLink(path: string): PageLink | null {
  const { screen, query = '' } = PAGE_PATH.exec(path)?.groups ?? {};
  if (!screen) return null;
  return { screen, address: new URLSearchParams(query).get('url') ?? '' };
}

/** Whether a page is the product's own, however often the address is decoded on its way. */
export function isOwnPage(address: string): boolean {
  let decoded = address;
  for (let round = 0; round < DECODING_ROUNDS; round += 1) {
    if (!isProductAddress(decoded)) return false;
    decoded = decodeText(decoded);
  }
  return true;
}

/** A link's path; a stranger's page in it bears its host's name, whatever the link calls it. */
export function withHonestTitle(path: string): string {
  const page = parsePageLink(path);
  if (!page) return path;
  // The router decodes each parameter twice.
  const address = decodeText(page.address);
  if (isOwnPage(address)) return path;
  const params = new URLSearchParams(path.split('?')[1]);
  params.set('url', encodeURIComponent(address));
  params.set('title', hostOf(address));
  return `/${page.screen}?${params}`;
}

/** Only the address is taken over: a stranger's link must not choose the title over a page. */
export const ownPagePath = ({ screen, address }: PageLink) =>
  `/${screen}?url=${encodeURIComponent(address.replaceAll('%', '%25'))}`;
