import type Katex from 'katex';
import { useEffect, useSyncExternalStore } from 'react';
import { preinit } from 'react-dom';
import {
  loadParser,
  parseMarkdownSync,
} from 'react-native-enriched-markdown/lib/module/web/parseMarkdown';
import { createSignal } from '@/utils/signal';

/** What a page needs to draw markdown; too large for the start of the app. */
export type PageTools = { parse: typeof parseMarkdownSync; katex: typeof Katex };

const FORMULA_STYLES = '/katex/katex.min.css';

/** Null when they could not be fetched. */
let tools: PageTools | null | undefined;
let isLoading = false;
const changed = createSignal();

async function load(): Promise<PageTools> {
  preinit(FORMULA_STYLES, { as: 'style' });
  const [{ default: katex }] = await Promise.all([import('katex'), loadParser()]);
  return { parse: parseMarkdownSync, katex };
}

/** Fetches the tools ahead of the first text, which else is blank for a moment. */
export async function prepareMarkdown(): Promise<void> {
  if (tools || isLoading) return;
  isLoading = true;
  tools = await load().catch(() => null);
  isLoading = false;
  changed.notify();
}

/** False until markdown can be drawn, or is known not to be: then its source is shown. */
export const useMarkdownReady = (): boolean =>
  useSyncExternalStore(changed.subscribe, () => tools !== undefined);

export function usePageTools(): PageTools | null | undefined {
  useEffect(() => void prepareMarkdown(), []);
  return useSyncExternalStore(changed.subscribe, () => tools);
}
