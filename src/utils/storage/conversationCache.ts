import { conversationCache } from './stores';

export const CONVERSATION_PERSISTER_PREFIX = 'vyo-conv';
export const CONVERSATION_INDEX_KEY = 'vyo-conv-index';
export const CONVERSATION_CACHE_MAX_PAGES = 25;
export const CONVERSATION_CACHE_MAX_AGE = 7 * 24 * 60 * 60 * 1000;
export const CONVERSATION_CACHE_BUSTER = 'v4-conv-pages+category';

export const readConversationCacheEntry = conversationCache.getItem;
export const writeConversationCacheEntry = conversationCache.setItem;
export const removeConversationCacheEntry = conversationCache.removeItem;
export const clearConversationCache = conversationCache.clear;

/** Keys of all stored pages and of their index. */
export function conversationCacheKeys(): string[] {
  return conversationCache.keys().filter((key) => key.startsWith(CONVERSATION_PERSISTER_PREFIX));
}
