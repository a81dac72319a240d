import type { IncomingMessage } from 'node:http';
import { ShopError } from '../types.ts';

const DEFAULT_LIMIT = 10 * 1024 * 1024;

export function readRawBody(message: IncomingMessage, limit = DEFAULT_LIMIT): Promise<Buffer> {
  return new Promise((resolve, reject) => {
    let pieces: Buffer[] = [];
    let size = 0;
    // What is too much is still taken in: a sender whose connection ends never reads why.
    message.on('data', (piece: Buffer) => {
      size += piece.length;
      if (size <= limit) {
        pieces.push(piece);
        return;
      }
      pieces = [];
      reject(new ShopError('BODY_TOO_LARGE', `A request may have at most ${limit} bytes`, 413));
    });
    message.on('end', () => resolve(Buffer.concat(pieces)));
    message.on('error', () =>
      reject(new ShopError('BODY_CUT_OFF', 'The request ended before its end', 400)),
    );
  });
}

/** The fields of a JSON or form body; other types are left to the route's `rawBody`. */
export function parseBody(raw: Buffer, type = ''): Record<string, unknown> {
  if (raw.length === 0) return {};
  if (type.includes('application/x-www-form-urlencoded')) {
    return Object.fromEntries(new URLSearchParams(raw.toString()));
  }
  if (!type.includes('json')) return {};
  let value: unknown;
  try {
    value = JSON.parse(raw.toString());
  } catch {
    throw new ShopError('BAD_REQUEST', 'The body is not JSON', 400);
  }
  if (typeof value !== 'object' || value === null || Array.isArray(value)) {
    throw new ShopError('BAD_REQUEST', 'The body must be a JSON record', 400);
  }
  return value as Record<string, unknown>;
}
