/*
 * Wraps one stored conversation with the ways to change it and tell the apps. write stores a
 * message silently and show announces it; say does both at once, while a student's message is
 * written first and shown later. change, updateCard and place alter the conversation and then send
 * what is new. A thread keeps no state of its own, so several may stand for one conversation.
 */
import { randomUUID } from 'node:crypto';
import {
  type Component,
  type ContentPart,
  type Conversation,
  defaultComposer,
  type Message,
} from '../../record/conversations';
import { previewOf } from './preview';

export type Thread = ReturnType<typeof threadOf>;
export type Tell = (action: string, payload: object) => void;
export type NewPart = Omit<ContentPart, 'order'>;

const now = () => new Date().toISOString();

/** One conversation. Whatever changes in it is told to the student's open apps. */
export function threadOf(conversation: Conversation, tell: Tell) {
  const tellOfIt: Tell = (action, payload) =>
    tell(action, { conversation_uuid: conversation.uuid, ...payload });

  const change = (changes: Partial<Conversation>) => {
    Object.assign(conversation, changes);
    // Tags and messages are set on the conversation but not sent with the update.
    const { tags: _, messages: __, ...visible } = changes;
    tell('conversation_updated', { uuid: conversation.uuid, ...visible });
  };

  const write = (
    sender: Message['sender'],
    contents: NewPart[],
    uuid: string = randomUUID(),
  ): Message => {
    const message: Message = {
      uuid,
      conversation_uuid: conversation.uuid,
      sender,
      contents: contents.map((part, order) => ({ ...part, order }) as ContentPart),
      feedback: null,
      parent_message_uuid: null,
      message_metadata: {},
    };
    conversation.messages.push(message);
    // A separator has no preview, so the one before it stays.
    conversation.last_message = previewOf(message) ?? conversation.last_message;
    conversation.modified_at = now();
    return message;
  };

  /** Shows a message that is written already, and what it changes in the list. */
  const show = (message: Message, changes: Partial<Conversation> = {}) => {
    tell('conversation_message_created', message);
    // Read when the message is shown, not when it was written, so a delayed show sends the list's
    // present values.
    const { modified_at, last_message } = conversation;
    change({ modified_at, last_message, ...changes });
  };

  return {
    conversation,
    tell: tellOfIt,
    change,
    write,
    show,

    say(sender: Message['sender'], contents: NewPart[], changes?: Partial<Conversation>): Message {
      const message = write(sender, contents);
      show(message, changes);
      return message;
    },

    /** Replaces what a card shows. */
    updateCard(
      message: Message,
      params: Record<string, unknown>,
      changes: Partial<Conversation> = {},
    ) {
      const [part] = message.contents;
      // A card has to be the first part of its message; for others nothing happens.
      if (part?.type !== 'widget') return;
      part.params = params;
      const { type: _, ...widget } = part;
      tellOfIt('conversation_message_widget_updated', { message_uuid: message.uuid, ...widget });
      // previewOf reads the card's state, so this must come after the new params are set.
      change({ modified_at: now(), last_message: previewOf(message), ...changes });
    },

    composer: (): Component => conversation.components.at(-1) ?? defaultComposer,

    place(component: Component): void {
      // Replaces the whole list, so composer then finds this component, and one that was there
      // before is gone.
      conversation.components = [component];
      tellOfIt('conversation_component_updated', component);
    },
  };
}
