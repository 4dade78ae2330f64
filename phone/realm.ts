import { createContext, runInContext, type Script } from 'node:vm';

export type Callable = (...args: unknown[]) => unknown;

type Makers = {
  object: () => Record<string, unknown>;
  array: () => unknown[];
  bytes: (values: Uint8Array) => Uint8Array;
  error: (message: string, code: unknown) => Error;
  promise: (start: (resolve: Callable, reject: Callable) => void) => Promise<unknown>;
};

const makers = `({
  object: () => ({}),
  array: () => [],
  bytes: (values) => new Uint8Array(values),
  error: (message, code) => Object.assign(new Error(message), code && { code }),
  promise: (start) => new Promise(start),
})`;

const isPlain = (value: object) => Object.getPrototypeOf(value) === Object.prototype;

/**
 * The world in which the script runs: the language alone, without anything that Node.js adds.
 * What the phone hands over becomes an object of that world, for the script asks what it is given.
 * Only objects of a class go over as they are: the phone knows them again when they come back.
 */
export class Realm {
  readonly globals = createContext({});
  private readonly make = this.evaluate(makers) as Makers;
  private isClosed = false;

  constructor(private readonly onError: (error: unknown) => void) {}

  evaluate(source: string): unknown {
    return runInContext(source, this.globals);
  }

  run(script: Script): void {
    this.guard(() => script.runInContext(this.globals))();
  }

  /** From now on the script hears nothing any more. */
  close(): void {
    this.isClosed = true;
  }

  /** What a listener of the script throws has nobody to catch it on the phone's side. */
  guard(listener: Callable): Callable {
    return (...args) => {
      if (this.isClosed) return undefined;
      try {
        return listener(...args.map((value) => this.give(value)));
      } catch (error) {
        this.onError(error);
        return undefined;
      }
    };
  }

  give(value: unknown): unknown {
    if (typeof value === 'function') return this.giveFunction(value as Callable);
    if (typeof value !== 'object' || value === null) return value;
    if (value instanceof Uint8Array) return this.make.bytes(value);
    if (value instanceof Error) {
      return this.make.error(value.message, 'code' in value ? value.code : undefined);
    }
    if (value instanceof Promise) {
      return this.make.promise((resolve, reject) => {
        value.then(
          (result) => this.isClosed || resolve(this.give(result)),
          (error) => this.isClosed || reject(this.give(error)),
        );
      });
    }
    if (Object.getPrototypeOf(value) === Array.prototype && Array.isArray(value)) {
      const list = this.make.array();
      for (const item of value) list.push(this.give(item));
      return list;
    }
    if (!isPlain(value)) return value;
    const record = this.make.object();
    for (const [name, part] of Object.entries(value)) record[name] = this.give(part);
    return record;
  }

  private giveFunction(answer: Callable): Callable {
    return (...args) => {
      const heard = args.map((value) =>
        typeof value === 'function' ? this.guard(value as Callable) : value,
      );
      try {
        return this.give(answer(...heard));
      } catch (error) {
        throw this.give(error);
      }
    };
  }
}
