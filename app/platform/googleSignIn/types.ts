export interface GoogleSignInSetup {
  webClientId: string;
  iosClientId: string;
  /** Whether the shop's server may act for the customer too. */
  offlineAccess: boolean;
  /** What the customer is asked to allow, beyond telling who they are. */
  scopes?: readonly string[];
}

export interface GoogleAccount {
  user: { id: string };
  scopes: string[];
}

export interface GoogleTokens {
  accessToken: string;
  idToken: string;
}
