import type { Consent } from '@/data/conversations/consent';
import type { ConversationComponent } from '@/data/conversations/conversationComponent';
import type { ComposerStatus } from '@/data/conversations/expertTurn';
import type { TranslationKey } from '@/localization';
import { asObject } from '@/utils/jsonObject';
import { toChoicePromptPayload } from '../surfaces/choicePrompt/choicePromptPayload';

export type SlotSurface = 'choicePrompt' | 'followup' | 'loadError' | null;

const REQUIRED_KEYS: ReadonlyMap<string, readonly string[]> = new Map([
  ['followup_controller', ['search_id', 'expires_at']],
  ['live_session_composer', ['session_started_at']],
]);

/** Whether the slot holds this control with all that it can't do without. */
export function isComponent(component: ConversationComponent | null, subtype: string): boolean {
  const params = asObject(component?.params);
  const keys = REQUIRED_KEYS.get(subtype) ?? [];
  return component?.subtype === subtype && params !== null && keys.every((key) => key in params);
}

type SlotState = {
  component: ConversationComponent | null;
  conversationUuid: string | null;
  isMessagesLoading: boolean;
  componentsHydrationFailed: boolean;
  loadError: boolean;
  isNotFound: boolean;
};

/** What stands in the composer's place. */
export function slotSurface(state: SlotState): SlotSurface {
  const { component, conversationUuid } = state;
  if (state.loadError || state.isNotFound || state.isMessagesLoading) return null;
  if (component?.subtype === 'choice_prompter' && toChoicePromptPayload(component.params)) {
    return 'choicePrompt';
  }
  if (isComponent(component, 'followup_controller') && conversationUuid) return 'followup';
  return state.componentsHydrationFailed ? 'loadError' : null;
}

const COMPOSERS = ['default_composer', 'followup_controller', 'live_session_composer'];

export const isUnknownComponent = (
  component: ConversationComponent | null,
  surface: SlotSurface,
): boolean => surface === null && component !== null && !COMPOSERS.includes(component.subtype);

type ComposerState = SlotState & {
  composerStatus: ComposerStatus;
  isComponentsHydrated: boolean;
  consent: Consent;
};

export function slotStatus(state: ComposerState): ComposerStatus {
  const isClosed =
    state.component?.state === 'disabled' ||
    (state.conversationUuid !== null && !state.isComponentsHydrated) ||
    state.loadError ||
    state.isNotFound ||
    state.consent !== 'granted';
  return isClosed ? 'disabled' : state.composerStatus;
}

/** What the empty composer says. */
export function placeholderKey({
  status,
  consent,
  showNotSent,
  hasQueuedSend,
  isTutorAwaited,
}: {
  status: ComposerStatus;
  consent: Consent;
  showNotSent: boolean;
  hasQueuedSend: boolean;
  /** A human tutor has the question, or is being looked for. */
  isTutorAwaited: boolean;
}): TranslationKey {
  if (consent !== 'granted') return 'v3.aiDisclaimer.locked.title';
  if (showNotSent) return 'v3.chat.qanda.composer.notSentPlaceholder';
  if (hasQueuedSend && status === 'idle') return 'v3.chat.composer.queuedHint';
  if (isTutorAwaited) return 'v3.chat.qanda.composer.expertWaitingPlaceholder';
  if (status === 'thinking' || status === 'streaming') {
    return 'v3.chat.qanda.composer.aiThinkingPlaceholder';
  }
  return 'v3.chat.composer.placeholder';
}
