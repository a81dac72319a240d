/** The browser refuses all others, wherever a page forwards to. */
export function keepFramesTo(getOrigins: () => readonly string[]) {
  const policy = document.createElement('meta');
  policy.httpEquiv = 'Content-Security-Policy';
  policy.content = `frame-src 'self' ${getOrigins().join(' ')}`;
  document.head.append(policy);
}
