import { router } from 'expo-router';
import { Linking } from 'react-native';
import { documentHref } from '@/components/media/documents/documentHref';
import { Logger } from '@/utils/logger';

export type ChatLinkTarget = { kind: 'in-app-browser' | 'external' | 'ignore'; url: string };

const SCHEME = /^([a-z][a-z\d+.-]*):/i;
const OTHER_APPS = new Set(['mailto', 'tel', 'sms', 'whatsapp', 'tg', 'viber']);

export function resolveChatLink(address: string): ChatLinkTarget {
  const url = address.trim();
  const scheme = SCHEME.exec(url)?.[1]?.toLowerCase() ?? '';
  if (scheme === 'http' || scheme === 'https') return { kind: 'in-app-browser', url };
  return { kind: OTHER_APPS.has(scheme) ? 'external' : 'ignore', url };
}

function openInApp(url: string) {
  try {
    router.push(documentHref({ url, title: url }));
  } catch (error) {
    Logger.error('Chat link: in-app browser push failed', error);
  }
}

/** Android tells no app which others are installed: only opening the address shows it. */
async function openOtherApp(url: string) {
  try {
    await Linking.openURL(url);
  } catch (error) {
    Logger.warn('Chat link: no installed app opened this address', error);
  }
}

/** Opens what an answer links to: pages in the app, phone numbers and the like in their own. */
export function openChatLink(address: string): void {
  const { kind, url } = resolveChatLink(address);
  if (kind === 'in-app-browser') openInApp(url);
  else if (kind === 'external') void openOtherApp(url);
  else Logger.warn('Chat link: unsupported scheme, ignored', url);
}

export const handleChatLinkPress = ({ url }: { url: string }) => openChatLink(url);
