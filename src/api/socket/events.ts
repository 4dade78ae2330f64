import type { JsonObject } from '@/utils/jsonObject';

/** All that the servers push, by channel. */
const SOCKET_ACTIONS = {
  vyo: [
    'conversation_message_server_processing',
    'conversation_message_chunk_generated',
    'conversation_message_created',
    'conversation_updated',
    'conversation_message_cancelled',
    'conversation_message_widget_rendered',
    'conversation_message_widget_updated',
    'conversation_component_updated',
  ],
  coaching: ['conversation_message_created'],
} as const;

export type SocketChannel = keyof typeof SOCKET_ACTIONS;
export type SocketAction<Channel extends SocketChannel> = (typeof SOCKET_ACTIONS)[Channel][number];

export type SocketHandler = (payload: JsonObject) => void;

/** Calls back on every event of one kind. Gives the function that ends this. */
export type SocketSubscribe = <Channel extends SocketChannel>(
  channel: Channel,
  action: SocketAction<Channel>,
  handler: SocketHandler,
) => () => void;

export type SocketStatus = 'closed' | 'connecting' | 'open' | 'error';
