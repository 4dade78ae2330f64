import { WEBSITE_ORIGIN } from '@/utils/webOrigins';
import { API_BASE_URL, API_BASE_URL_V2 } from './origins';

/** The product's web sites, its servers and the hosts of its files all lie in this domain. */
const PRODUCT_HOST = /^https:\/\/([a-z\d-]+\.)*tovrin\.example$/i;

/** Nothing but a plain host may stand before the path: no user name, no backslash. */
const ORIGIN = /^https?:\/\/[a-z\d.-]+(:\d+)?(?=[/?#]|$)/i;

/** A build for tests has a site and servers elsewhere. */
const ownOrigins = [WEBSITE_ORIGIN, API_BASE_URL, API_BASE_URL_V2];

/** Whether a page or file comes from the product itself. */
export function isProductAddress(address: string): boolean {
  const origin = ORIGIN.exec(address)?.[0];
  return origin !== undefined && (PRODUCT_HOST.test(origin) || ownOrigins.includes(origin));
}
