import { apiGet, apiPost } from '@/api/client';
import { API_BASE_URL_VYO } from '@/api/config';
import { generateUUID } from '@/utils/uuid';
import type { UploadedAttachment } from './messageService';

export const generateConversationUuid = generateUUID;

export type CreateConversationVariables = {
  uuid?: string;
  agentIdentifier?: string;
  initialMessage?: {
    uuid: string;
    text: string;
    attachments?: UploadedAttachment[];
    metadata?: Record<string, unknown>;
  };
};

/** A conversation with a tutor. */
export type Conversation = { uuid: string };

export const fetchConversation = (id: string) =>
  apiGet<Conversation>(`${API_BASE_URL_VYO}/conversations/${encodeURIComponent(id)}`);

/** Identifiers in a create answer; servers differ in which of them they name. */
type Identified = { uuid?: string | null; id?: string | number | null };
type CreatedConversation = Identified & { conversation?: Identified | null };

/** Gives the conversation's uuid as the server names it. */
export async function createConversation({
  uuid = generateConversationUuid(),
  agentIdentifier = 'vyo_chat',
  initialMessage,
}: CreateConversationVariables = {}): Promise<string> {
  const created = await apiPost<CreatedConversation | undefined>(
    `${API_BASE_URL_VYO}/conversations`,
    {
      uuid,
      agent_identifier: agentIdentifier,
      ...(agentIdentifier !== 'vyo_qa' && { type: 'base' }),
      ...(initialMessage && {
        message: {
          uuid: initialMessage.uuid,
          text: initialMessage.text,
          attachments: initialMessage.attachments ?? [],
          ...(initialMessage.metadata && { metadata: initialMessage.metadata }),
        },
      }),
    },
  );
  const conversation = created?.conversation;
  return String(created?.uuid ?? conversation?.uuid ?? created?.id ?? conversation?.id ?? uuid);
}
