export interface HttpInit extends RequestInit {
  /** Milliseconds until the request counts as failed; without it, the system's own limit. */
  timeout?: number;
}

/**
 * Called like `fetch`: cookies go along with `credentials: 'include'`, and `redirect: 'error'`
 * fails at a redirect. The response's `url` is the final one. A request without an answer rejects
 * with a TypeError "Network request failed", also when its time ran out; one that its caller
 * aborted rejects with the signal's reason.
 */
export type HttpRequest = (input: string | URL | Request, init?: HttpInit) => Promise<Response>;
