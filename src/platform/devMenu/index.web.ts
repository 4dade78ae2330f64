export const addDevMenuItem = async (_name: string, _callback: () => void): Promise<void> => {
  throw new Error('A browser has no menu');
};
