import type { IncomingMessage, ServerResponse } from 'node:http';

/** Names that lead to this very machine, wherever they are asked for. */
const LOOPBACK = /^((.+\.)?localhost|127\.0\.0\.1|\[::1\])$/;

/**
 * Whether the shop goes by that name: this machine's own ones, and from a phone on the same network the
 * address at which it was reached. Any other is of a foreign page, which had it lead here.
 */
export const isOwnHost = (host: string, { socket }: IncomingMessage) =>
  LOOPBACK.test(host) || host === socket.localAddress?.replace('::ffff:', '');

/**
 * The server for hot reload is another port of the same machine, and its pages may send cookies
 * along. Pages from elsewhere may not read a customer's answers. True when that was all that the
 * browser asked.
 */
export function allowOwnPages(
  message: IncomingMessage,
  response: ServerResponse,
  host: string,
): boolean {
  const { origin } = message.headers;
  response.setHeader('Vary', 'Origin, Accept-Encoding');
  if (origin && URL.canParse(origin)) {
    const caller = new URL(origin).hostname;
    if (caller === host || (LOOPBACK.test(caller) && LOOPBACK.test(host))) {
      response.setHeader('Access-Control-Allow-Origin', origin);
      response.setHeader('Access-Control-Allow-Credentials', 'true');
    }
  }
  if (message.method !== 'OPTIONS') return false;
  response
    .writeHead(204, {
      'Access-Control-Allow-Methods': 'GET, HEAD, POST, PUT, DELETE',
      'Access-Control-Allow-Headers': message.headers['access-control-request-headers'] ?? '*',
      'Access-Control-Max-Age': '600',
    })
    .end();
  return true;
}
