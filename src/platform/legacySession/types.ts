/** The session that an earlier app has left on this device. Either call may throw. */
export interface LegacySession {
  readLegacyToken(): string | null | undefined;
  clearLegacyToken(): void;
}
