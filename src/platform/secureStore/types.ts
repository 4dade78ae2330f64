/** The system's own store for small secrets. Both operations may throw: a device's key store can fail. */
export type SecureStore = {
  read: (name: string) => string | null;
  write: (name: string, secret: string) => void;
};
