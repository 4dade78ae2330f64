import { onlineManager } from '@tanstack/react-query';
import { type ReachabilityReport, type ReachabilitySource, reachability } from '@/platform/network';
import { createSignal } from './signal';

export type NetworkSnapshot = Readonly<{
  isOnline: boolean;
  isInternetReachable: boolean;
  /** The last reported type ("wifi", "cellular"…), never masked by forced offline. */
  connectionType: string;
}>;

const INITIAL_SNAPSHOT: NetworkSnapshot = {
  isOnline: true,
  isInternetReachable: true,
  connectionType: 'unknown',
};

// The server-state cache would otherwise listen to the browser's own "online" event, which knows
// nothing of forced offline.
onlineManager.setEventListener(() => () => {});

export class NetworkStatus {
  private snapshot = INITIAL_SNAPSHOT;
  private readonly changed = createSignal();
  private source = reachability;
  private unsubscribeSource: (() => void) | undefined;
  private forcedOffline = false;
  private lastReal = INITIAL_SNAPSHOT;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.start();
    return this.changed.subscribe(listener);
  };

  readonly getSnapshot = (): NetworkSnapshot => this.snapshot;

  readonly handleState = (report: ReachabilityReport): void => {
    this.lastReal = {
      isOnline: report.isConnected !== false,
      isInternetReachable: report.isInternetReachable !== false,
      connectionType: report.type ?? 'unknown',
    };
    this.publish();
  };

  start(source?: ReachabilitySource): void {
    if (source && source !== this.source) {
      this.stop();
      this.source = source;
    }
    this.unsubscribeSource ??= this.source.addEventListener(this.handleState);
  }

  setForcedOffline(forcedOffline: boolean): void {
    if (forcedOffline === this.forcedOffline) return;
    this.forcedOffline = forcedOffline;
    this.publish();
  }

  publish(): void {
    const next: NetworkSnapshot = {
      isOnline: this.lastReal.isOnline && !this.forcedOffline,
      isInternetReachable: this.lastReal.isInternetReachable && !this.forcedOffline,
      connectionType: this.lastReal.connectionType,
    };
    onlineManager.setOnline(next.isOnline);
    if (isSameSnapshot(next, this.snapshot)) return;
    this.snapshot = next;
    this.changed.notify();
  }

  stop(): void {
    this.unsubscribeSource?.();
    this.unsubscribeSource = undefined;
  }
}

function isSameSnapshot(a: NetworkSnapshot, b: NetworkSnapshot): boolean {
  return (
    a.isOnline === b.isOnline &&
    a.isInternetReachable === b.isInternetReachable &&
    a.connectionType === b.connectionType
  );
}

export const networkStatus = new NetworkStatus();

export function initNetworkStatus(source?: ReachabilitySource): void {
  networkStatus.start(source);
}
