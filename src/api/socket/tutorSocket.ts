import { isIOS } from '@/platform/platformFacts';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { asList, asObject } from '@/utils/jsonObject';
import { Logger } from '@/utils/logger';
import { networkStatus } from '@/utils/networkStatus';
import { createSignal, endTogether } from '@/utils/signal';
import { RefreshRejectedError } from '../ApiError';
import { VYO_SOCKET_URL } from '../config';
import { useAuthStore } from '../session/authStore';
import { refreshTokens } from '../session/refresh';
import { decodeZlibMessage } from './decodeZlibMessage';
import type { SocketHandler, SocketStatus, SocketSubscribe } from './events';

const PING_INTERVAL_MS = 30_000;
const PONG_TIMEOUT_MS = 0.8 * PING_INTERVAL_MS;
const RECONNECT_BASE_MS = 5000;
const RECONNECT_MAX_MS = 60_000;
const SESSION_REFUSED = 4001;

const isReachable = () => networkStatus.getSnapshot().isInternetReachable;

/**
 * Growing pauses, from the fifth on of a minute, each of random length: not all phones are to come
 * back in the same moment.
 */
function reconnectDelay(attempt: number): number {
  const base = Math.min(RECONNECT_BASE_MS * 2 ** attempt, RECONNECT_MAX_MS);
  return base + Math.random() * 0.3 * base;
}

/**
 * The servers' only way to speak first: one connection for as long as a session is signed in. Its
 * address carries the session's token and must never get into a report.
 */
export class TutorSocket {
  private socket: WebSocket | null = null;
  private status: SocketStatus = 'closed';
  private readonly statusChanged = createSignal();
  private readonly handlers = new Map<string, Set<SocketHandler>>();
  private isStarted = false;
  private attempts = 0;
  /** One new token is tried; if the server refuses that too, another one would not help. */
  private hasRefreshed = false;
  private reconnectTimer: ReturnType<typeof setTimeout> | undefined;
  private pingTimer: ReturnType<typeof setInterval> | undefined;
  private pongTimer: ReturnType<typeof setTimeout> | undefined;

  readonly getStatus = (): SocketStatus => this.status;
  readonly subscribeStatus = this.statusChanged.subscribe;

  readonly subscribe: SocketSubscribe = (channel, action, handler) => {
    const key = `${channel}:${action}`;
    const handlers = this.handlers.get(key) ?? new Set();
    this.handlers.set(key, handlers.add(handler));
    return () => {
      handlers.delete(handler);
    };
  };

  /** Connects, and stays connected as far as session and network allow. Gives its end. */
  start(): () => void {
    this.isStarted = true;
    const unsubscribe = endTogether(
      useAuthStore.subscribe((session, before) => {
        if (session.token !== before.token) this.renew();
      }),
      this.followReachability(),
      subscribeForegroundEdge(() => {
        this.attempts = 0;
        this.connect();
      }),
    );
    this.connect();
    return () => {
      this.isStarted = false;
      unsubscribe();
      this.drop();
    };
  }

  private followReachability(): () => void {
    let wasReachable = isReachable();
    return networkStatus.subscribe(() => {
      if (isReachable() === wasReachable) return;
      wasReachable = isReachable();
      Logger.log(`[useVyoSocket] Network: ${wasReachable ? 'online' : 'offline'}`);
      this.renew();
    });
  }

  private renew(): void {
    this.drop();
    this.attempts = 0;
    this.connect();
  }

  private setStatus(status: SocketStatus): void {
    if (status === this.status) return;
    this.status = status;
    this.statusChanged.notify();
  }

  private connect(): void {
    const { token } = useAuthStore.getState();
    if (!this.isStarted || this.socket || !token || !isReachable()) return;
    clearTimeout(this.reconnectTimer);
    this.setStatus('connecting');
    Logger.log('[useVyoSocket] Connecting...');
    const platform = isIOS ? 'ios' : 'android';
    let socket: WebSocket;
    try {
      socket = new WebSocket(`${VYO_SOCKET_URL}?access_token=${token}&platform=${platform}`);
    } catch {
      Logger.log('[useVyoSocket] Connection error');
      this.setStatus('error');
      return;
    }
    this.socket = socket;
    socket.onopen = () => this.handleOpen(socket);
    socket.onmessage = ({ data }) => this.handleFrame(data);
    socket.onerror = () => this.setStatus('error');
    socket.onclose = ({ code, reason }) => this.handleClose(code, reason ?? '');
  }

  /** Gives the connection up without hearing any more of it. */
  private drop(): void {
    clearTimeout(this.reconnectTimer);
    clearInterval(this.pingTimer);
    clearTimeout(this.pongTimer);
    const { socket } = this;
    this.socket = null;
    if (socket) {
      socket.onopen = null;
      socket.onmessage = null;
      socket.onerror = null;
      socket.onclose = null;
      socket.close();
    }
    this.setStatus('closed');
  }

  private handleOpen(socket: WebSocket): void {
    Logger.log('[useVyoSocket] Connected');
    this.attempts = 0;
    this.setStatus('open');
    this.pingTimer = setInterval(() => {
      socket.send(JSON.stringify({ type: 'ping' }));
      this.pongTimer = setTimeout(() => {
        Logger.log('[useVyoSocket] Heartbeat timeout, closing connection');
        this.handleClose(undefined, 'heartbeat');
      }, PONG_TIMEOUT_MS);
    }, PING_INTERVAL_MS);
  }

  private handleFrame(frame: unknown): void {
    clearTimeout(this.pongTimer);
    // Only now: a server that refuses a session may do so after it has opened the connection.
    this.hasRefreshed = false;
    for (const item of asList(asObject(decodeZlibMessage(frame))?.messages)) {
      const { channel, action, payload } = asObject(item) ?? {};
      const handlers = this.handlers.get(`${channel}:${action}`) ?? [];
      for (const handle of [...handlers]) {
        try {
          handle(asObject(payload) ?? {});
        } catch (error) {
          Logger.error(`[useVyoSocketHub] Subscriber error (${channel}:${action}):`, error);
        }
      }
    }
  }

  private handleClose(code: number | undefined, reason: string): void {
    Logger.log(`[useVyoSocket] Closed: code=${code} reason="${reason}"`);
    this.drop();
    if (code === SESSION_REFUSED || /401|403/.test(reason)) {
      void this.refreshSession();
    } else {
      this.connectLater();
    }
  }

  /** Without a network the next connection waits for that. */
  private connectLater(): void {
    if (!isReachable()) return;
    this.reconnectTimer = setTimeout(() => this.connect(), reconnectDelay(this.attempts));
    this.attempts += 1;
  }

  /** The new token itself has the connection renewed. */
  private async refreshSession(): Promise<void> {
    if (this.hasRefreshed) {
      Logger.log('[useVyoSocket] Auth refresh already attempted, not retrying');
      return;
    }
    this.hasRefreshed = true;
    try {
      await refreshTokens();
    } catch (error) {
      Logger.log('[useVyoSocket] Token refresh failed');
      if (error instanceof RefreshRejectedError) return;
      this.hasRefreshed = false;
      this.connectLater();
    }
  }
}
