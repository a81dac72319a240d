/*
 * Serves the files of one folder out of memory, checking the modification time at each request and
 * reading a file again when that has changed. Bytes, tag and compressed forms are kept per file
 * and shared by all requests to the same app. A path that is no file gets index.html if the caller
 * accepts HTML, so screens can be opened by their address.
 */
import { createHash } from 'node:crypto';
import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, resolve, sep } from 'node:path';
import { chooseEncoding, compress, type Encoding } from './sendBytes.ts';

const TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.js': 'application/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.mp4': 'video/mp4',
  '.otf': 'font/otf',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.webmanifest': 'application/manifest+json',
  '.webp': 'image/webp',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
};

/** The bundler writes a digest of the content into these names, so they never change. */
const HASHED_NAME = /[-.][0-9a-f]{20,}([.@]|$)/;

interface WebFile {
  changedAt: number;
  type: string;
  tag: string;
  /**
   * Holds promises rather than bytes, so requests that come during a compression wait for it
   * instead of starting another.
   */
  encoded: Map<Encoding, Promise<Uint8Array>>;
}

/** Serves the built app; answers false for what is none of its files or screens. */
export function createWebApp(webFolder: string) {
  const root = resolve(webFolder);
  const files = new Map<string, WebFile>();

  const load = async (path: string): Promise<WebFile | undefined> => {
    const file = resolve(join(root, path));
    // `join` follows `..` steps and may end outside the folder. The separator matters: without it
    // `/web-old` would pass for a part of `/web`.
    if (file !== root && !file.startsWith(root + sep)) return undefined;
    const found = await stat(file).catch(() => undefined);
    if (!found?.isFile()) return undefined;
    const kept = files.get(file);
    if (kept?.changedAt === found.mtimeMs) return kept;
    const bytes = await readFile(file);
    const loaded: WebFile = {
      changedAt: found.mtimeMs,
      type: TYPES[extname(file).toLowerCase()] ?? 'application/octet-stream',
      tag: `"${createHash('sha256').update(bytes).digest('base64url').slice(0, 22)}"`,
      encoded: new Map([['identity', Promise.resolve<Uint8Array>(bytes)]]),
    };
    files.set(file, loaded);
    return loaded;
  };

  return async (
    message: IncomingMessage,
    response: ServerResponse,
    path: string,
  ): Promise<boolean> => {
    if (message.method !== 'GET' && message.method !== 'HEAD') return false;
    if (path.includes('\0')) return false;
    const wantsPage = String(message.headers.accept ?? '').includes('text/html');
    const asked = path === '/' ? undefined : await load(path);
    const file = asked ?? (wantsPage || path === '/' ? await load('index.html') : undefined);
    if (!file) return false;

    // `asked` is unset when index.html stands in, so a page sent for a missing hashed name isn't
    // kept for a year.
    const cache =
      asked && HASHED_NAME.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache';
    const headers = { ETag: file.tag, 'Cache-Control': cache };
    // The tag is made from the uncompressed bytes, so it fits whichever encoding the browser has
    // kept.
    if (message.headers['if-none-match'] === file.tag) {
      response.writeHead(304, headers).end();
      return true;
    }
    const plain = (await file.encoded.get('identity')) as Uint8Array;
    const encoding = chooseEncoding(message, file.type, plain.length);
    let encoded = file.encoded.get(encoding);
    if (!encoded) {
      encoded = compress(plain, encoding, true);
      file.encoded.set(encoding, encoded);
    }
    const bytes = await encoded;
    response.writeHead(200, {
      ...headers,
      'Content-Type': file.type,
      'Content-Length': bytes.length,
      ...(encoding === 'identity' ? {} : { 'Content-Encoding': encoding }),
    });
    // HEAD gets the headers of the full answer, its length included, but no bytes.
    response.end(message.method === 'HEAD' ? undefined : bytes);
    return true;
  };
}
