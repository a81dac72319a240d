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

/** Signing in with a Google account. Who has signed in stays so until `signOut`. */
export interface GoogleSignIn {
  /** Before everything else. */
  configure(setup: GoogleSignInSetup): void;
  /** Rejects where an account can't be reached at all. */
  hasPlayServices(options: { showPlayServicesUpdateDialog: boolean }): Promise<boolean>;
  isSignedIn(): Promise<boolean>;
  /** Renews the tokens without asking; rejects when that needs the customer. */
  signInSilently(): Promise<GoogleAccount>;
  /** Asks the customer; rejects when the answer is no. */
  signIn(): Promise<GoogleAccount>;
  /** Asks again for what was not allowed, on iOS; nothing where one question has to do. */
  addScopes(scopes: readonly string[]): Promise<GoogleAccount | undefined>;
  getTokens(): Promise<GoogleTokens>;
  /** The token was refused: the next `getTokens` brings a new one. */
  clearCachedAccessToken(accessToken: string): Promise<void>;
  /** Takes back what the customer has allowed. */
  revokeAccess(): Promise<void>;
  signOut(): Promise<void>;
}
