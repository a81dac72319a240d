/*
 * Follows the choice of a calendar's first month from the shop's answer to the screen that comes
 * next. A new calendar has to lead to the choice of photos and one ordered again to the editor,
 * both with the chosen month among the options. The other tests cover a month that is no longer
 * offered and a design that could not be fetched.
 */
import { screen, waitFor } from '@testing-library/react';
import { keyStore } from '../../platform/keyStore';
import { openLocalShop, type ShopAnswers } from '../../start/testing/openLocalShop';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { networkStatusChanged } from '../../state/offline';

const shop = openLocalShop();
/**
 * Frozen, so that writing the month into it would throw; the screen has to build a new object.
 */
const additionalDesignStructureOptions = Object.freeze({ title: 'Our year' });

/**
 * Answers given here replace those of the local shop under the same name. The network is reported
 * as up because the button does nothing offline.
 */
const open = (own: ShopAnswers = {}) =>
  renderScreen('SelectCalendarStart', {
    params: {
      publicDesignId: 'calendar-leaves-portrait-sage',
      categoryId: 312,
      quantity: 2,
      additionalDesignStructureOptions,
    },
    answers: { ...shop.answers, ...own },
    actions: [networkStatusChanged(true)],
  });

/**
 * Keeps the shop's own answer and replaces only the dates, so the rest of the design stays
 * complete enough to be opened.
 */
const startsIn = (calendarStartDate: string | null): ShopAnswers => ({
  publicDesignGet: async (asked) => ({
    ...((await shop.answers.publicDesignGet!(asked)) as object),
    calendarStartDate,
    availableCalendarStartDates: [{ date: '2027-11-01' }, { date: '2027-12-01' }],
  }),
});

// Empties the store after each test, so that nothing kept by one can reach the next.
afterEach(async () => {
  await keyStore.removeMany(await keyStore.keys());
});

test('the month that was chosen is in the design, with all that came along', async () => {
  const app = await open(startsIn(null));
  // Without a month of its own, a calendar begins with the first.
  await press('showSelectDateModal');
  // Picking a month in the list is only provisional: leaving by the back button drops December and
  // November stays. The same pick confirmed with the next button is kept.
  await press('December 2027');
  await press('select_calendar_start.back');
  expect(screen.getByTestId('showSelectDateModal').textContent).toContain('November 2027');
  await press('showSelectDateModal');
  await press('select_calendar_start.next');
  expect(screen.getByTestId('showSelectDateModal').textContent).toContain('December 2027');
  await press('next');
  await waitFor(() => expect(app.shown()?.name).toBe('SelectPhotoAlbum'));
  // The title that came in has to survive beside the date that was added.
  const options = { title: 'Our year', calendarStartDate: '2027-12-01' };
  expect(app.shown()?.params).toMatchObject({ additionalDesignStructureOptions: options });
  await waitFor(() =>
    expect(app.store.getState().designStructure).toMatchObject({ ...options, quantity: 2 }),
  );
});

// The first calendar runs until 2026-11-01. After that, the offered month with the same ending,
// 2027-11-01, is preset in its place. The second runs on, so its own month is preset although the
// shop does not list it.
test.each([
  ['a calendar of last year begins a year later', '2025-11-01', 'November 2027'],
  ['one that is not over stays as it was', '2099-05-01', 'May 2099'],
])('ordered again, %s, and the customer can choose', async (_name, calendarStartDate, preset) => {
  const availableCalendarStartDates = [{ date: '2027-11-01' }, { date: '2027-12-01' }];
  const again = { customerDesignId: 7, productTypeId: 52, mode: 3, quantity: 2 };
  const app = await renderScreen('SelectCalendarStart', {
    params: again,
    answers: {
      ...shop.answers,
      customerDesignGet: () => ({ calendarStartDate, availableCalendarStartDates }),
    },
    actions: [networkStatusChanged(true)],
  });
  expect((await screen.findByTestId('showSelectDateModal')).textContent).toContain(preset);
  await press('showSelectDateModal');
  await press('December 2027');
  await press('select_calendar_start.next');
  await press('next');
  expect(app.shown()).toMatchObject({
    name: 'Editor',
    params: {
      ...again,
      reorder: true,
      additionalDesignStructureOptions: { calendarStartDate: '2027-12-01' },
    },
  });
});

// January 2026 is not among the two months on offer, so nothing is preset and the press leads
// nowhere.
test('a month that can’t be had any more: one has to be chosen', async () => {
  const app = await open(startsIn('2026-01-01'));
  await press('next');
  expect(app.shown()?.name).toBe('SelectCalendarStart');
});

// The shop fails once with a reason and once with no answer at all; both have to end at the same
// button.
test.each([{ code: 'DOWN', message: 'Down' }, undefined])(
  'without the design there is a way to try again (%j)',
  async (reason) => {
    let isDown = true;
    await open({
      publicDesignGet: (asked) => {
        if (isDown && reason) throw reason;
        if (isDown) return undefined;
        return shop.answers.publicDesignGet!(asked);
      },
    });
    await screen.findByText('Try again');
    isDown = false;
    await press('Try again');
    expect(await screen.findByText('Create calendar')).toBeTruthy();
  },
);
