/*
 * Sends an answer in the smallest encoding that is worth it and that the request accepts.
 * sendBytes takes the encoding from chooseEncoding, has compress apply it, and then writes head
 * and body together.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

const compressGzip = promisify(gzip);
const compressBrotli = promisify(brotliCompress);

export type Encoding = 'br' | 'gzip' | 'identity';

const SHRINKS = /^(text\/|application\/(json|javascript|manifest\+json)|image\/svg|font\/ttf)/;

/** What the caller takes, and whether it pays. */
export function chooseEncoding(message: IncomingMessage, type: string, size: number): Encoding {
  // Below 1400 bytes, or for types outside SHRINKS, the bytes go out as they are.
  if (size < 1400 || !SHRINKS.test(type)) return 'identity';
  const accepted = String(message.headers['accept-encoding'] ?? '');
  if (/\bbr\b/.test(accepted)) return 'br';
  return /\bgzip\b/.test(accepted) ? 'gzip' : 'identity';
}

export async function compress(
  bytes: Uint8Array,
  encoding: Encoding,
  thoroughly = false,
): Promise<Uint8Array> {
  if (encoding === 'gzip') return compressGzip(bytes, { level: thoroughly ? 7 : 1 });
  if (encoding === 'br') {
    const quality = thoroughly ? 6 : 1;
    return compressBrotli(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: quality } });
  }
  return bytes;
}

export interface Answer {
  status: number;
  type: string;
  bytes: Uint8Array;
  headers: Record<string, string>;
}

export async function sendBytes(
  message: IncomingMessage,
  response: ServerResponse,
  answer: Answer,
): Promise<void> {
  const encoding = chooseEncoding(message, answer.type, answer.bytes.length);
  const bytes = await compress(answer.bytes, encoding);
  // The connection may have closed while the compression was awaited.
  if (response.destroyed) return;
  // The length is that of the compressed bytes. The answer's own headers come last, so they win
  // over those above.
  response.writeHead(answer.status, {
    'Content-Type': answer.type,
    'Content-Length': bytes.length,
    ...(encoding === 'identity' ? {} : { 'Content-Encoding': encoding }),
    ...answer.headers,
  });
  // HEAD gets the headers of a GET, length included, but no body.
  response.end(message.method === 'HEAD' ? undefined : bytes);
}
