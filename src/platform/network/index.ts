import NetInfo from '@react-native-community/netinfo';

/** What a reachability service reports; each part may be missing. */
export type ReachabilityReport = {
  isConnected?: boolean | null;
  isInternetReachable?: boolean | null;
  type?: string | null;
};

/** Reports the current state to a new listener and every change after it. */
export type ReachabilitySource = {
  addEventListener: (listener: (report: ReachabilityReport) => void) => () => void;
};

export const reachability: ReachabilitySource = NetInfo;
