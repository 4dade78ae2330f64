export { memoryReporter as crashReporter } from './memory';
export type * from './types';
