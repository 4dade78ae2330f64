/** When this run of the app began: the module loads as the root layout is first drawn. */
const startedAt = Date.now();

/** Whether something was read before this run, and only kept on the device since. */
export const isFromEarlierRun = (readAt: number): boolean => readAt < startedAt;
