/*
 * Checks how events are gathered, left out and sent again, with a mocked http and a clock that is
 * moved by hand. Each request gives one list of names, so the expected values show the grouping as
 * well as the order.
 */
import { eventSender } from './eventSender';
import { http } from './http';

jest.mock('./http', () => ({ http: { request: jest.fn() } }));
const request = http.request as jest.Mock;

const sentNames = () =>
  request.mock.calls.map(([, { body }]) =>
    JSON.parse(body).events.map(({ name }: { name: string }) => name),
  );

beforeEach(() => {
  jest.useFakeTimers();
  // The reset also takes away a rejection that a test left unused. The answer needs its text,
  // because send reads it before it looks at the status.
  request.mockReset().mockResolvedValue({ status: 200, text: async () => '' });
});
afterEach(() => jest.useRealTimers());

test('events of one second go together, an urgent one takes them along at once', async () => {
  const send = eventSender('https://events.example/');
  send({ name: 'a' });
  send({ name: 'b' });
  await jest.advanceTimersByTimeAsync(1000);
  send({ name: 'c' });
  send({ name: 'd' }, false);
  // Even an urgent event is sent from a timer, so the clock has to run, if only by 0 ms.
  await jest.advanceTimersByTimeAsync(0);
  expect(sentNames()).toEqual([
    ['a', 'b'],
    ['c', 'd'],
  ]);
});

test('an event that can’t be written is left out, and the others go', async () => {
  const send = eventSender('https://events.example/');
  const ring: { name: string; self?: object } = { name: 'ring' };
  ring.self = ring;
  send({ name: 'a' });
  send(ring);
  // JSON.stringify throws at a bigint, as it does at an object that contains itself.
  send({ name: 'big', count: 1n });
  send({ name: 'b' });
  await jest.advanceTimersByTimeAsync(1000);
  expect(sentNames()).toEqual([['a', 'b']]);
});

test('what did not arrive goes once more, in its place; without an address nothing is sent', async () => {
  request.mockRejectedValueOnce(new TypeError('Network request failed'));
  const send = eventSender('https://events.example/');
  send({ name: 'a' });
  await jest.advanceTimersByTimeAsync(1000);
  send({ name: 'b' });
  // The retry's timer is already running when "b" comes, and no second one is set: "b" waits for
  // it and goes behind "a" in the same request.
  await jest.advanceTimersByTimeAsync(30_000);
  expect(sentNames()).toEqual([['a'], ['a', 'b']]);

  eventSender('')({ name: 'c' }, false);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(request).toHaveBeenCalledTimes(2);
});
