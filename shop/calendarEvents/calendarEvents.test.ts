/*
 * Tests the date of Easter on its own, and the calendar routes through one shop that is opened
 * once for all tests here. The route tests cover the holidays of a span of months, and a
 * customer's own events from saving to their place on the page.
 */
import { openTestShop } from '../testing/openTestShop.ts';
import { easterOf } from './holidays.ts';

let shop: Awaited<ReturnType<typeof openTestShop>>;
beforeAll(async () => {
  shop = await openTestShop();
});
afterAll(() => shop.close());

// 2038 has the latest Easter there can be. 2019, 2038 and 2049 go through the correction of the
// moon in easterOf, 2024 doesn't.
test.each(['2019-04-21', '2024-03-31', '2038-04-25', '2049-04-18'])('Easter is on %s', (date) => {
  expect(
    easterOf(Number(date.slice(0, 4)))
      .toISOString()
      .slice(0, 10),
  ).toBe(date);
});

test('a calendar from July holds the holidays of its own thirteen months', async () => {
  const path = '/be/nl/api/calendar-event/v1/list?calendarStartDate=2026-07-01';
  const { events } = (await shop.ask(path)).data;
  const dates = events.map(({ date }: { date: string }) => date);
  expect(events[0]).toMatchObject({ title: 'Nationale feestdag', date: '2026-07-21' });
  // The span holds the national day of 2026 and that of 2027, so their ids must differ.
  expect(dates.at(-1)).toBe('2027-07-21');
  expect(new Set(events.map(({ id }: { id: number }) => id)).size).toBe(events.length);
});

test('birthdays get ids once, and stand together in the cell of their day', async () => {
  const guest = await shop.guest();
  const save = (events: object[]) =>
    guest.ask('/api/customer/calendar-event/v1/bulk-update', { events });
  const { data } = await save([
    { eventId: -1790000000000, title: 'Lotte', date: '2027-03-05' },
    { eventId: null, title: 'Opa & Oma', date: '2027-03-05' },
  ]);
  const [lotte, opa] = data.events;
  await save([{ eventId: lotte.id, title: 'Lotte 8', date: '2027-03-06' }]);
  expect((await save([{ title: 'Never', date: '2027-02-30' }])).error?.code).toBe('BAD_REQUEST');
  const { events } = (
    await guest.ask('/api/customer/calendar-event/v1/list', { calendarStartDate: '2027-01-01' })
  ).data;
  expect(events).toMatchObject([opa, { id: lotte.id, title: 'Lotte 8', date: '2027-03-06' }]);

  const { positions } = (
    await guest.ask('/nl/nl/api/calendar-event/v1/position', {
      productTypeId: 52,
      paperFormatId: 36,
      calendarStartDate: '2027-01-01',
      eventList: { events: [...events, { id: 2701, title: 'Feest', date: '2027-03-06' }] },
    })
  ).data;
  // Three events on two days give two positions; the shared day joins both ids in its name.
  expect(positions).toMatchObject([
    {
      t: 'text',
      n: `cal_holiday_2027-03-05_${opa.id}`,
      v: expect.stringContaining('Opa &amp; Oma'),
    },
    { n: `cal_holiday_2027-03-06_${lotte.id}_2701` },
  ]);
  // 5 March 2027 is a Friday, so Saturday stands beside it in the same row.
  const [friday, saturday] = positions;
  expect(saturday.x).toBeGreaterThan(friday.x + friday.w);
  expect(saturday.y).toBe(friday.y);
});
