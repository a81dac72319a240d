/*
 * Runs the events form in the real editor screen against a local shop whose save can be made to
 * fail. The test adds an event, tries to add it again, lets the first save fail and the second
 * succeed. It then checks both the text on the calendar page and the event in the store.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';
import { openLocalShop } from '../../../../start/testing/openLocalShop';
import { press, renderScreen } from '../../../../start/testing/renderScreen';
import { BottomTrayItemKey, setBottomTrayItem } from '../../../../state/editor';
import { networkStatusChanged } from '../../../../state/offline';

const shop = openLocalShop();
const DONE = 'calendar.events_modal.done';

test('events that could not be saved are still there, and with the next try they are on the calendar', async () => {
  // Read at the time of each request, so changing it later switches the answer without setting up
  // the app again.
  let isDown = true;
  const refuse = () => {
    throw { code: 'DOWN', message: 'Down' };
  };
  // The network is reported as online from the start, because the Done button is disabled
  // otherwise.
  const app = await renderScreen('Editor', {
    params: { publicDesignId: 'calendar-lora-landscape-stone' },
    answers: {
      ...shop.answers,
      calendarEventsUpdateList: (asked) =>
        isDown ? refuse() : shop.answers.calendarEventsUpdateList!(asked),
    },
    actions: [networkStatusChanged(true)],
  });
  const { dispatch, getState } = app.store;
  // The form copies the events when it mounts, so the design has to be loaded before it is opened.
  await waitFor(() => expect(getState().designStructure.pages.length).toBe(14));
  const openEvents = () => dispatch(setBottomTrayItem(BottomTrayItemKey.CALENDAR_EVENTS));
  openEvents();

  const [add] = await screen.findAllByTestId(/^calendar\.events_modal\.add\./);
  // The test ID ends in a date such as 2025-03-01. Cutting from -10 to -3 leaves 2025-03, which
  // the expected date is built from later.
  const month = add!.dataset.testid!.slice(-10, -3);
  // Goes through both steps, title and day. The day is confirmed without choosing another, so the
  // first of the month stays.
  const addGrandma = async () => {
    await press(add!.dataset.testid!);
    fireEvent.change(screen.getByPlaceholderText('Name of the event'), {
      target: { value: 'Grandma' },
    });
    await press('OK');
    await press('Confirm');
  };
  await addGrandma();
  expect(screen.getByRole('checkbox', { name: 'Grandma' }).getAttribute('aria-checked')).toBe(
    'true',
  );
  // The same title on the same day is refused with a message.
  await addGrandma();
  expect(screen.getByText(/already exists/)).toBeTruthy();

  await press(DONE);
  expect(await screen.findByText(/Something went wrong/)).toBeTruthy();
  // getByRole fails on more than one match, so this also shows that the refused event was not
  // added and that the failed save lost nothing.
  expect(screen.getByRole('checkbox', { name: 'Grandma' })).toBeTruthy();

  isDown = false;
  await press(DONE);
  // The event was added to the first month in the list, and page 1 is the page of that month.
  const texts = () =>
    getState().designStructure.pages[1]!.frameTextMap.map(({ content }) => content ?? '');
  await waitFor(() => expect(texts().join('\n')).toContain('Grandma'));
  const [grandma, ...others] = getState().calendarEvents.customEvents;
  expect(grandma).toMatchObject({ title: 'Grandma', date: `${month}-01`, checked: true });
  expect(grandma!.id).toBeGreaterThan(0);
  // Neither the refused event nor the failed save has left a second one in the store.
  expect(others).toEqual([]);
});
