/*
 * Plays the adding and removing of cards through the rendered screens, with the answers of a local
 * shop or of the test itself. The first test follows a card from the form to the wallet, then
 * searches the places where its data could have been left behind.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { tr } from '../../localisation/tr';
import { http } from '../../platform/http';
import { keyStore } from '../../platform/keyStore';
import { openLocalShop } from '../../start/testing/openLocalShop';
import { press, renderScreen } from '../../start/testing/renderScreen';
import * as creditCard from '../../state/creditCard';

const REFUSED = '4000000000000002';
const ACCEPTED = '4111111111111111';

const type = (label: string, text: string) =>
  act(async () => {
    fireEvent.change(screen.getByLabelText(label), { target: { value: text } });
  });

async function typeCard(number: string) {
  await type('Name on card', 'Anna Peeters');
  await type('Card number', number);
  await type('Expiry date MM', '09');
  await type('Expiry date YY', '99');
  await type('CVC/CVV', '7373');
}

test('a refused card is told as such, an accepted one is kept; its number goes nowhere in the clear', async () => {
  // Set before the screen is rendered, so that what is logged on the way is caught as well.
  const said = jest.spyOn(console, 'log');
  const { answers } = openLocalShop();
  const { store, shown, asked } = await renderScreen('WalletAdd', { answers });
  await typeCard(REFUSED);
  await press('card_form.submit');
  await screen.findByText('Error occurred');
  // A refusal leaves the typed number in its field, which shows it in groups of four.
  expect(screen.getByLabelText<HTMLInputElement>('Card number').value).toBe('4000 0000 0000 0002');

  await typeCard(ACCEPTED);
  const button = screen.getByTestId('card_form.submit');
  // Both clicks share one act, so that the second may come before the screen has rendered the
  // first.
  act(() => {
    // Two quick taps are one card.
    button.click();
    button.click();
  });
  await screen.findByText('Do you want to select this card as default?');
  expect(shown()?.name).toBe('WalletList');
  // One request for the refused card and one for the accepted, so the second tap has sent nothing.
  expect(asked('paymentCreditCardAdd')).toHaveLength(2);
  await press('Yes');
  const { list, defaultReference } = store.getState().creditCard;
  expect(list).toMatchObject([{ cardReference: defaultReference, number: '1111' }]);

  const kept = await Promise.all((await keyStore.keys()).map((key) => keyStore.get(key)));
  // Without spaces a number in groups of four is found as well as a plain one. It is also why the
  // name is looked for as 'AnnaPeeters'.
  const everything = JSON.stringify([
    store.getState(),
    kept,
    jest.mocked(http.request).mock.calls,
    said.mock.calls,
  ]).replace(/\s/g, '');
  for (const secret of [REFUSED, ACCEPTED, '7373', 'AnnaPeeters']) {
    expect(everything).not.toContain(secret);
  }
});

test('a card that can not be removed stays the usual one, and the customer is told why', async () => {
  const card = { cardReference: 'visa-1', cardType: 'visa', number: '1111' };
  // No answer is given for the removal. The card has to remain both in the list and as the
  // default.
  const { store } = await renderScreen('WalletList', {
    answers: { paymentCreditCardList: () => [card] },
    actions: [creditCard.setData({ defaultReference: 'visa-1' })],
  });
  await press('Visa 1111');
  await press('Remove card');
  await screen.findByText(tr('crosssell.error_alert.description'));
  expect(store.getState().creditCard).toMatchObject({ list: [card], defaultReference: 'visa-1' });
});
