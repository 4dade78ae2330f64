import type { RegisterTestHandle } from './types';

export type { TestFunctions } from './types';

export const registerTestHandle: RegisterTestHandle = () => {};
