/*
 * Sends real requests to one test shop and checks what holds for it as a whole: stored data,
 * separate worlds, refused hosts and bodies, lost or broken connections. The shop is opened once
 * and shared, so what one test leaves behind is there for the next. Tests that count designs
 * therefore take a guest of their own.
 */
import { request } from 'node:http';
import { connect } from 'node:net';
import { openTestShop } from '../testing/openTestShop.ts';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

const DESIGNS = '/api/customer/design';
const design = {
  productTypeId: 5,
  isDesignCompleted: true,
  structure: { 0: { width: 148, height: 105, elements: { photo: { t: 'image', spi: 'ph://7' } } } },
};

test('what the shop was told outlives a restart', async () => {
  const guest = await shop.guest();
  const { data: saved } = await guest.ask(`${DESIGNS}/v2/add`, design);
  await shop.restart();
  const { data } = await guest.ask(`${DESIGNS}/v1/get`, saved);
  expect(data).toMatchObject({ ...saved, productTypeId: 5, structure: design.structure });
});

test('worlds run side by side, and a new one of the same name starts afresh', async () => {
  await shop.ask('/testing/worlds', { name: 'one' });
  await shop.ask('/testing/worlds', { name: 'two' });
  const [one, two] = [await shop.guest('one'), await shop.guest('two')];
  const { data: saved } = await one.ask(`${DESIGNS}/v2/add`, design);
  expect((await two.ask(`${DESIGNS}/v1/get`, saved)).error?.code).toBe('DESIGN_NOT_FOUND');
  // The switch belongs to world two and applies once: its times goes from 1 to 0 at the first
  // match. So one still reads its design, the first list in two is refused, and the second gets
  // through and is empty.
  const switches = { path: '/api/customer/*', refuse: 'DESIGN_IS_USED_IN_ORDER', times: 1 };
  await two.ask('/testing/switches', switches);
  expect((await one.ask(`${DESIGNS}/v1/get`, saved)).data).toBeDefined();
  expect((await two.ask(`${DESIGNS}/v1/list`)).error?.code).toBe('DESIGN_IS_USED_IN_ORDER');
  expect((await two.ask(`${DESIGNS}/v1/list`)).data.items).toEqual([]);

  // Replacing main, changing an order that does not exist and a misspelt token kind must each be
  // refused, or a journey would go on with a setup it never got.
  for (const [path, body] of [
    ['worlds', { name: 'main' }],
    ['orders', { orderId: 999, status: 'dispatched' }],
    ['tokens/expire', { kind: 'acess' }],
  ] as const) {
    expect((await shop.ask(`/testing/${path}`, body)).error?.code).toBe('BAD_REQUEST');
  }
  // Creating one again deletes its folder with the database, so the guest's old login is unknown
  // there. The request log starts empty too, which makes the refused call its single entry.
  await shop.ask('/testing/worlds', { name: 'one' });
  expect((await one.ask(`${DESIGNS}/v1/list`)).status).toBe(401);
  const asked = await shop.ask('/testing/requests', undefined, { 'X-World': 'one' });
  expect(asked.data.requests).toMatchObject([{ path: `${DESIGNS}/v1/list`, status: 401 }]);
});

test.each([
  ['evil.example', 421],
  ['localhost.evil.example', 421],
  ['192.168.1.20', 421],
  ['localhost', 200],
  ['127.0.0.1:8080', 200],
])('a page that calls this machine %s gets %i', async (host, expected) => {
  const status = await new Promise((resolve, reject) => {
    request(`${shop.address()}/api/configuration/v2/list`, { headers: { host } }, (message) => {
      message.resume();
      resolve(message.statusCode);
    })
      .on('error', reject)
      .end();
  });
  expect(status).toBe(expected);
});

test('what is for tests takes no forms of foreign pages, and keeps no password', async () => {
  // A form on a foreign page can post text/plain without a preflight request, so the type is
  // refused although the body would parse as JSON.
  const asForm = {
    method: 'POST',
    headers: { 'Content-Type': 'text/plain' },
    body: '{"name":"a"}',
  };
  expect((await fetch(`${shop.address()}/testing/worlds`, asForm)).status).toBe(415);
  const login = { email: 'anna@example.com', password: 'holiday7' };
  await shop.ask('/api/auth/v1/login', login);
  const { data } = await shop.ask('/testing/requests?path=/api/auth/v1/login');
  expect(data.requests.at(-1).body).toEqual({ ...login, password: '…' });
});

// An undefined body goes out as GET, {} as POST. The message names the path without its /be/fr
// prefix. The fourth address ends in half an escape, which cannot be decoded; in the last, %2f
// keeps the dots from being resolved on the way.
test.each([
  ['/api/nothing', undefined, 'UNKNOWN_PATH', 'GET /api/nothing'],
  ['/be/fr/api/nothing', {}, 'UNKNOWN_PATH', 'POST /api/nothing'],
  ['/api/configuration/v2/list', {}, 'WRONG_METHOD', 'takes GET'],
  ['/%E0%A4%A', undefined, 'BAD_REQUEST', 'address'],
  ['/..%2f..%2f..%2f..%2fetc/passwd', undefined, 'UNKNOWN_PATH', 'passwd'],
])('%s is refused by name', async (path, body, code, named) => {
  const { error } = await shop.ask(path, body);
  expect(error).toMatchObject({ code, message: expect.stringContaining(named) });
});

test('bad bodies get the error record and change nothing', async () => {
  const guest = await shop.guest();
  const send = (body: string, type = 'application/json') =>
    fetch(`${shop.address()}/api/product/v1/price/list`, {
      method: 'POST',
      headers: { 'Content-Type': type },
      body,
    }).then((response) => response.json());
  // The first is broken JSON, the next two are JSON but no record, and the last is a record with
  // text under keys, which parsing alone lets pass.
  for (const body of ['{"keys":', '[]', 'null', '{"keys":"a"}']) {
    expect(await send(body)).toMatchObject({ error: { code: 'BAD_REQUEST' } });
  }
  // With its quotes this is 11,000,002 bytes, above the default limit of 10,485,760 in
  // readRawBody.
  expect(await send(`"${'x'.repeat(11_000_000)}"`)).toMatchObject({
    error: { code: 'BODY_TOO_LARGE' },
  });
  const wrongDesigns = [
    { ...design, structure: {} },
    { ...design, structure: { cover: {} } },
    { ...design, structure: { 0: { elements: { photo: null } } } },
    { ...design, productTypeId: 'mug' },
  ];
  for (const wrong of wrongDesigns) {
    expect((await guest.ask(`${DESIGNS}/v2/add`, wrong)).error?.code).toBe('BAD_REQUEST');
  }
  expect((await guest.ask(`${DESIGNS}/v1/list`, { type: 4 })).data.items).toEqual([]);
});

test('an answer that gets lost was still acted on; one that is cut was not', async () => {
  const guest = await shop.guest();
  const path = `${DESIGNS}/v2/add`;
  for (const fail of ['lost', 'cut']) {
    await shop.ask('/testing/switches', { path, fail, times: 1 });
    await expect(guest.ask(path, design)).rejects.toThrow();
  }
  expect((await guest.ask(`${DESIGNS}/v1/list`)).data.items).toHaveLength(1);
});

test('a broken request does not stop the shop', async () => {
  const { port } = new URL(shop.address());
  await new Promise((resolve) => {
    // Resolved as a relative address, //[ names a host that cannot be parsed, and new URL throws
    // on it. A bare socket sends it unaltered.
    const socket = connect(Number(port), 'localhost', () => socket.end('GET //[ HTTP/1.1\r\n\r\n'));
    // However the connection ends is fine. Without resume, unread data could hold back the close
    // event.
    socket.on('close', resolve).on('error', resolve).resume();
  });
  expect((await shop.ask('/outside/remote-config')).status).toBe(200);
});
