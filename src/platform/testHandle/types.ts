/** What one module lets a browser test do or read, by function name. */
export type TestFunctions = Record<string, (...args: never[]) => unknown>;

/**
 * Publishes functions as `window.tovrin.<name>` in browser builds other than the production
 * release; does nothing elsewhere. Registering a name again replaces its functions.
 */
export type RegisterTestHandle = (name: string, functions: TestFunctions) => void;
