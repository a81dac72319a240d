import type { IncomingMessage } from 'node:http';
import { ShopError } from '../types.ts';

const DEFAULT_LIMIT = 10 * 1024 * 1024;

export async function readRawBody(
  message: IncomingMessage,
  limit = DEFAULT_LIMIT,
): Promise<Buffer> {
  const pieces: Buffer[] = [];
  let size = 0;
  // The connection must outlive a refused body, or its sender never reads why.
  for await (const piece of message.iterator({ destroyOnReturn: false })) {
    size += piece.length;
    if (size > limit) {
      message.resume();
      throw new ShopError('BODY_TOO_LARGE', `A request may have at most ${limit} bytes`, 413);
    }
    pieces.push(piece);
  }
  return Buffer.concat(pieces);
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
