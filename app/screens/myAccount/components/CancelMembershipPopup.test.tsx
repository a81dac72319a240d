/*
 * Drives the cancellation popup inside the whole account screen, with prepared answers in place of
 * the server, and checks what is sent, reported and shown afterwards. Each test opens the popup
 * through the store, presses on from the details to the reasons, and lets the cancellation
 * succeed, be refused or throw. The first test also reads the requests that the returned app has
 * recorded.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { analytics } from '../../../platform/analytics';
import { press, renderScreen } from '../../../start/testing/renderScreen';
import { setCancelMembershipShowPopup } from '../../../state/global';

const reasons = ['price', 'rarely', 'other'].map((key) => ({ key, option: `Because of ${key}` }));

/**
 * `isMember` is a function because it is asked anew for each account answer, so a test can end the
 * membership midway.
 */
async function openPopup(cancelPlusMembership: () => unknown, isMember = () => true) {
  const app = await renderScreen('MyAccount', {
    login: { customerId: 7, roleId: 2, email: 'anna@example.com' },
    answers: {
      plusAccountInfoV3: () => ({ showCancellationButton: isMember() }),
      cancelMembershipDetails: () => ({ txtTitle: 'Leave?', txtYesCancelButton: 'Yes' }),
      cancelMembershipReasons: () => ({ reasonsOptions: reasons, cancelButton: 'Leave' }),
      cancelPlusMembership,
    },
  });
  await act(async () => {
    app.store.dispatch(setCancelMembershipShowPopup(true));
  });
  // The first step shows this title twice, and `findByText` would fail on two matches.
  await screen.findAllByText('Leave?');
  return app;
}

const comment = () => screen.queryByTestId('cancel_membership_popup.comment');

test('only with a reason does a membership end, and "other" asks for more', async () => {
  const logEvent = jest.spyOn(analytics, 'logEvent').mockReturnValue();
  // The shop of this test refuses what else the screen asks; that is reported, too.
  const buttons = () => logEvent.mock.calls.flatMap(([, { button }]) => button ?? []);
  const app = await openPopup(() => ({ isCancelled: true, title: 'Gone', endDate: '1 May' }));
  await press('Yes');
  // Drops the report of "Yes", so that only presses of the second step are compared below.
  logEvent.mockClear();
  await press('Leave');
  expect([app.asked('cancelPlusMembership'), buttons()]).toEqual([[], []]);

  await press('Because of other');
  // Blanks alone are stored as an empty comment, which is what the request must carry further
  // down.
  fireEvent.change(comment()!, { target: { value: '   ' } });
  await press('Because of price');
  expect(comment()).toBeNull();
  await press('Because of other');
  await press('Leave');
  expect(app.asked('cancelPlusMembership')[0]?.json).toMatchObject({
    customerId: 7,
    reason: 'Because of other',
    comment: '',
  });
  // "other" is the third option, index 2, hence the 3.
  expect(buttons()).toEqual(['reason_for_leaving3', 'confirm_cancellation']);
  expect(await screen.findByText('Gone')).toBeTruthy();
  expect(screen.getByText('1 May')).toBeTruthy();
});

test('a membership that was not ended stays, with the reason that was chosen', async () => {
  await openPopup(() => ({ isCancelled: false }));
  await press('Yes');
  await press('Because of price');
  await press('Leave');
  await press('OK');
  // The choice is local state of the reasons step, so a checked first radio proves that the step
  // stayed mounted through the refusal.
  expect(screen.getAllByRole('radio')[0]!.getAttribute('aria-checked')).toBe('true');
});

test('a membership that ended though the answer got lost is not said to go on', async () => {
  let isMember = true;
  // Ends the membership first and fails afterwards, so the next account answer already says that
  // there is nothing left to cancel.
  const end = () => {
    isMember = false;
    throw new Error('Lost');
  };
  await openPopup(end, () => isMember);
  await press('Yes');
  await press('Because of price');
  await press('Leave');
  await waitFor(() => expect(screen.queryByText('Leave')).toBeNull());
  expect(screen.queryByRole('dialog')).toBeNull();
});
