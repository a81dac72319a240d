import { fetchWithResponseUrl } from './fetchWithResponseUrl';

/** Never answers; ends as `fetch` does when it is aborted. */
const hangingFetch = (_input: unknown, { signal }: RequestInit = {}) =>
  new Promise<Response>((_resolve, reject) => {
    const end = () => reject(signal?.reason);
    // A signal that is already aborted fires no more events.
    if (signal?.aborted) end();
    signal?.addEventListener('abort', end);
  });

test.each([
  [
    'no connection',
    async () => {
      throw new TypeError('Failed to fetch');
    },
  ],
  ['no answer in time', hangingFetch],
])('%s is a failed network request, whatever the system calls it', async (_name, fetch) => {
  globalThis.fetch = fetch as typeof globalThis.fetch;
  // The 5 ms matter to the hanging fetch alone; the other one rejects at once.
  const request = fetchWithResponseUrl('https://shop.example/', { timeout: 5 });
  await expect(request).rejects.toThrow('Network request failed');
  await expect(request).rejects.toBeInstanceOf(TypeError);
});

test('a request that its caller gave up is no network failure', async () => {
  globalThis.fetch = hangingFetch as typeof globalThis.fetch;
  const controller = new AbortController();
  const request = fetchWithResponseUrl('https://shop.example/', { signal: controller.signal });
  controller.abort(new Error('not needed any more'));
  await expect(request).rejects.toThrow('not needed any more');
});
