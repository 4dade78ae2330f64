import type { QueryClient } from '@tanstack/react-query';
import { asText, type JsonObject } from '@/utils/jsonObject';
import { Logger } from '@/utils/logger';
import { mapChanged } from '@/utils/mapChanged';
import { toMessageWidget } from '../apiMessage';
import type { ChatMessage, MessageWidget } from '../chatMessage';
import { TUTOR_ANSWER_WIDGET } from '../expertTurn';
import { editThread } from './threadCache';

type Widgets = ChatMessage['widgets'];

/** A record of a message that brings no widgets says nothing about those already shown. */
export function preserveWidgets(
  incoming: Pick<ChatMessage, 'widgets'>,
  existing: Pick<ChatMessage, 'widgets'> | null | undefined,
): Widgets {
  return incoming.widgets?.length ? incoming.widgets : existing?.widgets;
}

function withWidget(widgets: MessageWidget[], widget: MessageWidget): MessageWidget[] {
  const isSame = ({ widgetUuid }: MessageWidget) => widgetUuid === widget.widgetUuid;
  return widgets.some(isSame)
    ? widgets.map((known) => (isSame(known) ? widget : known))
    : [...widgets, widget].sort((a, b) => a.order - b.order);
}

/** Writes a pushed widget into its message, which it may come before. */
export function upsertWidgetIntoMessages(
  messages: ChatMessage[],
  payload: JsonObject,
): ChatMessage[] {
  const widget = toMessageWidget(payload);
  const id = asText(payload.message_uuid);
  if (!widget || !id || widget.widgetName !== TUTOR_ANSWER_WIDGET) return messages;
  if (messages.some((message) => message.id === id)) {
    return mapChanged(messages, (message) =>
      message.id === id
        ? { ...message, widgets: withWidget(message.widgets ?? [], widget) }
        : message,
    );
  }
  const conversationId = asText(payload.conversation_uuid) ?? '';
  const placeholder: ChatMessage = {
    id,
    conversationId,
    role: 'assistant',
    content: '',
    widgets: [widget],
  };
  return [...messages, placeholder];
}

export function upsertWidgetInCache(queryClient: QueryClient, payload: JsonObject): void {
  if (payload.widget_name !== TUTOR_ANSWER_WIDGET) {
    const text = '[upsertWidgetInCache] Ignoring non-tutor_answer widget:';
    Logger.log(text, payload.widget_name);
    return;
  }
  editThread(queryClient, asText(payload.conversation_uuid) ?? '', (pages) => {
    const holder = pages.findIndex(({ messages }) =>
      messages.some(({ id }) => id === payload.message_uuid),
    );
    return mapChanged(pages, (page, index) =>
      index === Math.max(0, holder)
        ? { ...page, messages: upsertWidgetIntoMessages(page.messages, payload) }
        : page,
    );
  });
}
