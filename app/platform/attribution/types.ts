export interface AttributionOptions {
  devKey: string;
  isDebug: boolean;
  /** The app's number in the store, on iOS. */
  appId?: string;
  /** Seconds to wait for the answer to the system's tracking question, on iOS. */
  timeToWaitForATTUserAuthorization?: number;
}

export interface AttributionResult {
  type: string;
  data?: {
    af_dp?: string;
    link?: string;
    is_first_launch?: boolean | string;
    [name: string]: unknown;
  };
}

type Canceller = () => void;

/** Where installs and openings came from. Without an account no callback ever comes. */
export interface Attribution {
  /** False when there is no service to start. */
  initSdk(options: AttributionOptions): Promise<boolean>;
  onAppOpenAttribution(callback: (result: AttributionResult) => void): Canceller;
  onInstallConversionData(callback: (result: AttributionResult) => void): Canceller;
  updateServerUninstallToken(token: string): void;
  logEvent(name: string, values: Record<string, unknown>): void;
}
