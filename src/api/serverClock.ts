/** Server time minus device time, as answers have told it. */
let offset = 0;

/** Answers name whole seconds and take their time: clocks as close as this agree. */
const TOLERANCE_MS = 5000;

export function noteServerDate(dateHeader: string | null | undefined, deviceTime: number) {
  const measured = dateHeader ? Date.parse(dateHeader) - deviceTime : Number.NaN;
  // Kept while it holds, so that what counts down doesn't jump with every answer.
  if (Math.abs(measured - offset) > TOLERANCE_MS) offset = measured;
}

/** The same instant on the device's clock. */
export function toDeviceTime(serverTime: number): number {
  return serverTime - offset;
}
