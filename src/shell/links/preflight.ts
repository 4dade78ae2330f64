import { fetchConversation } from '@/data/conversations/conversationService';
import { fetchContentItem } from '@/data/learning/learningService';
import type { RouteDestination } from '@/services/links/destination';

const PREFLIGHT_BUDGET_MS = 3000;

class PreflightExpired extends Error {
  constructor(budgetMs: number) {
    super(`pre-flight exceeded ${budgetMs}ms`);
    this.name = 'PreflightExpired';
  }
}

/** Asks whether what a destination shows still exists; nothing where there is no need to ask. */
export function preflightFor({
  pathname,
  params = {},
}: RouteDestination): Promise<unknown> | undefined {
  if (pathname === '/conversation/[id]') return fetchConversation(params.id ?? '');
  const isItem = pathname.startsWith('/learning/') && pathname.endsWith('/[itemId]');
  return isItem ? fetchContentItem(Number(params.itemId)) : undefined;
}

/** Fails when the request takes longer than a student should wait in front of an open app. */
export async function withPreflightBudget(request: Promise<unknown>): Promise<void> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const expiry = new Promise<never>((_, reject) => {
    timer = setTimeout(
      () => reject(new PreflightExpired(PREFLIGHT_BUDGET_MS)),
      PREFLIGHT_BUDGET_MS,
    );
  });
  try {
    await Promise.race([request, expiry]);
  } finally {
    clearTimeout(timer);
  }
}
