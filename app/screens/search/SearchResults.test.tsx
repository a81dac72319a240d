/*
 * Tests the list of found products with a shop whose answers come when a test gives them, so that
 * late, failing and overlapping requests can be played out in a chosen order. open starts the
 * screen with 'poster' and returns answer, which settles a search by its number counted from 0,
 * and lastSearch, which gives the body of the newest request.
 */
import { act, screen, waitFor } from '@testing-library/react';
import type { FoundProduct } from '../../services/search/SearchAnswer';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { cartSetData } from '../../state/cart';

const product = (name: string, productId = 1): FoundProduct => ({
  id: name,
  name,
  productId,
  productTypeId: 54,
  categoryId: 318,
  image: 'https://shop.test/picture.png',
  sku: name,
});
/**
 * The second group has no name; the first test expects its facet not to be offered.
 */
const filters = [
  {
    id: 'color',
    name: 'Colour',
    facets: [
      { name: 'Red', value: 'red', count: 1 },
      { name: 'Blue', value: 'blue', count: 2 },
    ],
  },
  { id: 'internal', name: '', facets: [{ name: 'Hidden', value: 'x', count: 1 }] },
];
/**
 * The count is one more than the products given, so there is more to load and 'Show More' has
 * something to ask for.
 */
const answerWith = (...names: string[]) => ({
  count: names.length + 1,
  products: names.map((name) => product(name)),
  filters,
});

/** Its shop answers each search when the test says so. */
async function open(params: { from?: 'searchHistory' } = {}) {
  const waiting: ((answer?: object | Error) => void)[] = [];
  const app = await renderScreen('SearchResults', {
    params: { searchKeyword: 'poster', ...params },
    actions: [cartSetData({ currency: 'GBP' })],
    answers: {
      searchV3: () =>
        new Promise((resolve, reject) => {
          // An Error rejects; anything else resolves, undefined included.
          waiting.push((answer) => (answer instanceof Error ? reject(answer) : resolve(answer)));
        }),
      // The price for a quantity of 1 is 15 instead of 20, which makes the '25% OFF' expected
      // below. The entry for 5 comes first and has no reduction, so taking the first one found
      // would show no discount.
      productPriceListV2: () => ({
        prices: [
          { products: [{ productId: 1, prices: [{ q: 5, p: 60, pi: 60 }] }] },
          { products: [{ productId: 1, prices: [{ q: 1, p: 15, pi: 20 }] }] },
        ],
      }),
    },
  });
  const answer = (index: number, given?: object | Error) => act(async () => waiting[index]!(given));
  const lastSearch = () => app.asked('searchV3').at(-1)!.json;
  return { ...app, answer, lastSearch };
}

test('a page that was asked for before the filters changed is not added to the new list', async () => {
  const { answer, lastSearch } = await open();
  await answer(0, answerWith('Lake'));
  expect(await screen.findByText('Lake')).toBeTruthy();
  expect(screen.getByText('25% OFF')).toBeTruthy();

  await press('Show More');
  expect(lastSearch()).toMatchObject({ query: 'poster', offset: 1, filters: [] });
  await press('Filter');
  expect(screen.queryByText('Hidden')).toBeNull();
  await press('Red (1)');
  expect(lastSearch()).toMatchObject({ offset: 0, filters: [{ id: 'color', values: ['red'] }] });
  // Ticks wait for the answer to the one before.
  await press('Blue (2)');
  // Request 2 carries the filter and request 1 is the next page of the old list. Answering 1 last
  // shows that 'Late' is dropped.
  await answer(2, answerWith('Sunset'));
  await answer(1, answerWith('Late'));
  expect(await screen.findByText('Sunset')).toBeTruthy();
  expect(screen.queryByText('Lake')).toBeNull();
  expect(screen.queryByText('Late')).toBeNull();
  expect(screen.getByText('Filter (1)')).toBeTruthy();

  await press('Clear filters');
  expect(lastSearch()).toMatchObject({ filters: [] });
});

test('what fails can be tried again, and takes nothing away that was there', async () => {
  const { answer, asked } = await open();
  const fail = async () => {
    // The index of the request that is waiting now. With one request made it is 0, and the
    // repeated one makes the length 2 and has index 1.
    const first = asked('searchV3').length - 1;
    await answer(first, new TypeError('Network request failed'));
    // The second attempt follows after a second.
    await waitFor(() => expect(asked('searchV3')).toHaveLength(first + 2));
    await answer(first + 1, new TypeError('Network request failed'));
  };
  await fail();
  await press('Try again');
  await answer(2, answerWith('Lake'));
  expect(await screen.findByText('Lake')).toBeTruthy();

  await press('Most relevant');
  await press('Newest');
  await fail();
  // The failed order is given up: the list stays and the button again names the order that the
  // list has.
  expect(screen.getByText('Lake')).toBeTruthy();
  expect(screen.getByRole('button', { name: /Most relevant/ })).toBeTruthy();

  // What is said in the sheet stands above it.
  await press('Filter');
  await press('Red (1)');
  await fail();
  await press('OK');
  expect(screen.getByRole('checkbox', { name: 'Red (1)' }).getAttribute('aria-checked')).toBe(
    'false',
  );
});

test('a shop that is down is not taken for one that has nothing, and is spoken of in plain words', async () => {
  const { answer } = await open();
  // The request succeeds here but brings nothing, which must lead to the retry.
  await answer(0, undefined);
  expect(await screen.findByRole('button', { name: 'Try again' })).toBeTruthy();
  expect(screen.queryByText(/undefined/)).toBeNull();
});

test.each([
  [undefined, ['poster']],
  ['searchHistory' as const, undefined],
])('opened from %s, the history is %p', async (from, expected) => {
  // A keyword taken from the history is not written to it again.
  const { store } = await open({ from });
  expect(store.getState().globalTemporary.searchHistory).toEqual(expected);
});

test('prices are requested again when a code enters the basket', async () => {
  const { answer, asked, store } = await open();
  await answer(0, answerWith('Lake'));
  // Counted after the first answer, as the prices of its product may have been asked for by then.
  const before = asked('productPriceListV2').length;
  const vouchers = [{ id: 1, code: 'LOVE' }];
  act(() => void store.dispatch(cartSetData({ vouchers })));
  await waitFor(() => expect(asked('productPriceListV2')).toHaveLength(before + 1));
});
