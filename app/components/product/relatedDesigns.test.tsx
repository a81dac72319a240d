/*
 * Tests the designs recommended on a product page and the window of related posters: what is asked
 * of the shop, which answer is shown and where a press leads. Presses end in a mocked dispatch,
 * whose recorded payload stands for the page that would open. The block is driven through a helper
 * that can hold back one answer, the window is rendered directly with its posters as props.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { realtimeDatabase } from '../../platform/realtimeDatabase';
import {
  RelatedProductsBlock,
  useRelatedProducts,
} from '../../screens/viewDesignFamily/components/RelatedProductsBlock';
import { fetchConfig } from '../../services/configuration/backendConfig';
import { OTHERS_ALSO_BOUGHT_SLOT } from '../../services/relatedProducts/fetchRelatedProducts';
import { settle } from '../../services/testing/fakeTime';
import { openShopWith } from '../../services/testing/openShopWith';
import { RelatedPostersModal } from './RelatedPostersModal';

/**
 * Jest lifts jest.mock above the imports and lets its factory refer to outer variables only if
 * their names start with "mock". It is read inside useNavigation, at render time, when it has its
 * value.
 */
const mockDispatch = jest.fn();
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ dispatch: mockDispatch, navigate: jest.fn() }),
}));

beforeEach(() => {
  jest.spyOn(realtimeDatabase, 'read').mockResolvedValue(null);
});
afterEach(() => {
  jest.restoreAllMocks();
  // Tests read the first recorded call or expect none, so calls must not carry over from one to
  // the next.
  mockDispatch.mockClear();
});

/**
 * The encrypted id appears in the address alone, between the last slash and the query, while
 * designId is the plain one. A test below expects the former when the design is opened.
 */
const recommended = (name: string) => ({
  name,
  designId: 12,
  categoryId: 3,
  productId: 4,
  productTypeId: 84,
  thumbnail: 'https://library/do/abc/medium.jpg',
  url: `https://shop/designs/enc-${name}?ref=slot`,
});

/**
 * Joins the hook to the block that draws its result, so that a changed design goes through both.
 */
function Related({ design }: { design: string }) {
  const { result } = useRelatedProducts(1, design, OTHERS_ALSO_BOUGHT_SLOT);
  return (
    <RelatedProductsBlock categoryId={1} productType={OTHERS_ALSO_BOUGHT_SLOT} items={result} />
  );
}

/** The shop has no answer for the design that is shown first until `answerLate` is called. */
async function openBlock(slotName = 'slot') {
  let answerLate = () => {};
  // The executor runs at once, so answerLate is already the real resolver when the helper returns
  // it.
  const late = new Promise<void>((resolve) => {
    answerLate = resolve;
  });
  const shop = openShopWith({
    getConfig: () => ({ items: [{ key: OTHERS_ALSO_BOUGHT_SLOT, value: slotName }] }),
    productPriceList: () => ({
      products: [{ productId: 4, prices: [{ d: true, q: 1, pi: 9, p: 7, ipi: 9, ip: 7 }] }],
    }),
    productUpsellList: () => ({ products: [] }),
    relatedProducts: async ({ json }) => {
      // The design asked for comes back as the item's name, so the label on screen tells which
      // question was answered.
      const name = String(json.encPublicDesignId);
      if (name === 'slow') await late;
      return { items: [recommended(name)] };
    },
  });
  // The name of the slot comes from this configuration, so it has to be there before the first
  // draw.
  await fetchConfig();
  const draw = (design: string) => (
    <Provider store={shop.store}>
      <Related design={design} />
    </Provider>
  );
  const { rerender } = render(draw('slow'));
  return { ...shop, answerLate, show: (design: string) => rerender(draw(design)) };
}

test('a late answer never shows beside another design', async () => {
  const { show, asked, answerLate } = await openBlock();
  // The question about the slow design must be out before the switch; otherwise there might be no
  // late answer to test.
  await waitFor(() => expect(asked('relatedProducts')).toHaveLength(1));
  show('quick');
  await screen.findByLabelText('quick');
  answerLate();
  // Gives the late answer time to arrive. Without this, the absence of "slow" would prove nothing.
  await act(settle);
  expect(screen.queryByLabelText('slow')).toBeNull();
  expect(screen.getByLabelText('quick')).toBeTruthy();
});

test('a recommended design opens by its encrypted id, in its own category and with its price', async () => {
  const { asked, answerLate } = await openBlock();
  answerLate();
  // The press has to wait for the prices as well, since the expected parameters include fromPrice
  // with the 7 of the price list.
  await waitFor(() => expect(asked('productUpsellList')).toHaveLength(1));
  await act(settle);
  await act(async () => fireEvent.click(screen.getByLabelText('slow')));
  // Category 3 is the item's own; the page around it has category 1.
  expect(mockDispatch.mock.calls[0][0].payload).toMatchObject({
    name: 'ViewDesignFamily',
    params: { categoryId: 3, designId: 'enc-slow', fromPrice: { ip: 7 } },
  });
});

test('a slot without a name on the server asks for nothing', async () => {
  const { asked } = await openBlock('');
  // Leaves time for a question to go out, so that the empty list means something.
  await act(settle);
  expect(asked('relatedProducts')).toEqual([]);
  expect(document.body.textContent).toBe('');
});

const poster = (fields: object) => ({
  ...recommended('Dune'),
  previewId: 'abc',
  spotFinishes: [],
  ...fields,
});

// A poster with a category name and an encrypted id opens in category 3 by "enc"; with neither, it
// opens in the page's category 1 by the plain id 12.
test.each([
  [
    'its own category where it says so',
    { categoryName: 'Art', designIdEncrypted: 'enc' },
    3,
    'enc',
  ],
  ['else that of the page, and its plain id', {}, 1, 12],
])('a related poster opens in %s', async (_name, fields, categoryId, designId) => {
  const { store } = openShopWith({});
  const close = jest.fn();
  const draw = (online: boolean) => (
    <Provider store={store}>
      <RelatedPostersModal
        isVisible
        title="Green hour"
        relatedItemsTitle="More"
        categoryId={1}
        productId={2}
        relatedPosters={[[poster(fields)]]}
        online={online}
        onClose={close}
        onDoNotShowAgainButtonPress={jest.fn()}
      />
    </Provider>
  );
  // Drawn offline first: that press must lead nowhere. The same tree is then drawn online and the
  // press repeated.
  const { rerender } = render(draw(false));
  fireEvent.click(await screen.findByLabelText('Dune'));
  expect(mockDispatch).not.toHaveBeenCalled();
  rerender(draw(true));
  fireEvent.click(screen.getByLabelText('Dune'));
  expect(mockDispatch.mock.calls[0][0].payload).toEqual({
    name: 'ViewStudioDesignFamily',
    params: { categoryId, designId },
  });
  // One call in all: the press that navigated closed the window, the one made offline did not.
  expect(close).toHaveBeenCalledTimes(1);
});
