import type { Script } from 'node:vm';
import type { Launch, State, Storage } from './native/area';
import { createExpoObjects } from './native/expoObjects';
import { installNativeModules } from './native/index';
import { Realm } from './realm';
import { installRuntime } from './runtime';
import { Views } from './views';

export type Installation = {
  script: Script;
  /** The native modules that the build has. */
  nativeNames: Set<string>;
  /** The server that answers for all servers. */
  backend: string;
};

const inWords = (error: unknown): string =>
  String(error instanceof Object && 'stack' in error ? error.stack : error);

/** Runs the app's script, which shows nothing yet. */
export function startApp(
  { script, nativeNames, backend }: Installation,
  storage: Storage,
  launch: Launch,
  onError: (error: string) => void,
) {
  const realm = new Realm((error) => onError(inWords(error)));
  const runtime = installRuntime(realm, (level, text) => {
    if (level === 'error') onError(text);
  });
  const views = new Views(realm);
  const state: State = { isInBackground: false, notifications: [], finishedTasks: new Set() };
  const objects = createExpoObjects(realm);
  const surroundings = { realm, runtime, objects, backend, storage, launch, state };
  const modules = installNativeModules(surroundings, nativeNames, onError);
  Object.assign(realm.globals, { nativeFabricUIManager: realm.give(views.manager) });
  realm.run(script);

  return {
    views,
    state,
    call: runtime.call,
    /** Tells listeners of a native module something. */
    emit: modules.emit,
    end: () => {
      realm.close();
      runtime.stop();
      modules.stop();
    },
  };
}

export type App = ReturnType<typeof startApp>;
