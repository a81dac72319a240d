export interface SocialToken {
  accessToken: string;
  /** What the customer has allowed, e.g. "user_photos". */
  permissions: string[];
}

/** The social network's login, its Graph interface and its app events. */
export interface Social {
  /** The login as it stands; nothing when nobody is logged in or it has run out. */
  getCurrentToken(): Promise<SocialToken | undefined>;
  /** Asks the customer. */
  logIn(permissions: readonly string[]): Promise<{ isCancelled: boolean }>;
  logOut(): Promise<void>;
  /** Rejects with a `GraphError` when the network refuses. */
  requestGraph<T>(path: string, request: GraphRequest): Promise<T>;
  setUserId(id: string): void;
  logEvent(name: string, valueToSum: number, params: Record<string, unknown>): void;
}

export interface GraphRequest {
  /** "v17.0" */
  version: string;
  accessToken: string;
  parameters: Record<string, string>;
}
