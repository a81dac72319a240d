export interface SocialToken {
  accessToken: string;
  /** What the customer has allowed, e.g. "user_photos". */
  permissions: string[];
}

export interface GraphRequest {
  /** "v17.0" */
  version: string;
  accessToken: string;
  parameters: Record<string, string>;
}
