/*
 * Renders the modal against a shop that fails at first and then answers, and checks the retry, the
 * marking of passed days, the request that was sent and the way out.
 */
import { screen } from '@testing-library/react';
import { press, renderScreen } from '../../start/testing/renderScreen';

afterEach(() => jest.restoreAllMocks());

/**
 * `getTime` gives milliseconds while the timestamp is in seconds, hence the division.
 */
const entry = (type: string, lastOrderDate: string, day: Date) => ({
  type,
  lastOrderDate,
  lastOrderDateTimestamp: day.getTime() / 1000,
});

test('a day that has passed is told from today, and what is not sent by express has no day', async () => {
  const now = new Date();
  // The two dates lie a minute before and a minute after last midnight, so days must be compared,
  // not moments: 00:01 today is over as well but still counts. On the first of a month `day - 1`
  // is 0, which `Date` takes as the last day of the month before.
  const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate()];
  const dates = [
    entry('normal', 'yesterday', new Date(year, month, day - 1, 23, 59)),
    entry('express', 'today', new Date(year, month, day, 0, 1)),
  ];
  let isBusy = true;
  const app = await renderScreen('ShippingInformationModal', {
    answers: {
      lastOrderDateCategoryBatch: () => {
        if (isBusy) throw new Error('busy');
        return {
          categories: [
            { localizedCategory: 'Cards', dates },
            { localizedCategory: 'Wall art', dates: [entry('normal', 'later', now)] },
          ],
        };
      },
    },
  });
  await screen.findByText('Try again');
  isBusy = false;
  await press('Try again');
  expect(await screen.findByText('Cards')).toBeTruthy();
  const passed = screen.getAllByLabelText(/Will not arrive/).map(({ textContent }) => textContent);
  expect(passed).toEqual(['yesterday']);
  // There is no express entry here, so nothing may follow "later".
  expect(screen.getByText('Wall art').parentElement?.textContent).toBe('Wall artlater');
  expect(app.asked('lastOrderDateCategoryBatch').at(-1)?.json).toEqual({
    destinationCountryIsoCode: 'GB',
    locale: 'en-GB',
    categoryUid: ['Cards', 'Calendars', 'Photo Books', 'Posters', 'Wall-Art', 'Apparel', 'Mugs'],
  });
  await press('Close');
  expect(app.shown()?.name).toBe('Home');
});
