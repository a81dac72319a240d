/** The browser refuses all others, wherever a page forwards to. */
export function keepFramesTo(origins: readonly string[]) {
  const policy = document.createElement('meta');
  policy.httpEquiv = 'Content-Security-Policy';
  policy.content = `frame-src 'self' ${origins.join(' ')}`;
  document.head.append(policy);
}
