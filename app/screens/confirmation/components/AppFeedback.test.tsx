/*
 * Plays through the questions that `AppFeedbackLauncher` asks by `BMAlert`. `thank` sets up a
 * logged-in customer in a fresh store and shows the launcher; `answer` presses a button of the
 * latest alert, and `asked` counts the alerts. The tests then check the opened links, the
 * analytics events and the `appExperienceFeedbackFlow` state, which decides whether the question
 * comes again.
 */
import { act, render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { DAY, HOUR } from '../../../helpers/timeUnits';
import { BMAlert } from '../../../platform/alert';
import { links } from '../../../platform/links';
import * as analytics from '../../../services/analytics/trackAnalyticsEvent';
import { openShopWith } from '../../../services/testing/openShopWith';
import { updateLastShownAt } from '../../../state/appExperienceFeedbackFlow';
import { AppFeedbackLauncher } from './AppFeedbackLauncher';

// The mock shows nothing but records its arguments, and through these the tests get at the
// buttons.
jest.mock('../../../platform/alert', () => ({ BMAlert: jest.fn() }));

/** The thanks for an order, some time after a customer last put off rating the app. */
function thank(putOff?: number) {
  const { store, login } = openShopWith({});
  // The `&` in the address is there to test the encoding of the mail link.
  login({ customerId: 7, roleId: 2, email: 'ann&co@example.com' });
  if (putOff) {
    // Backdates the put-off through `meta.now`, so no clock has to be moved. Without `putOff` the
    // store stays as it is for a customer who has not put anything off.
    store.dispatch({ ...updateLastShownAt(), meta: { now: Date.now() - putOff } });
  }
  // Keeps real links from opening, and records them for `opened`.
  const opened = jest.spyOn(links, 'open').mockResolvedValue(undefined);
  jest.spyOn(links, 'canOpen').mockResolvedValue(true);
  const events = jest.spyOn(analytics, 'trackAnalyticsEvent').mockImplementation(() => {});
  // Renders one more launcher on the same store, as a later order would. It is also returned, so
  // that a test can show it again after the answers.
  const show = () =>
    render(
      <Provider store={store}>
        <AppFeedbackLauncher />
      </Provider>,
    );
  show();
  return {
    show,
    opened: () => opened.mock.calls.map(([link]) => link),
    events: () => events.mock.calls.map(([name]) => name),
    flow: () => store.getState().appExperienceFeedbackFlow,
  };
}
/**
 * Counts over the whole test, across several calls of `thank`, since the mock is reset only after
 * each test.
 */
const asked = () => jest.mocked(BMAlert).mock.calls.length;
/**
 * The async `act` lets whatever the handler starts, such as a second alert or a change in the
 * store, settle before the test goes on.
 */
const answer = (text: string) =>
  act(async () => {
    // The buttons are the third argument of `BMAlert`; before any alert there is no last call, and
    // nothing is pressed.
    const [, , buttons] = jest.mocked(BMAlert).mock.lastCall ?? [];
    buttons?.find((button) => button.text === text)?.onPress?.();
  });

// `BMAlert` was made by `jest.mock` and is not a spy, so it is reset by itself to bring the count
// back to 0.
afterEach(() => {
  jest.restoreAllMocks();
  jest.mocked(BMAlert).mockReset();
});

test('an unhappy customer writes a letter, and is not asked again', async () => {
  const { show, opened, events, flow } = thank();
  await answer('No');
  const mail = new URL(opened()[0] ?? '');
  // With a raw `&` the query would split there, and the subject would end at "ann".
  expect(mail.searchParams.get('subject')).toBe('App feedback from ann&co@example.com');
  // The line stands between CRLF breaks, the form that mail links use in a body.
  expect(mail.searchParams.get('body')).toContain('\r\nCustomer ID: 7\r\n');
  expect(events()).toEqual(['good_experience_no', 'app_experience_feedback']);
  expect(flow().isEnabled).toBe(false);
  // The flow is disabled now, so a second launcher on the same store must stay quiet.
  show();
  expect(asked()).toBe(1);
});

test('a happy one is led to the store', async () => {
  const { opened, events, flow } = thank();
  // "Yes" brings up a second alert, and the next answer goes to that one.
  await answer('Yes');
  await answer('Ok, sure');
  expect(opened()).toHaveLength(1);
  expect(events()).toEqual([
    'good_experience_yes',
    'app_experience_feedback',
    'feedback_positive_experience',
  ]);
  expect(flow().isEnabled).toBe(false);
});

test('who puts it off is asked once more, a week later', async () => {
  const first = thank();
  await answer('Yes');
  await answer('No, thanks');
  // Still enabled, but with the time of the put-off, which starts the week.
  expect(first.flow()).toEqual({ isEnabled: true, lastShownAt: expect.any(Number) });
  first.show();
  // The two are the question and its follow-up from the first round; showing the launcher right
  // away adds none.
  expect(asked()).toBe(2);

  // An hour short of the week, a margin that the running time of the test cannot use up.
  thank(7 * DAY - HOUR);
  expect(asked()).toBe(2);
  // Exactly seven days are enough: the limit itself counts as past.
  const { flow } = thank(7 * DAY);
  expect(asked()).toBe(3);
  await answer('Yes');
  await answer('No, thanks');
  // The second put-off ends it, where the first had left the flow enabled.
  expect(flow().isEnabled).toBe(false);
});
