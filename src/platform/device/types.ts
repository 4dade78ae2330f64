/** What the installation says about itself and the device it runs on; read once at start. */
export type Device = {
  applicationId: string | null;
  /** The app's id in the store. */
  storeId: string | null;
  /** The version the app was built with. */
  appVersion: string | null;
  /** The schemes of links that open the app. */
  urlSchemes: readonly string[];
  /** The build of that version, as the system's installer counts it. */
  buildNumber: string | null;
  manufacturer: string | null;
  modelName: string | null;
  osVersion: string;
  isTablet: boolean;
  /** Its windows may be larger than any tablet. */
  isComputer: boolean;
  /** An id that the system keeps for this app on this device; may throw. */
  readSystemId(): string | null;
};
