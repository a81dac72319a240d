/*
 * Renders the studio's design page against a local shop and checks when a customer can buy, what
 * the recently viewed row shows, and when recommendations appear in the sheet. Single endpoints
 * are replaced to hang or answer late, while the others keep the local shop's answers.
 */
import { act, screen, within } from '@testing-library/react';
import { offerMembership } from '../../../shop/membership/memberships';
import { settle } from '../../services/testing/fakeTime';
import { openLocalShop, type ShopAnswers } from '../../start/testing/openLocalShop';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { cartSetData } from '../../state/cart';
import { setRecents } from '../../state/studioSelectionRecents';

// Runs after a failed test too, so fake timers can't leak into the next one.
afterEach(() => jest.useRealTimers());

test('who waits for a page that never comes can ask again, and nobody buys without a price', async () => {
  const shop = openLocalShop();
  const never = () => new Promise<never>(() => {});
  const answers: ShopAnswers = {
    ...shop.answers,
    abstractProductPage: never,
    categoryDesignList: never,
    productPriceList: never,
  };
  jest.useFakeTimers();
  await renderScreen('ViewStudioDesignFamily', {
    params: { categoryId: 2951, designId: 'art-coast-174-130' },
    answers,
    actions: [cartSetData({ currency: 'GBP' })],
  });
  // No retry is offered after 9 seconds, but it must be there after 11.
  await act(() => jest.advanceTimersByTimeAsync(9000));
  expect(screen.queryByText('Try again')).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(2000));
  // Changes the object that was already handed over, so this relies on answers being looked up at
  // each request.
  answers.abstractProductPage = shop.answers.abstractProductPage!;
  await press('Try again');
  await act(() => jest.advanceTimersByTimeAsync(1000));
  const buy = screen.getByTestId('view_design_family.add_to_basket');
  expect(buy.getAttribute('aria-disabled')).toBe('true');
  answers.productPriceList = shop.answers.productPriceList!;
  // The price request that hangs was made before the endpoint was replaced, so it has to run out
  // before its own retry appears.
  await act(() => jest.advanceTimersByTimeAsync(11_000));
  await press('view_design_family.retry_price');
  await act(() => jest.advanceTimersByTimeAsync(1000));
  // `buy` was found before the retry, so this also needs the button to have stayed mounted.
  expect(buy.getAttribute('aria-disabled')).toBeNull();
});

test.each([
  [1423, 'birth-poster-2-30-sage', 'personalize'],
  [1552, 'art-lake-130-125', 'add_to_basket'],
])(
  'a design of category %i that was viewed recently can be bought: %s',
  async (categoryId, designId, button) => {
    await renderScreen('ViewStudioDesignFamily', {
      params: { categoryId, designId },
      answers: openLocalShop().answers,
      actions: [cartSetData({ currency: 'GBP' })],
    });
    await screen.findByTestId('view_design_family.price');
    expect(screen.getByTestId(`view_design_family.${button}`)).toBeTruthy();
  },
);

test('shows recently viewed designs without the prices that were stored with them', async () => {
  // Even a stored price of zero contains '£', so the check for that sign below catches it.
  const price = { value: 0, currency: 'GBP', formatted: '£0.00' };
  const stored = { designId: 1, categoryId: 2951, productId: 2, productTypeId: 174 };
  const before = { ...stored, thumbnail: 'lake.jpg', initialPrice: price, finalPrice: price };
  await renderScreen('ViewStudioDesignFamily', {
    params: { categoryId: 2951, designId: 'art-coast-174-130' },
    answers: openLocalShop().answers,
    actions: [cartSetData({ currency: 'GBP' }), setRecents([before])],
  });
  const title = await screen.findByText('Recently viewed items');
  const row = title.parentElement!.parentElement!;
  // The two are the stored design and the one just opened, which is recorded when viewed.
  expect(within(row).getAllByTestId(/^studio_design/)).toHaveLength(2);
  expect(row.textContent).not.toContain('£');
});

test.each([
  ['relatedProducts', 'bmPlusModal'],
  ['bmPlusModal', 'relatedProducts'],
] as const)(
  'what would hang well beside it comes once nothing replaces it or pushes it away: %s before %s',
  async (...order) => {
    const shop = openLocalShop();
    offerMembership(shop.db);
    const answers = { ...shop.answers };
    const late = order.map((endpoint) => {
      // A promise runs its executor at once, so `answer` already resolves `wait` by the time the
      // closure below can be called.
      let answer = () => {};
      const wait = new Promise<void>((done) => {
        answer = done;
      });
      answers[endpoint] = (request) => wait.then(() => shop.answers[endpoint]!(request));
      return () => answer();
    });
    await renderScreen('ViewStudioDesignFamily', {
      params: { categoryId: 2951, designId: 'art-coast-174-130' },
      answers,
      actions: [cartSetData({ currency: 'GBP' })],
    });
    await screen.findByTestId('view_design_family.price');
    await press('view_design_family.add_to_basket');
    const sheet = within(await screen.findByRole('dialog'));
    // Checked before each release, so after the first answer alone the sheet must still be without
    // recommendations, whichever endpoint came first.
    for (const answer of late) {
      await act(settle);
      expect(sheet.queryByText(/^(Complete your picture wall|Others also bought)$/)).toBeNull();
      answer();
    }
    expect(await sheet.findByText('Others also bought')).toBeTruthy();
  },
);
