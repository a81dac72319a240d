interface GraphAnswer {
  message?: string;
  /** "OAuthException" for a login that is no longer good. */
  type?: string;
  code?: number;
}

/** Under this name the network's own kit keeps what the Graph interface answered. */
const ANSWER = 'com.facebook.sdk:FBSDKGraphRequestErrorParsedJSONResponseKey';

export class GraphError extends Error {
  readonly userInfo: { [ANSWER]: { body: { error: GraphAnswer } } };

  constructor(error: GraphAnswer) {
    super(error.message);
    this.userInfo = { [ANSWER]: { body: { error } } };
  }
}

/** Nothing for a failure that is not the network's own. */
export const graphErrorType = (failure: unknown) =>
  (failure as Partial<GraphError> | null | undefined)?.userInfo?.[ANSWER]?.body?.error?.type;
