import { asList, asObject, asText } from '@/utils/jsonObject';

/** What the server puts in the place of a conversation's composer. */
export type ConversationComponent = {
  type: string;
  /** "default_composer", "choice_prompter", "live_session_composer" or "followup_controller". */
  subtype: string;
  state?: string | null;
  params?: unknown;
};

export const DEFAULT_COMPOSER: ConversationComponent = {
  type: 'message_composer',
  subtype: 'default_composer',
  state: 'idle',
  params: null,
};

/** Null for what names no control. */
export function toConversationComponent(value: unknown): ConversationComponent | null {
  const raw = asObject(value);
  const subtype = asText(raw?.subtype);
  if (!raw || !subtype) return null;
  return {
    type: asText(raw.type) ?? '',
    subtype,
    state: asText(raw.state) ?? null,
    params: raw.params ?? null,
  };
}

export function toConversationComponents(value: unknown): ConversationComponent[] {
  return asList(value).flatMap((item) => toConversationComponent(item) ?? []);
}
