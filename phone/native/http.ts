/*
 * Sends requests through Node's http to the test shop and adds what a phone does by itself:
 * failing when offline, a cookie jar for each host, and following redirects. `send` settles as
 * soon as the headers are in and leaves the body as a promise of its own. `fetchModule` wraps it
 * in the request and response classes under Expo's `fetch`: `start` stores the answer, and the
 * response's getters and readers take it from there.
 */
import { Buffer } from 'node:buffer';
import { request as ask } from 'node:http';
import { env } from 'node:process';
import type { Phone } from '../phone.ts';
import { TEST_SHOP } from '../shopSettings.ts';

interface Sent {
  method: string;
  headers: Iterable<readonly [string, string]>;
  /** With the phone's own cookies, which take the place of a header of that name. */
  withCookies?: boolean;
  redirect?: string;
  /** Gets what ends the request early. */
  onOpen?: (cancel: () => void) => void;
  body?: Uint8Array | null;
}

export interface Answer {
  url: string;
  redirected: boolean;
  status: number;
  statusText: string;
  headers: [string, string][];
  body: Promise<Buffer>;
}

/** What a phone's network does: cookies, redirects, and no answer without a connection. */
export function send(phone: Phone, url: string, sent: Sent, redirected = false): Promise<Answer> {
  const { hostname } = new URL(url);
  const cookies = phone.cookies.get(hostname) ?? new Map<string, string>();
  // Stored before anything is sent, so that requests running side by side and the steps of a
  // redirect fill one and the same jar.
  phone.cookies.set(hostname, cookies);
  return new Promise((resolve, reject) => {
    if (!phone.isOnline) return reject(new Error('The Internet connection appears to be offline.'));
    const headers: Record<string, string> = Object.fromEntries(sent.headers);
    if (sent.withCookies && cookies.size > 0) {
      // A header's name may be written in any case, so each spelling has to go before the jar's
      // cookies are put in. With an empty jar the caller's own header stays.
      for (const name of Object.keys(headers)) if (/^cookie$/i.test(name)) delete headers[name];
      headers.Cookie = [...cookies].map((pair) => pair.join('=')).join('; ');
    }
    headers['X-World'] = phone.world;
    // The next line swaps the shop's address for the one where it really listens; this header
    // still tells it the host that the app asked for.
    headers.Host = new URL(url).host;
    const address = url.replace(TEST_SHOP, env.PHONE_SHOP ?? '');
    const outgoing = ask(address, { method: sent.method, headers }, (message) => {
      for (const line of message.headers['set-cookie'] ?? []) {
        // Takes the pair before the first semicolon: `sid=abc; Path=/` stores `abc` under `sid`.
        const [, name, value] = /^([^=]+)=([^;]*)/.exec(line) ?? [];
        if (sent.withCookies && name) cookies.set(name, value ?? '');
      }
      const { statusCode: status = 0, statusMessage = '', headers: received } = message;
      if (status >= 300 && status < 400 && received.location) {
        // The redirect's own body is read away unused, since an unread one would hold the
        // connection.
        message.resume();
        if (sent.redirect === 'error') return reject(new Error('Redirect is not allowed'));
        return resolve(send(phone, new URL(received.location, url).href, sent, true));
      }
      const body = new Promise<Buffer>((done, fail) => {
        const parts: Buffer[] = [];
        message.on('data', (part) => parts.push(part));
        message.on('end', () => done(Buffer.concat(parts)));
        message.on('error', fail);
        // `close` also follows a normal end, but by then the promise is settled and this does
        // nothing. It counts when the connection breaks off halfway.
        message.on('close', () => fail(new Error('The connection was lost')));
      });
      // Without this, a body that nobody reads would end in an unhandled rejection when it fails.
      // Whoever awaits `body` still gets the error.
      body.catch(() => {});
      resolve({
        url,
        redirected,
        status,
        statusText: statusMessage,
        headers: Object.entries(received).map(([name, value]) => [name, String(value)]),
        body,
      });
    });
    // Counts the open requests. `close` comes after success and failure alike, and a redirect
    // opens its next request before this one closes, so the count doesn't drop to zero in between.
    phone.waiting++;
    outgoing.on('error', reject);
    outgoing.on('close', () => {
      phone.waiting--;
    });
    // Before the headers are in, cancelling rejects the whole request; afterwards it makes an
    // unfinished body fail. A redirect calls `onOpen` again, so the caller holds the cancel of the
    // current step.
    sent.onOpen?.(() => outgoing.destroy(new Error('Cancelled')));
    outgoing.end(sent.body ?? undefined);
  });
}

/** Under `fetch`, which Expo writes in JavaScript. */
export function fetchModule(phone: Phone) {
  const { SharedObject } = globalThis.expo;
  class NativeResponse extends SharedObject {
    answer?: Answer;
    get _rawHeaders() {
      return this.answer?.headers ?? [];
    }
    get status() {
      return this.answer?.status ?? -1;
    }
    get statusText() {
      return this.answer?.statusText ?? '';
    }
    get url() {
      return this.answer?.url ?? '';
    }
    get redirected() {
      return this.answer?.redirected ?? false;
    }
    async startStreaming() {
      // Needs the answer, so `start` must have finished first. The getters above can be read
      // earlier and then give placeholders such as -1.
      return new Uint8Array(await this.answer!.body);
    }
    cancelStreaming() {}
    async arrayBuffer() {
      return new Uint8Array(await this.answer!.body).buffer;
    }
    async text() {
      return (await this.answer!.body).toString();
    }
  }
  class NativeRequest extends SharedObject {
    cancel = () => {};
    readonly response: NativeResponse;
    constructor(response: NativeResponse) {
      super();
      this.response = response;
    }
    async start(
      url: string,
      init: { method: string; headers: [string, string][]; credentials: string; redirect: string },
      body: Uint8Array | null,
    ) {
      await phone.alive();
      this.response.answer = await send(phone, url, {
        ...init,
        body,
        withCookies: init.credentials === 'include',
        onOpen: (cancel) => {
          this.cancel = cancel;
        },
      });
      await phone.alive();
    }
  }
  return { NativeRequest, NativeResponse };
}
