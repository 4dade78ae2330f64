export const withoutSlash = (uri: string): string => uri.replace(/\/+$/, '');

export const addressIn = (directory: string, name: string): string =>
  `${withoutSlash(directory)}/${encodeURIComponent(name)}`;

export const parentOf = (uri: string): string => uri.slice(0, uri.lastIndexOf('/'));

export const nameOf = (uri: string): string =>
  decodeURIComponent(uri.slice(uri.lastIndexOf('/') + 1));

/** With everything escaped that may not stand in an address, which the phone refuses to load. */
export const strictAddress = (address: string): string =>
  address.replace(/%(?![\da-f]{2})|[^\w\-.~:/?#@!$&'()*+,;=%]/giu, (part) =>
    encodeURIComponent(part),
  );

/** Android's picker names a folder by its tree, but opens only at the folder's document. */
export const documentOfTree = (uri: string): string =>
  uri.replace(/\/tree\/([^/]+)$/, '$&/document/$1');

/** Whether a folder holds a file. The phone decodes addresses, so "%2E%2E" leads out of it too. */
export function isInside(directory: string, uri: string): boolean {
  try {
    return uri.startsWith(`${directory}/`) && !decodeURIComponent(uri).includes('..');
  } catch {
    return false;
  }
}
