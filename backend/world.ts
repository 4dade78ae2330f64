import type { Hono } from 'hono';
import { type Account, type Accounts, createAccounts } from './accounts';
import { type Codes, createCodes } from './codes';
import { createRecords, type Records } from './record';
import { createSessions, type Sessions } from './sessions';
import type { SocketMessage } from './sockets';
import { createStage, type Stage } from './stage';

/** What the areas share. */
export type World = {
  accounts: Accounts;
  sessions: Sessions;
  codes: Codes;
  /** What the servers know of each student. Areas that show the same thing share it here. */
  records: Records;
  /** Files by the key under which they were announced; null until they arrive. */
  uploads: Map<string, File | null>;
  /** Sends messages over the realtime socket to an account, or to everybody. */
  push: (messages: SocketMessage[], account?: Account) => void;
  /** What goes on by itself while nobody asks. */
  stage: Stage;
};

/**
 * Adds the endpoints of one area, and the doors through which tests steer it. It runs again for
 * each reset, so data that it creates inside starts afresh.
 */
export type Area = (api: Hono, world: World, doors: Hono) => void;

export function createWorld(announce: (line: string) => void, push: World['push']): World {
  const accounts = createAccounts();
  return {
    accounts,
    sessions: createSessions(accounts),
    codes: createCodes(announce),
    records: createRecords(),
    uploads: new Map(),
    push,
    stage: createStage(),
  };
}
