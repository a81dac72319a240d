import type { Page } from '@playwright/test';
import { expect, type World } from './world';

/** Services that customers sign in to: they know them anyway. */
const SIGN_IN = /^\/outside\/(google|facebook|instagram|recaptcha)/;

/** From this on, each page of the browser is listened to. */
export function watchReports(page: Page, world: World) {
  const written: string[] = [];
  const tokens = new Set<string>();
  page.on('console', (message) => written.push(message.text()));
  page.on('request', (request) => {
    const [, token] = request.headers().authorization?.split(' ') ?? [];
    if (token) tokens.add(token);
  });

  /** As an extension of the browser may do: crash reports tell what was done before. */
  const fail = (text: string) =>
    page.evaluate((message) => {
      setTimeout(() => {
        throw new Error(message);
      });
    }, text);
  const reports = async () =>
    (await world.asked('')).filter(
      ({ path }) => path.startsWith('/outside/') && !SIGN_IN.test(path),
    );

  return {
    /** Crash reports hold what is done from now on. */
    begin: () => fail('At the beginning'),
    /** Nothing that was reported or written to the console says who the customer is. */
    async expectNothingOf(...words: string[]) {
      await fail('At the end');
      await expect
        .poll(async () => JSON.stringify(await reports()), { timeout: 30_000 })
        .toContain('At the end');
      const said = [...(await reports()).map((report) => JSON.stringify(report)), ...written];
      expect(tokens.size).toBeGreaterThan(0);
      for (const secret of [...words, ...tokens]) {
        const forms = [secret, encodeURIComponent(secret)].map((form) => form.toLowerCase());
        const isTold = (each: string) => forms.some((form) => each.toLowerCase().includes(form));
        expect(said.filter(isTold)).toEqual([]);
      }
    },
  };
}
