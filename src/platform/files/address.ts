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
