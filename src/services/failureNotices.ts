import type { TranslationKey } from '@/localization';
import { createSignal } from '@/utils/signal';

export type FailureNotice = {
  error: unknown;
  copy?: { titleKey: TranslationKey; descriptionKey: TranslationKey };
};

/** Failures that somebody without a screen wants the student to know of. The shell shows them. */
export const failureNotices = createSignal<FailureNotice>();
