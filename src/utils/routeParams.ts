type RouteParams = Record<string, string | number | undefined>;

/**
 * Texts for a screen's parameters, to be passed through once where the screen is opened. The
 * router decodes them once more than it encodes them, which would damage every "%".
 */
export function routeParams<Params extends RouteParams>(params: Params): Params {
  const encoded = Object.entries(params).map(([name, value]) => [
    name,
    typeof value === 'string' ? value.replaceAll('%', '%25') : value,
  ]);
  return Object.fromEntries(encoded);
}
