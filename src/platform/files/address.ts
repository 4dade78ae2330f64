export const withoutSlash = (uri: string): string => uri.replace(/\/+$/, '');

export const addressIn = (directory: string, name: string): string =>
  `${withoutSlash(directory)}/${encodeURIComponent(name)}`;

export const parentOf = (uri: string): string => uri.slice(0, uri.lastIndexOf('/'));

export const nameOf = (uri: string): string =>
  decodeURIComponent(uri.slice(uri.lastIndexOf('/') + 1));
