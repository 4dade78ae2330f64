import type { ChatMessage } from '@/data/conversations/chatMessage';

/** A message of one conversation; the student's unless said otherwise. */
export const testMessage = (fields: Partial<ChatMessage> = {}): ChatMessage => ({
  id: 'm',
  conversationId: 'c',
  role: 'user',
  content: 'Türev nedir?',
  ...fields,
});

export const tutorAnswer = (params: Record<string, unknown>, widgetUuid = 'w') => ({
  widgetUuid,
  widgetName: 'tutor_answer',
  order: 0,
  params,
});
