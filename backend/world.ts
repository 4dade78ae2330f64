import type { Hono } from 'hono';
import { type Account, type Accounts, createAccounts } from './accounts';
import { type Codes, createCodes } from './codes';
import { createSessions, type Sessions } from './sessions';
import type { SocketMessage } from './sockets';

/** What the areas share. Everything else an area knows lives in variables of its own function. */
export type World = {
  accounts: Accounts;
  sessions: Sessions;
  codes: Codes;
  /** Sends messages over the realtime socket to an account, or to everybody. */
  push: (messages: SocketMessage[], account?: Account) => void;
};

/**
 * Adds the endpoints of one area. It runs again for each reset, so data that it creates inside
 * starts afresh.
 */
export type Area = (api: Hono, world: World) => void;

export function createWorld(announce: (line: string) => void, push: World['push']): World {
  const accounts = createAccounts();
  return { accounts, sessions: createSessions(accounts), codes: createCodes(announce), push };
}
