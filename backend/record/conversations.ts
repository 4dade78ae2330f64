import type { Named } from '../countries';
import { readContent } from './content';

export type ContentPart = {
  type: 'text' | 'image' | 'attachment' | 'widget' | 'choices' | 'session_separator';
  order: number;
  [field: string]: unknown;
};

export type Message = {
  uuid: string;
  conversation_uuid: string;
  sender: 'student' | 'vyo' | 'tutor' | 'system';
  contents: ContentPart[];
  feedback: { id: number; type: 0 | 1; created_at: string } | null;
  parent_message_uuid: string | null;
  message_metadata: Record<string, unknown>;
};

/** What stands in the place of the message field. */
export type Component = {
  type: 'message_composer';
  subtype: 'default_composer' | 'choice_prompter' | 'live_session_composer' | 'followup_controller';
  state: 'idle' | 'disabled';
  params: Record<string, unknown> | null;
};

export type Preview = { text: string; title_key: string | null; description_key: string | null };

export type Conversation = {
  uuid: string;
  title: string;
  emoji: string;
  agent_identifier: string;
  category: 'qa' | 'other';
  question_photo_url: string | null;
  question_target: 'tutor' | 'vyo' | null;
  subject: Named | null;
  created_at: string;
  modified_at: string;
  last_message: Preview | null;
  components: Component[];
  state: 'idle' | 'processing';
  processing_message_uuid: string | null;
  is_favourite: boolean;
  archived_at: string | null;
  folder: Named | null;
  unread_ai_count: number;
  unread_expert_count: number;
  /** Lists are filtered by them; no answer names them. */
  tags: number[];
  /** Oldest first. */
  messages: Message[];
};

export type Conversations = {
  conversations: Conversation[];
  folders: Named[];
  tags: Named[];
};

export const defaultComposer: Component = {
  type: 'message_composer',
  subtype: 'default_composer',
  state: 'idle',
  params: null,
};

export const newConversation = (uuid: string, agent: string): Conversation => {
  const now = new Date().toISOString();
  return {
    uuid,
    title: '',
    emoji: '',
    agent_identifier: agent,
    category: agent === 'vyo_qa' ? 'qa' : 'other',
    question_photo_url: null,
    question_target: null,
    subject: null,
    created_at: now,
    modified_at: now,
    last_message: null,
    components: [defaultComposer],
    state: 'idle',
    processing_message_uuid: null,
    is_favourite: false,
    archived_at: null,
    folder: null,
    unread_ai_count: 0,
    unread_expert_count: 0,
    tags: [],
    messages: [],
  };
};

/** What a twelfth grader has written with Vyo and with tutors by the middle of the year. */
export function conversationsOfTheYear(): Conversations {
  const { conversations, ...lists } = readContent<Conversations>('conversations.json');
  const threads = readContent<Record<string, Message[]>>('threads.json');
  return {
    ...lists,
    conversations: conversations.map((conversation) => ({
      ...conversation,
      messages: threads[conversation.uuid] ?? [],
    })),
  };
}
