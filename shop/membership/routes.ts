/*
 * Answers the app's requests about the paid membership: its state, its offer, its place in the
 * basket, the credit it earned, and the terms and pictures that go with it. Most handlers read the
 * settings of the sale through saleIn and the customer's own membership through membershipFor,
 * then return a plain object under data. Prices come from plusItems.ts and wording from say, so
 * the handlers mainly choose and format. The table at the end ties each handler to its method and
 * path, and appends the routes for cancelling.
 */
import { readFileSync } from 'node:fs';
import { findCustomer } from '../accounts/customers.ts';
import { listItems } from '../cart/cartItems.ts';
import { vouchersOfCart } from '../cart/vouchersOfCart.ts';
import { formatMoney } from '../catalogue/formatMoney.ts';
import { convert, findProduct } from '../catalogue/products.ts';
import { valuesOf } from '../configuration/values.ts';
import { pageOf } from '../pages/pageOf.ts';
import { listStoredCards } from '../payments/storedCards.ts';
import { requiredInteger } from '../server/input.ts';
import { customerIdOf, type Route, ShopError, type ShopRequest } from '../types.ts';
import { findVoucher, type Voucher } from '../vouchers.ts';
import { cancellationRoutes, statisticsOf } from './cancellation.ts';
import { formatDay } from './formatDay.ts';
import { legacyNotification } from './legacyNotification.ts';
import { limitsOf } from './limits.ts';
import {
  canBuyPlus,
  findPlusItem,
  hasPlus,
  isActive,
  isRenewed,
  membershipOf,
  PLUS_PRODUCTS,
  saleIn,
  YEAR,
} from './memberships.ts';
import { addPlusItem, formattedPlusPrice, plusPrice } from './plusItems.ts';
import { CREDIT_BACK, RENEWAL_GIFT } from './settleMembership.ts';
import { say } from './words.ts';

/** What an average member spares on delivery; in euros. */
const USUAL_SAVINGS = 35;

/**
 * A customer may have no membership, so callers read its fields through ?. or after isActive or a
 * plain check.
 */
const membershipFor = (request: ShopRequest) => membershipOf(request.db, customerIdOf(request));
/**
 * The offer and the page of terms both take their wording from here, which keeps them in agreement
 * about how one pays.
 */
const paymentWord = ({ db }: ShopRequest) => (saleIn(db).isPaidOnce ? 'paymentOnce' : 'payment');
/**
 * The path has to match the entry of getTerms in the table below, which reads the locale back from
 * the request.
 */
const termsUrl = ({ origin, locale }: ShopRequest) => `${origin}/membership/terms?locale=${locale}`;
/**
 * Takes milliseconds. Zero counts as unset, like null: 0 gives null, while 1700000000000 gives
 * "2023-11-14T22:13:20.000Z".
 */
const dateOf = (time: number | null | undefined) => (time ? new Date(time).toISOString() : null);

/**
 * A failed renewal is looked at first, so it decides the status even while isSubscribed is true. A
 * membership that simply ended, or none at all, gives an empty status.
 */
function getStatus(request: ShopRequest) {
  const { isSold, isPaidOnce } = saleIn(request.db);
  const membership = membershipFor(request);
  const isSubscribed = isActive(membership);
  return {
    data: {
      isSubscribed,
      canSubscribe: canBuyPlus(request.db, customerIdOf(request)),
      isBmPlusFeatureEnabled: isSold,
      isBmPlusSubscription: !isPaidOnce,
      status: membership?.renewalFailedAt ? 'failed-payment-paused' : isSubscribed ? 'active' : '',
      from: dateOf(membership?.joinedAt),
      until: dateOf(membership?.endsAt),
      renewalFailedDate: dateOf(membership?.renewalFailedAt),
    },
  };
}

/** What members save with a code of their own, which the app puts into their basket. */
function getHigherDiscount(request: ShopRequest) {
  // The product only has to exist. Its number plays no further part, so the answer is the same for
  // each product that is found.
  if (!findProduct(requiredInteger(request.body, 'productId'))) {
    throw new ShopError('PRODUCT_NOT_FOUND', 'The shop has no such product');
  }
  const { isSold } = saleIn(request.db);
  // PLUS35 has to stay among the vouchers: the cast hides the case of none, and taking code from
  // undefined would throw.
  const { code, discount } = findVoucher('PLUS35') as Voucher;
  const customerId = customerIdOf(request);
  return {
    data: {
      isHigherDiscountEnabled: isSold,
      isHigherDiscountApplied: vouchersOfCart(request.db, customerId).some(
        (voucher) => voucher.code === code,
      ),
      campaign: isSold ? { code, value: discount } : null,
      isBmPlusMember: isActive(membershipFor(request)),
      isBmPlusInCart: findPlusItem(request.db, customerId) !== undefined,
    },
  };
}

/**
 * The sale and the customer both have a say: with isOffered set, someone for whom canBuyPlus is
 * false still gets no popup.
 */
function getPersonalOffer(request: ShopRequest) {
  const { isOffered } = saleIn(request.db);
  const canJoin = canBuyPlus(request.db, customerIdOf(request));
  return { data: { displayUpsellPopup: isOffered && canJoin } };
}

/** The offer of a membership that is paid once. */
function getDetails(request: ShopRequest) {
  const { db, locale } = request;
  const { isSold, isPaidOnce, discount } = saleIn(db);
  // Both prices go out as text. Without a discount the second one is '0' instead of the full price
  // again, so '0' stands for no reduction here.
  const { price, priceInitial } = plusPrice(request);
  return {
    data: {
      isVisible: isSold && isPaidOnce,
      description: {
        buttonTxt: say('add', locale),
        becomeBmPlusMember: say(discount ? 'becomeMemberLess' : 'becomeMember', locale),
        becomeBmPlusMemberLearnMore: say('becomeMemberPage', locale),
        bmPlusPrice: String(priceInitial),
        discountedBmPlusPrice: discount ? String(price) : '0',
        freeDelivery: say('freeDelivery', locale),
        earnPoints: say('promotions', locale),
        unlimitedGuarantee: say('guarantee', locale),
        dontMissOutBestGift: say('bestGift', locale),
      },
    },
  };
}

/** What the products of the basket earn a member. */
function earnedBy(request: ShopRequest) {
  const vouchers = vouchersOfCart(request.db, customerIdOf(request));
  // Parts such as frames carry prices of their own, so they are put beside their items before
  // adding up.
  const products = listItems(request, vouchers).flatMap((item) => [item, ...item.childItems]);
  const total = products.reduce((sum, { price }) => sum + price.price, 0);
  // The total times a percentage is already in hundredths, so rounding here rounds to cents: 29.99
  // × 5 = 149.95 becomes 150, hence 1.50. An empty basket, or one too cheap to earn a cent, gives
  // 0 and therefore null.
  const value = Math.round(total * CREDIT_BACK) / 100;
  return value > 0 ? { value, formatted: formatMoney(value, request) } : null;
}

/**
 * Two kinds of amounts meet here. Those of plusPrice go out as they come, while the credit, the
 * usual savings and the renewal gift are kept in euros and have to pass through euros() first.
 */
function getMembershipCart(request: ShopRequest) {
  const { db, locale, country, origin } = request;
  const { isSold } = saleIn(db);
  const customerId = customerIdOf(request);
  // A count always yields one row, so the result needs no check for undefined. Designs get their
  // orderId in placeOrders, which means that ordered items without a design do not count.
  const { ordered } = db
    .prepare(
      `SELECT count(*) AS ordered FROM customerDesigns
       WHERE customerId = ? AND orderId IS NOT NULL`,
    )
    .get(customerId) as { ordered: number };
  const item = findPlusItem(db, customerId);
  // Only the subscription counts. With the membership that is paid once in the basket this is
  // false, and orderItemId is null.
  const isInCart = item?.productId === PLUS_PRODUCTS.subscription;
  const membership = membershipFor(request);
  // The vouchers of the basket are passed along here, unlike in getDetails and getOffer, so this
  // price can differ from theirs.
  const { price, priceInitial } = plusPrice(request, vouchersOfCart(db, customerId));
  const euros = (amount: number) => convert(amount, country);
  // Credit of a membership that has ended is shown as none, even if its row still holds some. The
  // same zero makes storeCreditSavedAmount null and sets isNoCreditState.
  const credit = isActive(membership) ? euros(membership.credit) : 0;
  // A member's new year begins where the present one ends, just as settleMembership adds YEAR to
  // endsAt. For anyone else it begins now.
  const startsAt = isActive(membership) ? membership.endsAt : Date.now();
  return {
    data: {
      isBmPlusInCart: isInCart,
      isBmPlusFeatureEnabled: isSold,
      isPlusSubscriptionVisible: isSold,
      orderItemId: isInCart ? item.orderItemId : null,
      txtAddToCart: say('add', locale),
      learnMoreTxt: say('learnMore', locale),
      estimatedSavingsTxt: say('savings', locale),
      checkoutDescription: say('checkout', locale),
      subscriptionTitle: say('oneYear', locale),
      subscriptionDuration: `${formatDay(startsAt, locale)} – ${formatDay(startsAt + YEAR, locale)}`,
      subscriptionPeriod: 12,
      termsConsent: say('consent', locale),
      termsUrl: termsUrl(request),
      bmPlusLogoUrl: `${origin}/membership/logo.png`,
      bmPlusPrice: {
        price: priceInitial,
        discountedPrice: price,
        deliverySavings: euros(USUAL_SAVINGS),
        priceFormatted: formatMoney(priceInitial, request),
        discountedPriceFormatted: formatMoney(price, request),
        storeCreditRenewalAmountFormatted: formatMoney(euros(RENEWAL_GIFT), request),
      },
      customerDetails: {
        firstName: findCustomer(db, customerId)?.firstName ?? '',
        hasPreviousAppPurchase: ordered > 0,
      },
      bmPlusStoreCreditOnGoingDetails: {
        onGoingStoreCreditAwardPercentage: CREDIT_BACK,
        onGoingEarnAmount: hasPlus(db, customerId) ? earnedBy(request) : null,
        storeCreditSavedAmount: credit
          ? { value: credit, formatted: formatMoney(credit, request) }
          : null,
        isNoCreditState: credit === 0,
      },
    },
  };
}

/**
 * Two paths of the table lead here, and the app learns of success by an empty object.
 */
function addToCart(request: ShopRequest) {
  addPlusItem(request);
  return { data: {} };
}

/**
 * Whoever has a membership on record counts as a member here, even after its end: only the button
 * for cancelling asks isActive as well.
 */
function getInfo(request: ShopRequest) {
  const { db, locale, origin } = request;
  const membership = membershipFor(request);
  const customer = findCustomer(db, customerIdOf(request));
  // Hides the imported function of the same name for the rest of this method.
  const plusPrice = formattedPlusPrice(request);
  if (!membership || !customer) {
    return { data: { contentType: 'nonMember', subscriptionInfo: { plusPrice } } };
  }
  // After a failed renewal the date shown is a year from now instead of endsAt, and a membership
  // that is not renewed shows none. The card is the last one listed, or '' without any.
  const { isLegacy, endsAt, renewalFailedAt } = membership;
  return {
    data: {
      contentType: isLegacy ? 'legacyMember' : 'member',
      legacyMemberNotification: isLegacy
        ? legacyNotification(request, membership, customer, `${origin}/membership/compact.png`)
        : null,
      subscriptionInfo: {
        renewalDateFormatted: isRenewed(membership)
          ? formatDay(renewalFailedAt ? Date.now() + YEAR : endsAt, locale)
          : null,
        renewalFailedDate: dateOf(renewalFailedAt),
        paymentMethod: listStoredCards(db, customer.customerId).at(-1)?.number ?? '',
        plusPrice,
      },
      subscriptionStatistics: statisticsOf(request, membership),
      showCancellationButton: isRenewed(membership) && isActive(membership),
    },
  };
}

/**
 * No vouchers are passed to listItems, in contrast to earnedBy, so the limits are worked out on
 * items listed without them.
 */
function getLimits(request: ShopRequest) {
  const items = listItems(request, []);
  return { data: limitsOf(request, items, termsUrl(request)) };
}

/**
 * What a member has earned with orders. While the membership is renewed it has no end, and after its
 * end it is of no use any more.
 */
function getCredits(request: ShopRequest) {
  const { country, locale } = request;
  const membership = membershipFor(request);
  // No membership gives null, which differs from a member without credit, who gets an amount of 0.
  if (!membership) return { data: null };
  const value = convert(membership.credit, country);
  const { endsAt } = membership;
  // Spreading false adds nothing, so for a running, renewed membership the key expireAt is absent
  // and not null. Its timestamp is in seconds, while endsAt is in milliseconds.
  const hasEnd = !isActive(membership) || !isRenewed(membership);
  return {
    data: {
      amount: { value, formatted: formatMoney(value, request) },
      ...(hasEnd && {
        expireAt: { timestamp: Math.floor(endsAt / 1000), formatted: formatDay(endsAt, locale) },
      }),
    },
  };
}

/** What the page of the offer says. Nothing where it isn't sold. */
function getOffer(request: ShopRequest) {
  const { db, locale } = request;
  // Asked before any price is worked out. The app gets null as data and no error.
  if (!saleIn(db).isSold) return { data: null };
  return {
    data: {
      bmPlusPrice: { price: plusPrice(request).price },
      usps: ['delivery', 'credit', 'guarantee'],
      translation: {
        terms: `<u>${say('terms', locale)}</u>`,
        paymentTerms: say(paymentWord(request), locale),
      },
      events: {
        skipPlusEvent: 'upsell_popup_plus_checkout_without_plus',
        addPlusEvent: 'upsell_popup_plus_add_plus',
      },
    },
  };
}

/**
 * Resolved against this module, so the pictures are found from whatever directory the shop was
 * started.
 */
const logo = new URL('../../image/icons/brightmoor_plus_logo@3x.png', import.meta.url);

/**
 * The outer call merely remembers the file while the table is built. The file is read again at
 * each request, so a missing one fails that request and not the start.
 */
const sendPicture = (file: URL) => () => ({ bytes: readFileSync(file), type: 'image/png' });

/** A page for people, in the app's view of web pages. */
const getTerms = (request: ShopRequest) =>
  pageOf(`${say('plus', request.locale)}: ${say('terms', request.locale)}`, [
    say('freeDelivery', request.locale),
    say(paymentWord(request), request.locale, { bmplus_price: formattedPlusPrice(request) }),
    say('guarantee', request.locale),
  ]);

/**
 * The address of this one goes to legacyNotification in getInfo.
 */
const compactLogo = new URL('../../image/icons/bm_logo@3x.png', import.meta.url);
/**
 * Served under two paths, picture.png and delivery.png.
 */
const picture = new URL('../../image/plus/plus_free_delivery@3x.png', import.meta.url);
const promotions = new URL('../../image/plus/plus_exclusive_promotions@3x.png', import.meta.url);

/**
 * Spread into the entries below. The const assertion keeps both values as literal types instead of
 * plain strings.
 */
const customer = { method: 'POST', access: 'customer' } as const;

/**
 * Where an entry spreads customer and names a method too, the method has to come after the spread,
 * or 'POST' would win over 'GET'. Pictures and terms name no access.
 */
export const routes: Route[] = [
  { ...customer, path: '/api/customer/bm-plus/v2/status', handle: getStatus },
  { ...customer, path: '/api/bm-plus/v1/higher-discount', handle: getHigherDiscount },
  { ...customer, path: '/api/bm-plus/v1/prebasket-upsell/get', handle: getPersonalOffer },
  { ...customer, path: '/api/customer/cart/v1/details', handle: getDetails },
  { ...customer, path: '/api/bm-plus/v1/cart/get', handle: getMembershipCart },
  { ...customer, path: '/api/bm-plus/v1/cart/add', handle: addToCart },
  { ...customer, path: '/api/customer/cart/v1/bm-plus/add', handle: addToCart },
  { ...customer, path: '/api/customer/cart/v1/bm-plus/limits', handle: getLimits },
  { ...customer, method: 'GET', path: '/api/customer/bm-plus/v3/info', handle: getInfo },
  { ...customer, method: 'GET', path: '/api/bm-plus/v1/upsell', handle: getOffer },
  {
    ...customer,
    method: 'GET',
    path: '/api/customer/rewards/v1/status',
    // The setting is passed on as stored, and is undefined if there is none by that name.
    handle: ({ db }) => ({
      data: { isEnabled: new Map(valuesOf(db, 'membership')).get('hasCashBack') },
    }),
  },
  { method: 'GET', path: '/membership/logo.png', handle: sendPicture(logo) },
  { method: 'GET', path: '/membership/compact.png', handle: sendPicture(compactLogo) },
  { method: 'GET', path: '/membership/picture.png', handle: sendPicture(picture) },
  { method: 'GET', path: '/membership/delivery.png', handle: sendPicture(picture) },
  { method: 'GET', path: '/membership/promotions.png', handle: sendPicture(promotions) },
  { method: 'GET', path: '/membership/terms', handle: getTerms },
  { method: 'GET', access: 'customer', path: '/api/rewards/summary/v1', handle: getCredits },
  ...cancellationRoutes,
];
