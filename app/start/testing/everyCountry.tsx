/*
 * Buys two products in a shop of each listed country and language, and follows the price from the
 * product's page through editor, basket and review to the order and its receipt. The app's screens
 * and the shop's own code run together, so what one side displays is compared with what the other
 * has stored. design brings a product into the basket and returns its price as text; fillAddress
 * then supplies the address that the order needs. The steps build on one another within one shop
 * and can't be reordered.
 */
import { act, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { listAddresses } from '../../../shop/accounts/addresses';
import {
  findMistakes,
  readAddress,
  type ShipmentAddress,
} from '../../../shop/accounts/checkAddress';
import { DESIGNS } from '../../../shop/catalogue/designs/designs';
import { PRODUCT_TYPES } from '../../../shop/catalogue/products';
import { setValue } from '../../../shop/configuration/values';
import { addMembership } from '../../../shop/membership/memberships';
import { formatCurrency } from '../../common/price/formatCurrency';
import { casesOf } from '../../helpers/testing/plays';
import { COUNTRY_TABLE, type CountryCode } from '../../localisation/countryTable';
import { tr } from '../../localisation/tr';
import { EXCLUDE_VAT_COUNTRIES } from '../../localisation/vat';
import { setProductTypes } from '../../products/productTypeTiers';
import { loadDesign } from '../../screens/editor/loading/loadDesign';
import { EditorPriceFooter } from '../../screens/editor/price/EditorPriceFooter';
import { addDesignToCartRequest } from '../../services/cart/cartAddRequests';
import { cartSetupShippingAddressAndPaymentMethod } from '../../services/cart/proceedToCheckout';
import { sendDesignToBackend } from '../../services/design/saving/sendDesignToBackend';
import { press } from './renderScreen';
import { ANNA, NAMES, visitShop } from './visitShop';

// The tests of this file run with those of `productPages.test.tsx`: to load app and shop takes the longest.

/** Written on one line or on several. */
const lettersOf = (text: string) => text.replace(/[\s,]/g, '');

/** How prices are written, and where Anna lives. */
const HOMES: Record<CountryCode, [price: string, city: string, zip: string, more?: object]> = {
  AU: ['$0.0', 'Sydney', '2000', { zoneCode: 'NSW', australiaZoneId: 2 }],
  AT: ['0,0 €', 'Wien', '1010'],
  BE: ['0,0 €', 'Antwerpen', '2000'],
  BR: ['R$ 0,0', 'São Paulo', '01310-100', { stateId: 'SP' }],
  CA: ['$0.0', 'Montréal', 'H2X 1Y4', { provinceId: 'QC' }],
  CL: ['$0', 'Santiago', '8320000'],
  CZ: ['0,0 Kč', 'Praha', '110 00'],
  DK: ['0,0 kr', 'København', '1050'],
  FR: ['0,0 €', 'Lyon', '69001'],
  DE: ['0,0 €', 'Köln', '50667'],
  IE: ['0,0 €', 'Dublin', ''],
  IN: ['₹0.0', 'Bengaluru', '560001', { stateId: 'KA' }],
  IT: ['0,0 €', 'Roma', '00184'],
  NL: ['0,0 €', 'Utrecht', '3511 AB'],
  NZ: ['$0.0', 'Wellington', '6011'],
  NO: ['0,0 kr', 'Oslo', '0155'],
  PL: ['0,0 zł', 'Kraków', '31-001'],
  PT: ['0,0 €', 'Porto', '4000-001'],
  SG: ['S$0.0', 'Singapore', '018956'],
  ES: ['0,0 €', 'Sevilla', '41001'],
  SE: ['0,0 kr', 'Malmö', '211 20'],
  CH: ['CHF 0,0', 'Bern', '3011'],
  GB: ['£0.0', 'York', 'YO1 7HH'],
  US: ['$0.0', 'Austin', '78701', { stateId: 'TX' }],
  // Whoever buys there lives elsewhere.
  XX: ['0,0 €', 'Helsinki', '00100', { countryId: 'FI' }],
};

/**
 * Product type ids by which design picks its examples.
 */
const CARD = 5;
const CANVAS = 130;
/**
 * One pair for each language of a country: a country with two locales appears twice.
 */
const shops = Object.entries(COUNTRY_TABLE).flatMap(([country, { locales }]) =>
  locales.map((locale) => [country as CountryCode, locale] as const),
);

// The app gets the shop's own product types, so both sides work with the same list.
beforeAll(() => setProductTypes(PRODUCT_TYPES));

/**
 * Opens a shop for one country and language. For a member, memberships are first put on sale in
 * its database and Anna is given one; isMember is kept because design expects other texts then.
 */
async function enterShop(country: CountryCode, locale: string, isMember: boolean) {
  const shop = await visitShop(country, locale);
  if (isMember) {
    setValue(shop.db, 'membership', 'isSold', true);
    addMembership(shop.db, ANNA.customerId);
  }
  return { ...shop, isMember };
}

type Shop = Awaited<ReturnType<typeof enterShop>>;

/** The last amount of a price: the one after what is crossed out. */
const findPrice = (testId: string) =>
  waitFor(() => {
    // While neither element is there, getAllByTestId throws and waitFor tries again. Where both
    // are, the last in the document counts.
    const texts = screen.getAllByTestId(new RegExp(`^${testId}(_full|_discounted)$`));
    // The mark ' *' belongs to the page, not to the amount, and would spoil the comparison with
    // other screens.
    return texts.at(-1)!.textContent!.replace(' *', '');
  });

/**
 * Gives '' where the element is missing, so an order without a tax line can be compared like the
 * others.
 */
const textOf = (testId: string) => screen.queryByTestId(testId)?.textContent ?? '';

/** What is written on the product's page, then in the editor; at last it lies in the basket. */
async function design(shop: Shop, type: number, quantity: number) {
  // The first design of this type that has room for at least one photo.
  const found = DESIGNS.find(({ product, photos }) => product.productTypeId === type && photos > 0);
  const { id, categoryIds } = found!;
  const categoryId = categoryIds[0]!;
  await shop.open('ViewDesignFamily', { categoryId, designId: id });
  const price = await findPrice('view_design_family.subtotal');
  const note = EXCLUDE_VAT_COUNTRIES.includes(shop.country)
    ? 'order_details.excl_vat'
    : 'view_design_family.with_vat';
  // It stands beside the delivery's price. Members pay none, and Germans read of it on a page.
  if (!shop.isMember && shop.country !== 'DE') await screen.findByText(tr(note));

  const { store } = await shop.enter();
  await act(() => store.dispatch(loadDesign({ publicDesignId: id, categoryId } as never)));
  // Only the canvas is also checked in the editor: its footer must show the very text that the
  // product's page showed.
  if (type === CANVAS) {
    render(
      <Provider store={store}>
        <EditorPriceFooter />
      </Provider>,
    );
    expect(await findPrice('order-details.breakdown.product-subtotal')).toBe(price);
  }
  // Saving comes first, because the basket takes the id that the saved design receives.
  const saved = await store.dispatch(sendDesignToBackend(store.getState().designStructure));
  await addDesignToCartRequest(saved!.customerDesignId, quantity);
  return price;
}

/** The form asks for all that the shop wants to know of an address there, and the shop takes it. */
async function fillAddress(shop: Shop, home: Partial<ShipmentAddress>) {
  const { countryId } = home;
  // An address with nothing but its country makes the shop name all that it misses there. These
  // references go to the form as errors, while the fields themselves are filled from home.
  const mistakes = findMistakes(readAddress({ countryId }));
  const details = mistakes.map(([reference]) => ({
    reference,
    message: `${reference} is missing`,
  }));
  const params = { shipmentAddress: home, error: { details }, fromRouteName: 'AddressBook' };
  await shop.open('EditAddress', params as never);
  // A message that doesn't appear means that the form has no place for something the shop demands.
  for (const { message } of details) expect(screen.getByText(message)).toBeTruthy();
  await press('common.done_icon');
  // Exactly one address must be stored, so this can be called only once for a shop.
  await waitFor(() => expect(listAddresses(shop.db, 1)).toHaveLength(1));
}

/**
 * Keeps all languages of the chosen countries and adds the voucher to each pair, which gives
 * country, locale and code as the test takes them.
 */
const inShops = (countries: readonly string[], voucher: string) =>
  shops
    .filter(([country]) => countries.includes(country))
    .map((shop) => [...shop, voucher] as const);
const ALL = [
  ...inShops(Object.keys(COUNTRY_TABLE), 'HELLO15'),
  // Members have codes of their own, and pay for no delivery.
  ...inShops(['CA', 'DE', 'SE', 'US'], 'PLUS50'),
];
/** Those with taxes of their own, and with the currencies that the product pages are not tried in. */
const FEW = [
  ...inShops(['BR', 'AU', 'CZ', 'DK', 'IN', 'NO', 'NZ', 'SG'], 'HELLO15'),
  ...inShops(['CA', 'DE', 'US'], 'PLUS50'),
];

test.each(casesOf(FEW, ALL))(
  '%s in %s, with %s: one price from the product to the receipt',
  async (country, locale, voucher) => {
    // The code decides who buys: PLUS50 stands for a member.
    const shop = await enterShop(country, locale, voucher === 'PLUS50');
    // Entered before the first price is read, so that whatever it changes is the same for all
    // prices compared below.
    await shop.ask('voucher/add', { code: voucher });
    const [form, city, zip, more] = HOMES[country];
    // One after the other: the ten cards become item 0 of the basket and the canvas item 1, the
    // order in which they are read there.
    const prices = [await design(shop, CARD, 10), await design(shop, CANVAS, 1)];
    // Each run of digits becomes one 0, so '12,50 €' turns into '0,0 €'. This checks the currency
    // sign, its place and the decimal mark, whatever the amount.
    for (const price of prices) expect(price.replace(/\d+/g, '0')).toBe(form);

    await shop.open('Basket');
    const charged = [
      await findPrice('basket.item.0.price'),
      await findPrice('basket.item.1.price'),
    ];
    expect(charged).toEqual(prices);

    // The entries of more come last and may replace what stands before them: for XX the countryId
    // becomes 'FI'.
    await fillAddress(shop, {
      ...NAMES,
      addressLine1: 'Road 7',
      city,
      zip,
      countryId: country,
      ...more,
    });
    const review = await shop.open('ReviewOrder');
    await act(() => review.store.dispatch(cartSetupShippingAddressAndPaymentMethod()));
    // Total, tax and delivery address are kept as text here, because the order's own page is
    // compared with them once it has been opened.
    const total = await findPrice('cart.totals.total');
    const tax = textOf('review_order.vat');
    const delivery = lettersOf(textOf('order_details.delivery_address'));
    // Where it comes on top, the order names no sum, and says so.
    const excludesTaxes = EXCLUDE_VAT_COUNTRIES.includes(country);
    expect(document.body.textContent!.includes(tr('order_details.excl_vat'))).toBe(excludesTaxes);

    const cart = shop.order();
    await shop.open('OrderDetails', { orderId: cart.orderId });
    await screen.findByTestId('order-details.breakdown');
    expect(textOf('order-details.breakdown.order-total')).toContain(total);
    expect(textOf('order-details.breakdown.vat')).toBe(tax);
    const address = lettersOf(textOf('order-details.delivery.address'));
    // Compared without spaces and commas, since one screen may break the lines where the other
    // doesn't: 'Road 7, York' and the same on two lines both give 'Road7York'.
    expect(delivery).toContain(address);

    const receipt = shop.readReceipt(cart.orderId);
    // The line breaks on both sides demand that the total fills a line of its own; as part of a
    // longer amount it would not count.
    expect(receipt).toContain(`\n${total}\n`);
    if (excludesTaxes) expect(receipt).not.toContain('%');
    if (tax) {
      const sum = formatCurrency(cart.totals.totalVat, cart.currency);
      expect(tax).toContain(sum);
      expect(receipt).toContain(`\n${sum}\n`);
      // From a tax text with '25 %' the digits before the sign are taken, and the receipt must
      // show 25 with or without a space before its own sign. A text without a percentage gives
      // null here and fails.
      expect(receipt).toMatch(new RegExp(`${tax.match(/\d+(?=\s?%)/)}\\s?%`));
    }
    // The first line is left out, and the loop leaves out the last, where the country stands.
    const [, ...lines] = textOf('order-details.delivery.address').split('\n');
    // The shop has other names for some countries.
    for (const line of lines.slice(0, -1)) {
      // The address page writes the state's name in full, the receipt its code.
      expect(receipt).toContain(`\n${line.replace('Karnataka', 'KA')}\n`);
    }
  },
);
