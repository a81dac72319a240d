/*
 * Checks that the welcome screen recovers when the account status could not be read at first: a
 * retry appears in place of the offer, and a successful retry brings the offer back.
 */
import { screen } from '@testing-library/react';
import { setLocaleCountry } from '../../localisation/locale';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { BmPlusType, bmPlusDetailsSetData } from '../../state/bmPlus';

test('whoever the shop did not tell whether they may join can ask again, and join then', async () => {
  setLocaleCountry('GB');
  const offer = { isBmPlusFeatureEnabled: true, bmPlusPrice: 20 };
  // Read anew by the answer function on every request, so assigning it later changes what the next
  // request gets. While undefined, the request counts as offline.
  let status: object | undefined;
  await renderScreen('BMPlusWelcomeScreen', {
    answers: {
      plusAccountStatus: () => status ?? 'offline',
      bmPlusCartGet: () => offer,
    },
    login: { customerId: 7 },
    // As an earlier start stored it.
    actions: [
      bmPlusDetailsSetData({ subscriptionData: offer, type: BmPlusType.SUBSCRIPTION } as never),
    ],
  });
  await screen.findByText('Try again');
  // The stored offer alone must not open the way to joining. queryByText returns null where
  // getByText would throw.
  expect(screen.queryByText('Become a member')).toBeNull();

  status = { isBmPlusFeatureEnabled: true, isBmPlusSubscription: true, canSubscribe: true };
  await press('Try again');
  expect(await screen.findByText('Become a member')).toBeTruthy();
});
