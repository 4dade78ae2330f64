/*
 * Ties one `TutorSocket` to a component's life and turns its status into React state. The context
 * hands such a connection to the components below a provider.
 */
import { createContext, useContext, useState, useSyncExternalStore } from 'react';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { useNetworkState } from '@/utils/react/useNetworkState';
import type { SocketStatus, SocketSubscribe } from './events';
import { TutorSocket } from './tutorSocket';

export type VyoSocketConnection = {
  subscribe: SocketSubscribe;
  status: SocketStatus;
  isConnected: boolean;
  isInternetReachable: boolean;
};

/** Keeps one connection open while the component is mounted. */
export function useVyoSocketHub(): VyoSocketConnection {
  // The state keeps one socket across renders; nothing connects before `start`.
  const [socket] = useState(() => new TutorSocket());
  const status = useSyncExternalStore(socket.subscribeStatus, socket.getStatus, socket.getStatus);
  const { isInternetReachable } = useNetworkState();
  // Passes on the function that `start` returns, which drops the connection and ends its
  // subscriptions.
  useMountEffect(() => socket.start());
  const { subscribe } = socket;
  return { subscribe, status, isConnected: status === 'open', isInternetReachable };
}

/**
 * With `null` as the default, a missing provider fails with an error in the hook below instead of
 * looking like a connection that stays silent.
 */
export const VyoSocketContext = createContext<VyoSocketConnection | null>(null);

/** The session's connection, for screens that follow what the servers push. */
export function useVyoSocketConnection(): VyoSocketConnection {
  const connection = useContext(VyoSocketContext);
  if (!connection) {
    throw new Error('useVyoSocketConnection must be used within a VyoSocketProvider');
  }
  return connection;
}
