export type ScreenBrightness = {
  /** As bright as the screen gets, for as long as the app is in front. */
  raise: () => Promise<void>;
  /** Gives it back to the system's own setting. */
  restore: () => Promise<void>;
};
