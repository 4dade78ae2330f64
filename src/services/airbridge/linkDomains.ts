const LINK_DOMAINS = ['airbridge.io', 'abr.ge'];

function hostOf(link: string): string | undefined {
  const authority = /:\/\/([^/?#]*)/.exec(link)?.[1];
  return authority?.replace(/^.*@/, '').replace(/:.*$/, '').toLowerCase();
}

/** Links of the attribution service. Its SDK opens them and hands over the link behind them. */
export function isAirbridgeLink(link: string): boolean {
  const host = hostOf(link);
  return LINK_DOMAINS.some((domain) => host === domain || host?.endsWith(`.${domain}`));
}
