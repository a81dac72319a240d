import { NavigationContainer } from '@react-navigation/native';
import { render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { PRODUCT_TYPES } from '../../shop/catalogue/products';
import { setValue } from '../../shop/configuration/values';
import { describeDiscount } from '../common/price/describeDiscount';
import { formatCurrency } from '../common/price/formatCurrency';
import { StudioDesignCard } from '../components/catalogue/StudioDesignCard';
import { DesignPrice } from '../components/designPage/DesignPrice';
import { FavouriteProductTile } from '../components/FavouriteProductTile';
import { QuantityOptionRow } from '../components/product/QuantityOptionRow';
import { setProductTypes } from '../products/productTypeTiers';
import { ProductPriceBlock } from '../screens/productDetails/components/ProductPriceBlock';
import { CrossSellItemCard } from '../screens/reviewOrder/components/beforeYouGo/CrossSellItemCard';
import * as backendConfig from '../services/configuration/backendConfig';
import type { BmPlusHigherDiscount } from '../services/membership/membershipRequests';
import { openShopWith } from '../services/testing/openShopWith';
import { cartSetData, voucherCodesSelector } from '../state/cart';
import { networkStatusChanged } from '../state/offline';
import { openLocalShop } from './testing/openLocalShop';
import { renderScreen } from './testing/renderScreen';

const currency = 'GBP';
const money = (value: number) => ({ value, currency, formatted: formatCurrency(value, currency) });
const ids = { productId: 1, productTypeId: 54, categoryId: 2, designId: 'lake' };

type Offer = [price: number, usual: number, higherDiscount?: BmPlusHigherDiscount];

/** All that say by how much something is reduced. */
const places: Record<string, (...offer: Offer) => ReactNode> = {
  'a tile of search and favourites': (price, priceInitial) => (
    <FavouriteProductTile
      product={{ ...ids, previewUrl: 'https://a.test/a', price, priceInitial }}
      onPress={() => {}}
    />
  ),
  'a card of the studio': (price, usual) => (
    <StudioDesignCard
      design={{
        ...ids,
        thumbnail: 'https://a.test/a',
        initialPrice: money(usual),
        finalPrice: money(price),
      }}
      designIndex={0}
    />
  ),
  'a proposal before the order': (price, priceInitial) => (
    <CrossSellItemCard
      index={0}
      item={{ price: { price, priceInitial, discount: priceInitial - price }, currency } as never}
    />
  ),
  'the sheet of quantities': (price, usual) => (
    <QuantityOptionRow
      label="1 Item"
      priceInitial={usual}
      priceDiscounted={price}
      pricePerCard={usual}
      pricePerCardDiscounted={price}
      currency={currency}
    />
  ),
  'a product’s page': (price, priceInitial, bmPlusHigherDiscount) => (
    <ProductPriceBlock
      {...{ pricesLoaded: true, price, priceInitial, bmPlusHigherDiscount }}
      {...{ productTypeId: 91, currency }}
    />
  ),
};
const designPages = { 'a design’s page': 'Subtotal', 'a studio design’s page': undefined };
for (const [name, caption] of Object.entries(designPages)) {
  places[name] = (p, pi, higherDiscount) => {
    const discount = describeDiscount(p, pi, higherDiscount);
    const page = { row: { q: 1, p, pi }, currency, discount, higherDiscount };
    return <DesignPrice page={page as never} caption={caption} />;
  };
}
const FOR_MEMBERS = ['a product’s page', ...Object.keys(designPages)];

const members = (isHigherDiscountApplied: boolean): BmPlusHigherDiscount => ({
  isHigherDiscountEnabled: true,
  isHigherDiscountApplied,
  campaign: { code: 'PLUS35', value: 35 },
});

const CASES: [name: string, offer: Offer, says: string[]][] = [
  ['no discount', [20, 20], []],
  ['a code, or a sale', [16, 20], ['20% OFF']],
  ['a sale that members beat', [16, 20, members(false)], ['20% OFF', 'Or get 35% off with']],
  ['no sale, where members save', [20, 20, members(false)], ['Or get 35% off with']],
  ['the membership', [13, 20, members(true)], ['35% off applied']],
  ['a better code than the members’', [10, 20, members(true)], ['50% OFF']],
  ['a better code than members would have', [12, 20, members(false)], ['40% OFF']],
  ['a gift', [0, 20, members(true)], ['100% OFF']],
  ['a third off', [13.33, 20], ['33% OFF']],
  ['nearly a gift', [0.05, 20], ['99% OFF']],
  ['a penny off', [19.99, 20], []],
  ['sums that differ by nothing', [0.3, 0.1 + 0.2], []],
];

test.each(
  CASES.flatMap(([name, offer, says]) =>
    Object.keys(places)
      .filter((place) => !offer[2] || FOR_MEMBERS.includes(place))
      .map((place) => [name, place, offer, says] as const),
  ),
)('%s: what %s says agrees with its amounts', (_name, place, offer, says) => {
  const { store } = openShopWith({});
  store.dispatch(cartSetData({ currency }));
  const { container } = render(
    <Provider store={store}>
      <NavigationContainer>{places[place]!(...offer)}</NavigationContainer>
    </Provider>,
  );
  const text = container.textContent ?? '';
  const amounts = (text.match(/£[\d.]+/g) ?? []).map((amount) => Number(amount.slice(1)));
  const [price, usual] = offer;
  // The usual one is crossed out beside what is to pay.
  const isReduced = price.toFixed(2) !== usual.toFixed(2);
  expect([...new Set(amounts)]).toEqual(isReduced ? [usual, price] : [price]);
  expect(text.match(/(Or get )?\d+% (OFF|off (applied|with))/g) ?? []).toEqual(
    place === 'the sheet of quantities' ? [] : says,
  );
});

const pages = [
  ['ProductDetails', { productId: 2012, paperTypeId: 1 }],
  ['ViewDesignFamily', { categoryId: 2941, designId: 'art-lake-84-125' }],
  ['ViewStudioDesignFamily', { categoryId: 2950, designId: 'art-lake-173-30' }],
] as const;
const CART = '/api/customer/cart/v1';

test.each(
  pages.flatMap(([name, params]) =>
    (
      [
        ['gets the discount', undefined, '35% off applied', 'PLUS35'],
        ['keeps a better code', 'PLUS50', '50% OFF', 'PLUS50'],
        ['reads of a discount that is refused', undefined, 'Or get 35% off with', ''],
      ] as const
    ).map((row) => [name, ...row, params] as const),
  ),
)('%s: a member %s', async (name, _title, code, words, inBasket, params) => {
  jest.spyOn(backendConfig, 'isBmPlusHigherDiscountsEnabled').mockResolvedValue(true);
  setProductTypes(PRODUCT_TYPES);
  const shop = openLocalShop();
  for (const key of ['isSold', 'isMember']) setValue(shop.db, 'membership', key, true);
  if (code) await shop.answer('POST', `${CART}/voucher/add`, JSON.stringify({ code }));
  const { data: cart } = await shop.answer('POST', `${CART}/get`);
  const refusal = {
    cartVoucherAdd() {
      throw { code: 'VOUCHER_INVALID' };
    },
  };
  const { store } = await renderScreen(name, {
    params,
    answers: { ...shop.answers, ...(!inBasket && refusal) },
    actions: [networkStatusChanged(true), cartSetData(cart)],
  });
  expect(await screen.findByText(words)).toBeTruthy();
  expect(voucherCodesSelector(store.getState())).toBe(inBasket);
  expect(screen.queryByText(/35% off (applied|with)/) !== null).toBe(!code);
});
