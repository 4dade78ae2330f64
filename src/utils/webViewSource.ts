/** Also true when only the address's query ends in ".pdf". */
export const isPdfUrl = (address: string): boolean => /\.pdf(?=[?#]|$)/i.test(address);

export const isWebAddress = (address: string): boolean => /^https?:\/\//i.test(address);

/** Who answers at an address; what is no address stands for itself. */
export function hostOf(address: string): string {
  try {
    return new URL(address).host || address;
  } catch {
    return address;
  }
}

export const resolveWebViewSource = (address: string | undefined): string => address ?? '';

/** The folder that a page opened from a file may read: its own. Web addresses get none. */
export function readAccessFor(address: string): string | undefined {
  if (!address.startsWith('file://')) return undefined;
  const lastSlash = address.lastIndexOf('/');
  return lastSlash >= 'file:///'.length ? address.slice(0, lastSlash) : address;
}

/** The address as the `url` parameter of the "/document" and "/web" routes. */
export const toDocumentRouteUrl = (address: string): string => encodeURIComponent(address);
