/*
 * Checks that delivery days are counted on the customer's calendar, by making `Date` answer as if
 * the phone were in another time zone.
 */
import { setLocaleLanguage } from '../../localisation/locale';
import { getDeliveryDate } from './getDeliveryDate';

beforeAll(() => setLocaleLanguage('en-XX'));
afterEach(() => jest.restoreAllMocks());

/** The phone's clock is so many hours ahead of Greenwich, and one more from `summer` on. */
function travel(hours: number, summer = Number.POSITIVE_INFINITY) {
  // Moves the instant by the offset, so that the UTC getters then read the local day: 14:05 in
  // Greenwich plus 10 hours is 00:05 on the next.
  const here = (date: Date) =>
    new Date(date.getTime() + (hours + Number(date.getTime() >= summer)) * 3_600_000);
  for (const part of ['Date', 'Day', 'Month', 'FullYear'] as const) {
    const inGreenwich = Date.prototype[`getUTC${part}`];
    jest.spyOn(Date.prototype, `get${part}`).mockImplementation(function (this: Date) {
      return inGreenwich.call(here(this));
    });
  }
  jest.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(-hours * 60);
}

test.each([
  ['in Greenwich', 0, '2026-12-01 13:05:00', 'Wed 02 Dec'],
  ['late in the evening in Queensland', 10, '2026-12-01T13:05:00', 'Wed 02 Dec'],
  ['after midnight in Queensland', 10, '2026-12-01 14:05:00', 'Thu 03 Dec'],
  ['the evening before in California', -8, '2026-12-01 07:05:00', 'Tue 01 Dec'],
  ['without a time', 0, '2026-12-31', 'Fri 01 Jan'],
])('a day later, %s', (_, hours, orderDate, day) => {
  travel(hours);
  expect(getDeliveryDate(orderDate, 1)).toBe(day);
});

test('an order late in the evening before the clocks go forward arrives on the next day', () => {
  // The order falls at 23:30 local time. Adding 24 hours would give 00:30 on 29 March, as that day
  // has only 23.
  travel(1, Date.UTC(2027, 2, 28, 1));
  expect(getDeliveryDate('2027-03-27 22:30:00', 1)).toBe('Sun 28 Mar');
});
