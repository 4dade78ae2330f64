const SCHEME = /^[a-z][a-z\d+.-]*:\/\//i;

export const withoutScheme = (link: string) => link.replace(SCHEME, '');

/** The path that a link of the app's own scheme names. A web link keeps its host in front. */
export const linkPath = (link: string) => `/${withoutScheme(link).replace(/^\//, '')}`;
