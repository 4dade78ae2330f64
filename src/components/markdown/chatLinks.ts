import { router } from 'expo-router';
import { Linking } from 'react-native';
import { isProductAddress } from '@/api/config/productHosts';
import { documentHref } from '@/components/media/documents/documentHref';
import { Logger } from '@/utils/logger';
import { isPdfUrl } from '@/utils/webViewSource';

export type ChatLinkTarget = { kind: 'in-app-browser' | 'external' | 'ignore'; url: string };

const SCHEME = /^([a-z][a-z\d+.-]*):/i;
const OTHER_APPS = new Set(['mailto', 'tel', 'sms', 'whatsapp', 'tg', 'viber']);

export function resolveChatLink(address: string): ChatLinkTarget {
  const url = address.trim();
  const scheme = SCHEME.exec(url)?.[1]?.toLowerCase() ?? '';
  if (scheme === 'http' || scheme === 'https') return { kind: 'in-app-browser', url };
  return { kind: OTHER_APPS.has(scheme) ? 'external' : 'ignore', url };
}

/**
 * Whoever gets a text into a question can have a link written into the answer. A stranger's page
 * belongs in the browser, which shows its address and asks before it may use the camera. A PDF is
 * drawn by the app and can do nothing.
 */
const staysInApp = (url: string) => isProductAddress(url) || isPdfUrl(url);

function openInApp(url: string) {
  try {
    router.push(documentHref({ url, title: url }));
  } catch (error) {
    Logger.error('Chat link: in-app browser push failed', error);
  }
}

/** Android tells no app which others are installed: only opening the address shows it. */
async function openOutside(url: string) {
  try {
    await Linking.openURL(url);
  } catch (error) {
    Logger.warn('Chat link: no installed app opened this address', error);
  }
}

/** Opens what an answer links to: our own pages in the app, everything else where it belongs. */
export function openChatLink(address: string): void {
  const { kind, url } = resolveChatLink(address);
  if (kind === 'ignore') Logger.warn('Chat link: unsupported scheme, ignored', url);
  else if (kind === 'in-app-browser' && staysInApp(url)) openInApp(url);
  else void openOutside(url);
}

export const handleChatLinkPress = ({ url }: { url: string }) => openChatLink(url);
