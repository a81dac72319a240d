import {
  type APIRequestContext,
  test as base,
  expect,
  type Locator,
  type Page,
} from '@playwright/test';
import { accessFaults } from './accessFaults.ts';

type Json = Record<string, unknown>;

interface AskedRequest {
  method: string;
  path: string;
  locale: string;
  query: Record<string, string>;
  body: Json;
  customerId?: number;
  status: number;
}

export class World {
  readonly #request: APIRequestContext;
  readonly #name: string;

  constructor(request: APIRequestContext, name: string) {
    this.#request = request;
    this.#name = name;
  }

  async #post(path: string, body: Json) {
    const response = await this.#request.post(`/testing/${path}`, { data: body });
    const answer = await response.json();
    if (!response.ok()) throw new Error(`${path}: ${JSON.stringify(answer.error)}`);
    return answer.data;
  }

  /** Empties the world and fills it with one of the shop's starting states. */
  start(from = 'empty') {
    return this.#post('worlds', { name: this.#name, from });
  }

  /** Makes answers of a path late, wrong or missing; see `shop/server/takeTrouble.ts`. */
  disturb(trouble: Json) {
    return this.#post('switches', trouble);
  }

  /** Changes a switch of `shop/configuration/values.ts`. */
  set(list: string, key: string, value: unknown) {
    return this.#post('values', { list, key, value });
  }

  /** What became of an order meanwhile. */
  order(orderId: number, status: string) {
    return this.#post('orders', { orderId, status });
  }

  /** Ends every disturbance. */
  calm() {
    return this.#request.delete('/testing/switches');
  }

  expireTokens(kind = 'access') {
    return this.#post('tokens/expire', { kind });
  }

  /** What the app has asked for, oldest first. */
  async asked(path: string): Promise<AskedRequest[]> {
    const response = await this.#request.get('/testing/requests', { params: { path } });
    return (await response.json()).data.requests;
  }
}

/** All that the app keeps in this browser without encrypting it. */
export const readKept = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<string>((resolve, reject) => {
        const opening = indexedDB.open('brightmoor');
        opening.onerror = () => reject(opening.error);
        opening.onsuccess = () => {
          const reading = opening.result.transaction('values').objectStore('values').getAll();
          reading.onsuccess = () => {
            opening.result.close();
            resolve(JSON.stringify([reading.result, { ...localStorage }]));
          };
        };
      }),
  );

/** What the shop proposes before an order. Most customers want none of it. */
export const closeProposals = (page: Page) => page.getByTestId('before_you_go.close');

/** What the app asks those who have ordered, and the answers after which it lets them go on. */
const QUESTIONS = {
  'Did you have a good experience ordering in the app?': 'Yes',
  'Great to hear! How about rating us in the app store?': 'No, thanks',
  'Var det en bra upplevelse att beställa i appen?': 'Ja',
  'Vad roligt! Vill du ge oss ett betyg i appbutiken?': 'Nej tack',
};

/** From the thanks to the order. The question about the app may come just under the finger: people tap again. */
export async function openDelivery(page: Page) {
  const status = page.getByTestId('order-details.status').filter({ visible: true });
  await expect(async () => {
    if (!(await status.isVisible())) {
      const delivery = page.getByTestId('confirmation.delivery.0');
      await delivery.filter({ visible: true }).click({ timeout: 5000 });
    }
    await expect(status).toBeVisible({ timeout: 5000 });
  }).toPass();
}

/** Every test has a shop of its own, so that tests run side by side. */
export const test = base.extend<{ world: World }>({
  page: async ({ page }, use, test) => {
    // They may go by themselves, as when the order was pressed just before.
    const answer = (button: Locator) => button.click({ timeout: 5000 }).catch(() => {});
    await page.addLocatorHandler(closeProposals(page), answer);
    for (const [question, name] of Object.entries(QUESTIONS)) {
      const button = page.getByRole('button', { name, exact: true });
      await page.addLocatorHandler(page.getByText(question), () => answer(button));
    }
    await use(page);
    // Where a journey ends, everybody can go on. Workbenches are for their builders.
    const isShop = /^\/(screens\/.*|kit)?$/.test(new URL(page.url()).pathname);
    if (test.status === 'passed' && isShop)
      expect(await accessFaults(page, { atRest: false })).toEqual([]);
  },
  world: [
    async ({ context }, use, { testId }) => {
      const world = new World(context.request, testId);
      await world.start();
      await use(world);
    },
    { auto: true },
  ],
});

export { expect } from '@playwright/test';
