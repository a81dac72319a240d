/*
 * Sends good and bad text orders to the drawing address, in the query and as a posted form, with
 * one shop for all the tests. A bad order must end in status 400 with the code BAD_REQUEST. A good
 * one must give the same bytes both ways.
 */
import sharp from 'sharp';
import { openTestShop } from '../testing/openTestShop';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

const text = '<div style="font-size: 20pt"><p><span>Ærø 🎉</span></p></div>';
const order = { text, width: '80', scale: '12', rotate: '0', padding: '0.2' };
const ask = (query: Record<string, string>, init?: RequestInit) =>
  fetch(`${shop.address()}/Draw/Canvas?${new URLSearchParams(query)}`, init);

// Most cases spoil a single field of a good order, so the refusal can be laid to that field. A
// scale of 90000 is a number above 0, so it gets past `readTextOrder` and is refused by the
// drawing itself.
test.each([
  ['no text', { ...order, text: '' }],
  ['a width that is no number', { ...order, width: 'wide' }],
  ['no width', { ...order, width: '0' }],
  ['a negative scale', { ...order, scale: '-2' }],
  ['a margin of seven texts', { ...order, padding: '7' }],
  ['a picture larger than a wall', { ...order, scale: '90000' }],
  ['a text that was never posted', { packed: 'abc' }],
])('%s is refused', async (_name, query) => {
  const response = await ask(query);
  expect(response.status).toBe(400);
  expect((await response.json()).error.code).toBe('BAD_REQUEST');
});

test('a text is the same picture asked for and posted; a bad one is refused before it is drawn', async () => {
  const asked = Buffer.from(await (await ask(order)).arrayBuffer());
  expect(await sharp(asked).metadata()).toMatchObject({ format: 'png', hasAlpha: true });

  const post = (form: Record<string, string>) =>
    ask({}, { method: 'POST', body: new URLSearchParams(form) });
  const { url } = (await (await post(order)).json()) as { url: string };
  const posted = Buffer.from(await (await fetch(url)).arrayBuffer());
  // Both ways lead to the same `TextOrder` and so to the same cache key.
  expect(posted.equals(asked)).toBe(true);
  expect((await post({ ...order, width: '' })).status).toBe(400);
});
