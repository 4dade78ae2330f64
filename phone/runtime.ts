import { performance } from 'node:perf_hooks';
import type { Callable, Realm } from './realm';

/** The phone's engine has a few things beyond the language, and lacks its latest additions. */
const engine = `
  for (const name of ['toSorted', 'toReversed', 'toSpliced']) delete Array.prototype[name];
  delete Object.groupBy;
  delete Map.groupBy;
  delete Promise.withResolvers;
  globalThis.HermesInternal = {
    hasPromise: () => true,
    enablePromiseRejectionTracker: () => {},
    getRuntimeProperties: () => ({}),
  };
  globalThis.TextEncoder = class {
    encoding = 'utf-8';
    encode(text = '') { return encodeText(String(text)); }
  };
`;

/** Timers that end with the app. */
class Timers {
  private readonly running = new Map<number, ReturnType<typeof setTimeout>>();
  private last = 0;

  start(act: Callable, delay: unknown, args: unknown[] = [], isRepeated = false): number {
    this.last += 1;
    const id = this.last;
    const run = () => {
      if (!isRepeated) this.running.delete(id);
      act(...args);
    };
    const milliseconds = Number(delay) || 0;
    const timer = isRepeated ? setInterval(run, milliseconds) : setTimeout(run, milliseconds);
    this.running.set(id, timer);
    return id;
  }

  stop(id: unknown): void {
    const timer = this.running.get(Number(id));
    clearTimeout(timer);
    this.running.delete(Number(id));
  }

  stopAll(): void {
    for (const id of [...this.running.keys()]) this.stop(id);
  }
}

type Task = { isCancelled: boolean };

/** The order of React's work doesn't matter here: each task has its turn. */
function createScheduler(realm: Realm, timers: Timers) {
  const run = (task: Task, work: unknown): void => {
    if (task.isCancelled || typeof work !== 'function') return;
    timers.start(() => run(task, realm.guard(work as Callable)(false)), 0);
  };
  class ScheduledTask implements Task {
    isCancelled = false;
  }
  return {
    unstable_scheduleCallback: (_priority: number, work: Callable) => {
      const task = new ScheduledTask();
      run(task, work);
      return task;
    },
    unstable_cancelCallback: (task: Task) => {
      task.isCancelled = true;
    },
    unstable_shouldYield: () => false,
    unstable_requestPaint: () => {},
    unstable_now: () => performance.now(),
    unstable_getCurrentPriorityLevel: () => 3,
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
  };
}

type CallableModule = Record<string, Callable>;

const LOG_LEVELS = ['trace', 'info', 'warn', 'error'];

/** Gives the script what the phone's engine and React Native's core have put beside it. */
export function installRuntime(realm: Realm, onLog: (level: string, text: string) => void) {
  const timers = new Timers();
  const modules = new Map<string, () => CallableModule>();
  const globals = {
    nativeLoggingHook: (text: unknown, level: number) =>
      onLog(LOG_LEVELS[level] ?? 'error', String(text)),
    nativePerformanceNow: () => performance.now(),
    setTimeout: (act: Callable, delay: unknown, ...args: unknown[]) =>
      timers.start(act, delay, args),
    clearTimeout: (id: unknown) => timers.stop(id),
    setInterval: (act: Callable, delay: unknown, ...args: unknown[]) =>
      timers.start(act, delay, args, true),
    clearInterval: (id: unknown) => timers.stop(id),
    requestAnimationFrame: (act: Callable) => timers.start(() => act(performance.now()), 16),
    cancelAnimationFrame: (id: unknown) => timers.stop(id),
    nativeRuntimeScheduler: createScheduler(realm, timers),
    atob,
    btoa,
    encodeText: (text: string) => new TextEncoder().encode(text),
    RN$Bridgeless: true,
    RN$isRuntimeReady: () => true,
    RN$registerCallableModule: (name: string, load: () => CallableModule) => {
      modules.set(name, load);
    },
    RN$hasHandledFatalException: () => false,
    RN$notifyOfFatalException: () => {},
    RN$inExceptionHandler: () => false,
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => [],
  };
  Object.assign(realm.globals, realm.give(globals));
  realm.evaluate(engine);

  return {
    stop: () => timers.stopAll(),
    /** Calls what the script has registered for the phone. */
    call(module: string, method: string, ...args: unknown[]): void {
      realm.guard((...given) =>
        modules
          .get(module)?.()
          [method]?.(...given),
      )(...args);
    },
  };
}

export type Runtime = ReturnType<typeof installRuntime>;
