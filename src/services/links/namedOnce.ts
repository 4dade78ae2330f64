/**
 * A path in which each parameter is named once, by the first of its values: for one that is named
 * again the router would give the screen a list, which none expects.
 */
export const namedOnce = (path: string): string =>
  path.replace(/^([^?#]*\?)([^#]*)/, (_, screen: string, query: string) => {
    const names = new Set<string>();
    const first = query.split('&').filter((parameter) => {
      const [name = ''] = new URLSearchParams(parameter).keys();
      return names.size < names.add(name).size;
    });
    return screen + first.join('&');
  });
