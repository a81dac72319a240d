/*
 * Tests the loading of a design's product page for overlapping loads, resets and missing ids. The
 * fake shop holds each answer back until the test releases it by design id, so loads can finish in
 * a chosen order. The outcome is read from the store, as the design id of the current product and
 * the loading flag.
 */
import type { AbstractProductItem } from '../../products/AbstractProduct';
import * as abstractProductDesign from '../../state/abstractProductDesign';
import { currentProduct } from '../../state/abstractProductDesignSelectors';
import { openShopWith } from '../testing/openShopWith';
import { fetchAbstractProductPage } from './fetchAbstractProductPage';

const variant = (productId: number, format: string, paper: string) =>
  ({
    productId,
    attributes: [
      { typeName: 'PaperFormat', value: format },
      { typeName: 'UnifiedPaperType', value: paper },
    ],
  }) as AbstractProductItem;

const picker = (typeName: string, ...values: string[]) => ({
  typeName,
  name: typeName,
  options: values.map((value, order) => ({ value, name: `${value}!`, order })),
});

/**
 * The ids made here name both design and variant: with `first` left at 1, design 'b' ends up
 * showing 'b-1'.
 */
const pageOf = (design: string, first = 1) => ({
  designAbstractProduct: {
    previewsDefault: [design],
    designProductItems: [
      variant(1, 'A4', 'matt'),
      variant(2, 'A3', 'matt'),
      variant(3, 'A2', 'shiny'),
    ].map((product) => ({ encDesignId: `${design}-${product.productId}`, product, previews: [] })),
    productPageSelectors: [
      picker('PaperFormat', 'A4', 'A3', 'A2'),
      picker('UnifiedPaperType', 'matt', 'shiny'),
    ],
  },
  content: { designName: design },
  currentProduct: { product: { productId: first } },
});

/** A shop whose answers come when the test says. */
function openSlowShop() {
  // The held answers by design id. An entry appears only once the request has reached the shop.
  const answers: Record<string, () => void> = {};
  const { store, asked } = openShopWith({
    abstractProductPage: ({ query }) =>
      new Promise((resolve) => {
        const id = String(query.encPublicDesignId);
        answers[id] = () => resolve(pageOf(id));
      }),
  });
  const load = (design: string, productId?: number) =>
    store.dispatch(fetchAbstractProductPage(12, design, productId));
  const answer = async (design: string) => {
    // The request may reach the shop some time after `load` was called, so this looks again until
    // there is something to release. A design that was never loaded would keep it waiting.
    while (!answers[design]) await new Promise((resolve) => setTimeout(resolve));
    answers[design]();
  };
  const shown = () => currentProduct(store.getState())?.designId;
  return { store, asked, load, answer, shown };
}

test('the variant of the design that was opened last is shown, whoever answers last', async () => {
  const { store, load, answer, shown } = openSlowShop();
  // 'b' starts second and makes 'a' outdated. 'b' is answered first, so the later answer of 'a'
  // must not replace it.
  const loads = [load('a'), load('b')];
  await answer('b');
  await answer('a');
  await Promise.all(loads);
  expect(shown()).toBe('b-1');
  expect(store.getState().abstractProductDesign.isLoading).toBe(false);

  const late = load('c');
  // No newer load has begun, so 'c' is still the latest. It is the cleared `isLoading` that makes
  // its answer unwanted.
  store.dispatch(abstractProductDesign.reset());
  await answer('c');
  await late;
  expect(store.getState().abstractProductDesign).toEqual({ isLoading: false });
});

test('without a category or a design nothing is asked', async () => {
  const { store, asked } = openSlowShop();
  // Category 0 and an empty design id each make the request function return null before it asks
  // the shop.
  await store.dispatch(fetchAbstractProductPage(0, 'x'));
  await store.dispatch(fetchAbstractProductPage(12, ''));
  expect(asked('abstractProductPage')).toEqual([]);
  // The thunk sets the flag before it knows that there is nothing to ask, so its finally block has
  // to clear it on this path too.
  expect(store.getState().abstractProductDesign.isLoading).toBe(false);
});
