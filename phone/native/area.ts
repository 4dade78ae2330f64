import type { Dialog } from '../dialog';
import type { Model } from '../models';
import type { Realm } from '../realm';
import type { Runtime } from '../runtime';
import type { ExpoObjects } from './expoObjects';

/** What starts the app, apart from its icon. */
export type Launch = {
  link?: string;
  /** A tapped notification. */
  notification?: object;
};

/** What stays on the phone when the app ends. */
export type Storage = {
  stores: Map<string, Map<string, unknown>>;
  keys: Map<string, string>;
};

/** What the running app has brought about outside of its own views. */
export type State = {
  isInBackground: boolean;
  dialog?: Dialog;
  /** Shown above all apps. */
  notifications: object[];
  finishedTasks: Set<number>;
};

/** What the native modules know of the phone around them. */
export type Surroundings = {
  model: Model;
  realm: Realm;
  runtime: Runtime;
  objects: ExpoObjects;
  /** The server that answers for all servers. */
  backend: string;
  storage: Storage;
  launch: Launch;
  state: State;
  onError: (error: unknown) => void;
};

type Answers = Record<string, Record<string, unknown>>;

/** The answers of the native modules that belong to one thing a phone can do. */
export type Area = (surroundings: Surroundings) => {
  turbo?: Answers;
  expo?: Answers;
  stop?: () => void;
};
