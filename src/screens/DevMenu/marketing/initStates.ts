export interface InitReading {
  value: string;
  subtitle: string;
  isDestructive?: boolean;
}

type InitStates = Partial<Record<string, InitReading>>;

export const META_INIT_STATES: InitStates = {
  initialized: {
    value: 'Initialized',
    subtitle: 'The SDK came up and is auto-logging install/session',
  },
  skipped_no_credentials: {
    value: 'Skipped (expected)',
    subtitle: 'No Meta app id in this build — correct for a variant with no Meta app entry',
  },
  failed: {
    value: 'Failed',
    subtitle:
      'Credentials are configured but the SDK did not initialize — the AppDelegate subscriber did not run',
    isDestructive: true,
  },
};

export const TIKTOK_INIT_STATES: InitStates = {
  initialized: {
    value: 'Initialized',
    subtitle: 'The SDK started with credentials and is reporting events',
  },
  initializing: {
    value: 'Initializing…',
    subtitle: "Credentials present, waiting on the SDK's init callback — reopen this screen",
  },
  skipped_no_credentials: {
    value: 'Skipped (expected)',
    subtitle:
      'No credentials in this build — correct in dev/staging, TikTok ships disabled by design',
  },
  failed: {
    value: 'Failed',
    subtitle: 'Init ran but did not complete — see the error below',
    isDestructive: true,
  },
};

export const readInitState = (states: InitStates, state: string): InitReading =>
  states[state] ?? {
    value: state || 'Unknown',
    subtitle: 'Unrecognised init state — this script bundle is older than the native module',
    isDestructive: true,
  };
