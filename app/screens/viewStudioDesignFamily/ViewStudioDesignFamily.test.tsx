import { act, screen } from '@testing-library/react';
import { openLocalShop, type ShopAnswers } from '../../start/testing/openLocalShop';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { cartSetData } from '../../state/cart';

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
  await act(() => jest.advanceTimersByTimeAsync(9000));
  expect(screen.queryByText('Try again')).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(2000));
  answers.abstractProductPage = shop.answers.abstractProductPage!;
  await press('Try again');
  await act(() => jest.advanceTimersByTimeAsync(1000));
  const buy = screen.getByTestId('view_design_family.add_to_basket');
  expect(buy.getAttribute('aria-disabled')).toBe('true');
  answers.productPriceList = shop.answers.productPriceList!;
  await act(() => jest.advanceTimersByTimeAsync(11_000));
  await press('view_design_family.retry_price');
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(buy.getAttribute('aria-disabled')).toBeNull();
});
