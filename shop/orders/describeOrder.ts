/*
 * Turns stored orders into what the app shows, without changing them. summarizeOrder gives the
 * short form, and describeOrder spreads it and adds delivery, tracking, addresses and sums. Both
 * get their lines from describeItems, which makes one of each item and one more of each frame or
 * hanger bought with it. Amounts come from the order as it was paid, while names, products and
 * designs are looked up anew, so each lookup has to cope with something that is gone.
 */
import { COVER_PAGES, cents, describeContent, nameToday } from '../cart/cartItems.ts';
import { MADE_ELSEWHERE } from '../cart/getCart.ts';
import { BOOK_BINDINGS, findProduct, isCard, productOf, sizeIn } from '../catalogue/products.ts';
import { wordOf } from '../catalogue/words.ts';
import { DURATIONS } from '../delivery/lastOrderDates.ts';
import type { DesignRow } from '../designs/designs.ts';
import { photosOfDesign } from '../designs/photos.ts';
import { isActive, membershipOf } from '../membership/memberships.ts';
import { customerIdOf, type ShopRequest } from '../types.ts';
import { canCancel, canMove, hasProducts, isUnderWay, type Order } from './orders.ts';

type OrderedItem = Order['items'][number];
type Part = OrderedItem['childItems'][number];

/** Pictures were addressed as the basket's caller reached the shop. */
const hereOf = (origin: string, address = '') =>
  address && origin + address.replace(/^[a-z]+:\/\/[^/]+/, '');

/** Frames and hangers: what is bought for a poster, and stands on a line of its own. */
const isOwnLine = ({ productTypeId }: Part) => [100, 101].includes(productTypeId);

/**
 * For this product type describeItem adds COVER_PAGES to the pages of the design.
 */
const LAYFLAT = 106;

/**
 * For these types the count of filled pages is fixed, whatever the design holds.
 */
const NOTEBOOKS = [97, 98];
/** A notebook's design is its cover alone. */
const NOTEBOOK_PAGES = 120;

/** Pixels on the shorter side; from fewer the shop prints, but promises nothing. */
const FINE = 500;

/** What was bought, as the basket described it, with the foil, paper and envelope of a card. */
function describeOrdered(request: ShopRequest, item: OrderedItem, design: DesignRow | undefined) {
  // An item that never had a design is not gone for lack of one: only a customerDesignId that
  // leads nowhere, or an unknown product, falls back on the stored description.
  const product = findProduct(item.productId);
  // The catalogue may have dropped the product since, and the customer may have deleted the design.
  const isGone = !product || (item.customerDesignId && !design);
  // Frames and hangers are left out, since describeItems gives them lines of their own.
  const parts: Part[] = item.childItems.filter((part) => !isOwnLine(part));
  return [
    isGone ? item.description : describeContent(product, design, request.locale),
    ...parts.map((part) => nameToday(part, request)),
  ].join(', ');
}

function describeItem(request: ShopRequest, item: OrderedItem) {
  const { db, origin } = request;
  const name = nameToday(item, request);
  // What is named here stays out of fields, and the rest of the stored item passes on to the app.
  // A field added to basket items therefore shows up in the answer unless it is named here.
  const { price, productId, thumbnailUrl, description, childItems, ...fields } = item;
  const product = findProduct(productId);
  // An item without a design has null here, which equals nothing in SQL, so design is then
  // undefined.
  const design = db
    .prepare('SELECT * FROM customerDesigns WHERE customerDesignId = ?')
    .get(item.customerDesignId) as DesignRow | undefined;
  const saved = design && JSON.parse(design.details);
  // Not every kind of item has this field, and those without it count as 0 pages.
  const pages = 'designTotalpages' in item ? item.designTotalpages : 0;
  const prices = [
    price,
    ...childItems.filter((part) => !isOwnLine(part)).map((part) => part.price),
  ];
  // Adds the parts that share the item's line: a card at 2.50 with foil at 0.50 and an envelope at
  // 0.25 comes to 3.25. A frame is not among them, or it would be counted here and again on its
  // own line.
  const sum = (name: 'price' | 'priceInitial') =>
    cents(prices.reduce((total, part) => total + part[name], 0));
  const picture = hereOf(origin, thumbnailUrl);
  // One small photo is enough: 4000 by 499 pixels sets the warning, 4000 by 500 does not. Without
  // a design there is nothing to measure and no warning.
  const isCoarse =
    design &&
    photosOfDesign(db, design.customerDesignId).some(
      ({ width, height }) => Math.min(width, height) < FINE,
    );
  // The stored fields come first, so that the values worked out here replace those of the same
  // name.
  return {
    ...fields,
    name,
    productTypeName: name,
    paperFormatId: product?.paperFormatId,
    paperSizeFormatted: describeOrdered(request, item, design),
    itemPrice: { price: sum('price'), priceInitial: sum('priceInitial') },
    totalPrice: sum('price'),
    totalpages: item.productTypeId === LAYFLAT ? pages + COVER_PAGES : pages,
    populatedPagesCount: NOTEBOOKS.includes(item.productTypeId) ? NOTEBOOK_PAGES : pages,
    thumbnailUrl: picture,
    previewUrl: picture,
    previewEditorMedium: [picture],
    trimId: saved?.trimId,
    calendarStartDate: saved?.calendarStartDate,
    warnings: isCoarse ? ['LowDPI'] : [],
    // The customer may have deleted it since.
    canReorder: design !== undefined,
    isEditable: design !== undefined,
  };
}

/**
 * A frame has no design, so it can be neither edited nor ordered again by itself. If the catalogue
 * dropped it, its format and size are undefined.
 */
const describeFrame = (request: ShopRequest, frame: Part) => {
  const { price, productId, productTypeId, orderItemId, quantity } = frame;
  const name = nameToday(frame, request);
  // The type of a part does not declare this field, hence the cast. Where it is missing, hereOf
  // falls back on ''.
  const picture = hereOf(request.origin, (frame as { thumbnailUrl?: string }).thumbnailUrl);
  const product = findProduct(productId);
  return {
    orderItemId,
    customerDesignId: null,
    productId,
    productTypeId,
    productTypeName: name,
    name,
    quantity,
    paperFormatId: product?.paperFormatId,
    paperSizeFormatted: product?.size,
    itemPrice: { price: price.price, priceInitial: price.priceInitial },
    totalPrice: price.price,
    previewEditorMedium: [picture],
    warnings: [],
    canReorder: false,
    isEditable: false,
  };
};

/**
 * Each frame comes right after the item it was bought for.
 */
export const describeItems = (request: ShopRequest, { items }: Order) =>
  items.flatMap((item) => [
    describeItem(request, item),
    ...item.childItems.filter(isOwnLine).map((frame) => describeFrame(request, frame)),
  ]);

/**
 * Orders keep seconds, and Date wants milliseconds. The result is in UTC: 1700000000 gives
 * "2023-11-14 22:13:20".
 */
export const dateOf = ({ placedAt }: Pick<Order, 'placedAt'>) =>
  new Date(placedAt * 1000).toISOString().slice(0, 19).replace('T', ' ');

/**
 * An order of a membership alone is never printed or sent, so its stages would mean nothing. While
 * it is under way, it shows whether the customer's membership is active today. Once refunded, it
 * keeps its real status.
 */
function statusOf(request: ShopRequest, order: Order): string {
  if (hasProducts(order) || !isUnderWay(order)) return order.productionStatus;
  return isActive(membershipOf(request.db, customerIdOf(request))) ? 'active' : 'inactive';
}

/** The app names the binding and the pages of photo books by itself. */
const withoutBinding = (item: ReturnType<typeof describeItems>[number], locale: string) =>
  BOOK_BINDINGS[item.productTypeId] && item.paperFormatId
    ? {
        ...item,
        paperSizeFormatted: sizeIn(productOf(item.productTypeId, item.paperFormatId), locale),
      }
    : item;

export const summarizeOrder = (request: ShopRequest, order: Order) => ({
  orderId: order.orderId,
  productionStatus: statusOf(request, order),
  orderDate: dateOf(order),
  currencyId: order.currencyId,
  totalPrice: order.totals.total,
  shipmentAddress: hasProducts(order) ? order.shipmentAddress : undefined,
  items: describeItems(request, order).map((item) => withoutBinding(item, request.locale)),
});

const EXPRESS = 2;

/**
 * A partly refunded order still has parcels to follow, although isUnderWay is false for it.
 */
const SENT = ['order_dispatched', 'order_partially_refunded'];

/** Letters are not followed. What is made elsewhere travels in a parcel of its own. */
export function trackingOf({ origin }: Pick<ShopRequest, 'origin'>, order: Order) {
  const isSent = SENT.includes(order.productionStatus);
  // Products that the catalogue no longer has drop out of the list. If none is left, every() holds
  // for the empty list, and the order passes for a letter unless it went by express.
  const products = order.items.flatMap(({ productId }) => findProduct(productId) ?? []);
  const isLetter = order.shippingMethodId !== EXPRESS && products.every(isCard);
  // An order that is under way but not sent counts as tracked already, with no codes yet. One that
  // was refunded in full is not tracked.
  if (isLetter || !(isSent || isUnderWay(order))) return { isTracked: false, trackingUrls: [] };
  // The set holds true, false or both, so there are at most two parcels, however many products
  // there are.
  const parcels = new Set(
    products.map(({ productTypeId }) => MADE_ELSEWHERE.includes(productTypeId)),
  ).size;
  // Order 1234 in two parcels gives BM000012341 and BM000012342: eight digits for the order, then
  // the number of the parcel.
  const codes = Array.from(
    { length: isSent ? parcels : 0 },
    (_, at) => `BM${String(order.orderId).padStart(8, '0')}${at + 1}`,
  );
  return {
    isTracked: true,
    trackingUrls: codes.map((code) => ({ code, url: `${origin}/outside/parcels/${code}` })),
  };
}

/**
 * A method that is not listed goes out as it was stored.
 */
const METHODS: Record<string, string> = {
  visa: 'Visa',
  mc: 'Mastercard',
  amex: 'American Express',
  diners: 'Diners Club',
};

/** Nothing where a code or store credit has paid for everything: the card was not charged. */
export const methodNameOf = ({ paymentMethod, totals }: Order) =>
  totals.total > 0 ? (METHODS[paymentMethod] ?? paymentMethod) : undefined;

export function describeOrder(request: ShopRequest, order: Order) {
  const { locale, origin } = request;
  const { totals, country, shipmentAddress } = order;
  const isExpress = order.shippingMethodId === EXPRESS;
  // The same choice gives the days here and the name of the method below. An order without a
  // method counts as standard, with 1 as its number.
  const [minDeliveryDay, maxDeliveryDay] = DURATIONS[isExpress ? 'express' : 'normal'];
  return {
    ...summarizeOrder(request, order),
    shipmentMethod: {
      shipmentMethodId: order.shippingMethodId ?? 1,
      name: wordOf(isExpress ? 'expressDelivery' : 'standardDelivery', locale),
      minDeliveryDay,
      maxDeliveryDay,
    },
    ...trackingOf(request, order),
    billingAddress: order.billingAddress ?? shipmentAddress,
    paymentMethodName: methodNameOf(order),
    itemsPrice: totals.productInitial,
    shipmentPrice: totals.shippingInitial,
    itemsDiscountPrice: totals.productDiscount,
    shipmentDiscountPrice: totals.shippingDiscount,
    totalVatPrice: totals.totalVat,
    receiptLink: `${origin}/${country}/account/receipt?orderId=${order.orderId}&locale=${locale}`,
    canCancel: canCancel(order),
    canEditAddress: canMove(order),
  };
}
