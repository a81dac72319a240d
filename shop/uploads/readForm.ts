import { ShopError, type ShopRequest } from '../types.ts';

const END_OF_HEAD = '\r\n\r\n';

/**
 * The parts of a form by their names. They are cut out of the body, not copied: the photos of one book
 * are hundreds of megabytes, and come all at once.
 */
export function readForm({ rawBody, headers }: ShopRequest): Record<string, Buffer> {
  const parts: Record<string, Buffer> = {};
  const [, boundary] =
    /^multipart\/form-data;.*boundary="?([^";]+)/i.exec(headers['content-type'] ?? '') ?? [];
  const line = `--${boundary}`;
  let at = boundary ? rawBody.indexOf(line) : -1;
  while (at >= 0) {
    const head = at + line.length;
    if (rawBody.toString('latin1', head, head + 2) === '--') return parts;
    const start = rawBody.indexOf(END_OF_HEAD, head) + END_OF_HEAD.length;
    const end = rawBody.indexOf(`\r\n${line}`, start);
    if (start < head || end < 0) break;
    const [, name] = /[; ]name="([^"]+)"/i.exec(rawBody.toString('utf8', head, start)) ?? [];
    if (name) parts[name] = rawBody.subarray(start, end);
    at = end + 2;
  }
  throw new ShopError('BAD_REQUEST', 'The picture must come in a form', 400);
}
