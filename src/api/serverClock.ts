/** Server time minus device time, as of the last answer that named its time. */
let offset = 0;

export function noteServerDate(dateHeader: string | null | undefined, deviceTime: number) {
  const serverTime = dateHeader ? Date.parse(dateHeader) : Number.NaN;
  if (Number.isFinite(serverTime)) offset = serverTime - deviceTime;
}

/** The same instant on the device's clock. */
export function toDeviceTime(serverTime: number): number {
  return serverTime - offset;
}
