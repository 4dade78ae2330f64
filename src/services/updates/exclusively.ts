let isBusy = false;

export const isUpdateBusy = () => isBusy;

/** Lets one operation on the bundles run at a time; whoever comes second is told so at once. */
export async function exclusively<Result>(
  operation: () => Promise<Result>,
  busy: () => Result,
): Promise<Result> {
  if (isBusy) return busy();
  isBusy = true;
  try {
    return await operation();
  } finally {
    isBusy = false;
  }
}
