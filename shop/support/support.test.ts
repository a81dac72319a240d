/*
 * Runs the support pages against a real test shop over HTTP. One shop serves all the tests here:
 * it is opened before the first and closed after the last. The first test follows a chat from
 * login to logout, and the second follows the links in each country's menu.
 */
import { createHash } from 'node:crypto';
import { openTestShop } from '../testing/openTestShop.ts';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

/**
 * A chat token is the 32 hex digits of the customer number's hash, followed directly by the
 * refresh token.
 */
const md5 = (text: string) => createHash('md5').update(text).digest('hex');
const openChat = (token: string) =>
  fetch(`${shop.address()}/be/fr/chat?locale=be_fr&token=${token}`);

test('a chat knows its customer by the web token, speaks their language, and ends with the login', async () => {
  const registered = await shop.ask('/api/auth/v2/register', {
    email: 'jan@example.com',
    password: 'tulips4all',
    firstName: 'Jan <b>',
    lastName: 'de Vries',
    countryId: 'BE',
  });
  const { refreshToken, customer } = registered.data;
  // Either half alone is not enough: a valid refresh token behind another number's hash is
  // refused, and so is the right hash without a refresh token.
  expect((await openChat(md5('0') + refreshToken.token)).status).toBe(403);
  expect((await openChat(md5(String(customer.customerId)))).status).toBe(403);

  // What precedes the first semicolon is the name and value, the form a Cookie header takes.
  const [cookie = ''] = registered.headers.get('set-cookie')?.split(';') ?? [];
  const known = await fetch(`${shop.address()}/be/fr/chat?token=`, { headers: { cookie } });
  // An empty token opens the chat with the login cookie, and is refused without it.
  expect([known.status, (await openChat('')).status]).toEqual([200, 403]);

  const page = await openChat(md5(String(customer.customerId)) + refreshToken.token);
  const [, key = ''] = /"key":"([^"]+)"/.exec(await page.text()) ?? [];
  const headers = { 'X-Chat': key };
  const read = () => shop.ask('/chat/messages', undefined, headers);
  await shop.ask('/chat/messages', { text: 'Où est ma commande ?' }, headers);
  // This must be read before the agent's answer arrives, while the customer's message is still the
  // only one.
  expect((await read()).data).toMatchObject({
    isWriting: true,
    messages: [{ isAgent: false, text: 'Où est ma commande ?' }],
  });
  // The wait has to outlast the agent's delay in answering.
  await new Promise((resolve) => setTimeout(resolve, 900));
  // The name comes back with its angle brackets intact, as the answer is JSON and not markup.
  expect((await read()).data.messages[1].text).toMatch(/^Bonjour Jan <b> ! Je suis Maya/);

  // The key stays the same, so the refusal below shows that logging out ended the chat.
  await shop.ask('/api/auth/v1/logout', {}, { Cookie: cookie });
  expect((await read()).error?.code).toBe('CHAT_IS_OVER');
});

test.each([
  ['/gb', true],
  ['/no', true],
  ['/dk', false],
])('the menu of %s has a chat: %s; and its pages are there', async (country, hasChat) => {
  const path = `${country}/api/content/app/v1/menu/get?menuName=Support`;
  const menu = JSON.stringify((await shop.ask(path)).data.items);
  expect(menu.includes('brightmoor://live-chat')).toBe(hasChat);
  const pages = [...menu.matchAll(/"url":"([^"]+)"/g)].map(([, url]) => url as string);
  // Without this, a menu with no links would pass the loop below unnoticed.
  expect(pages.length).toBeGreaterThan(4);
  // The address stands on both sides so that a failure names the page.
  for (const page of pages) expect([page, (await fetch(page)).status]).toEqual([page, 200]);
});
