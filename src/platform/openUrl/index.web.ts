/** Fails where the browser blocks the new tab, as it does some seconds after a press. */
export async function openUrl(url: string): Promise<void> {
  if (new URL(url, location.href).protocol === 'javascript:') {
    throw new Error('A script would run as part of the app.');
  }
  const page = window.open(url, '_blank');
  if (!page) throw new Error('The browser opened no tab.');
  page.opener = null;
}
