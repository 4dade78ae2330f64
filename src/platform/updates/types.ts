/** What runs now. It stays the same until the app reloads. */
export interface RunningBundle {
  /** Whether this build can be updated at all. */
  isEnabled: boolean;
  updateId: string | null;
  /** Whether it is the bundle that was installed with the app. */
  isEmbedded: boolean;
  /** Bundles fit a build of the same version only. */
  runtimeVersion: string | null;
  /** The channel that the build asks for. */
  requestChannel: string | null;
  /** The channel that the bundle was published to. */
  channel: string | null;
  /** A restored bundle has an id of its own, and this one of the update it repeats. */
  originalUpdateId: string | null;
  /** Whether the phone fell back to this bundle because another one could not start. */
  isEmergencyLaunch: boolean;
  emergencyReason: string | null;
  launchDurationMs: number | null;
}

export interface UpdateCheck {
  isAvailable: boolean;
  /** Whether the service asks the app to go back to the installed bundle. */
  isRollBack: boolean;
  /** Why nothing is available. */
  reason?: string;
}

export interface FetchedUpdate {
  isNew: boolean;
  isRollBack: boolean;
  updateId: string | null;
}

export interface UpdateLogEntry {
  code?: string;
  message: string;
}

/** Every call may reject, and does so in debug builds. */
export interface UpdateRuntime {
  check: () => Promise<UpdateCheck>;
  /** Downloads what the check has found. */
  fetch: () => Promise<FetchedUpdate>;
  /** Starts the app's scripts again, from the bundle downloaded last. */
  reload: () => Promise<void>;
  /** Goes along with every check until it is removed with null. */
  setParameter: (key: string, value: string | null) => Promise<void>;
  /** Asks another address until that is taken back with null. Throws where the build forbids it. */
  overrideAddress: (address: { url: string; headers: Record<string, string> } | null) => void;
  readLog: (maxAgeMs: number) => Promise<UpdateLogEntry[]>;
}
