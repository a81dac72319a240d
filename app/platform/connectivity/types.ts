export interface ConnectivityStatus {
  online: boolean;
  netInfo: {
    isConnectionExpensive: boolean | null;
    /** "NONE", "WIFI", "CELLULAR", … */
    reach: string;
  };
}

export interface Connectivity {
  /** Reports the status now and at every change. Returns what stops it. */
  start(callback: (status: ConnectivityStatus) => void): () => void;
}
