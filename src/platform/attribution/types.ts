/** The operations of the Airbridge SDK that the app uses, under the SDK's own names. */
export interface AttributionSdk {
  isSDKEnabled(): Promise<boolean>;
  fetchDeviceUUID(
    onSuccess: (deviceUUID: string) => void,
    onFailure?: (error: Error) => void,
  ): Promise<boolean>;
  setOnDeeplinkReceived(onReceived: (deeplink: string) => void): void;
}

/** The SDK, or null when this build has none. */
export type LoadAttributionSdk = () => AttributionSdk | null;
