/*
 * Checks that the message about having no credits appears for a customer or guest who has none,
 * and not when the request failed.
 */
import { act, screen } from '@testing-library/react';
import { renderScreen } from '../../start/testing/renderScreen';

/**
 * Has to match the English text on the screen word for word.
 */
const NONE = 'If you have store credits, they will be reflected here.';

test('credits that the shop did not tell are not called none', async () => {
  let isAway = true;
  // Fails until isAway is cleared, so the retry gets the good answer.
  const credits = () => {
    if (isAway) throw { code: 'HTTP_500' };
    return { amount: { value: 5, formatted: '5 €' } };
  };
  const anna = { customerId: 7, roleId: 2, firstName: 'Anna' };
  await renderScreen('MyStoreCredits', { login: anna, answers: { credits } });
  const retry = await screen.findByText('Try again');
  expect(screen.queryByText(NONE)).toBeNull();
  isAway = false;
  await act(async () => retry.click());
  expect(await screen.findByText('5 €')).toBeTruthy();
});

test('a customer without a membership has none', async () => {
  await renderScreen('MyStoreCredits', {
    login: { customerId: 7, roleId: 2 },
    answers: { credits: () => null },
  });
  expect(await screen.findByText(NONE)).toBeTruthy();
});

// Without a login the message must come without any request for credits.
test('a guest has none', async () => {
  const app = await renderScreen('MyStoreCredits');
  expect(await screen.findByText(NONE)).toBeTruthy();
  expect(app.asked('credits')).toEqual([]);
});
