/** A browser has no such menu. It says so with no error: making one takes time from the start. */
export const addDevMenuItem = async (_name: string, _callback: () => void): Promise<void> => {};
