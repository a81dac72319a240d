/*
 * Serves the steps by which a member leaves: a page showing what would be lost, a list of reasons,
 * and the cancellation itself. The first and the last both take their membership from
 * membershipToEnd, so they agree on who has something to cancel. Cancelling marks the stored
 * membership with a time and leaves its end date alone, so the benefits go on until then. The
 * statistics of the first page are exported for use elsewhere.
 */
import { findCustomer } from '../accounts/customers.ts';
import { formatMoney } from '../catalogue/formatMoney.ts';
import { convert } from '../catalogue/products.ts';
import { requiredInteger, requiredText } from '../server/input.ts';
import { sendLetter } from '../server/sendLetter.ts';
import { customerIdOf, type Route, ShopError, type ShopRequest } from '../types.ts';
import { formatDay } from './formatDay.ts';
import {
  isActive,
  isRenewed,
  type Membership,
  membershipOf,
  storeMembership,
} from './memberships.ts';
import { say } from './words.ts';

/** What a member has had of it within the last year. */
export function statisticsOf(request: ShopRequest, { savings }: Membership) {
  // An aggregate without GROUP BY returns one row even for a customer without orders, so the
  // result can be destructured without a check and totalOrders is then 0.
  const { totalOrders } = request.db
    .prepare('SELECT count(*) AS totalOrders FROM orders WHERE customerId = ?')
    .get(customerIdOf(request)) as { totalOrders: number };
  return {
    totalOrders,
    last12MonthSavings: formatMoney(convert(savings, request.country), request),
  };
}

/** The others end by themselves. */
function membershipToEnd(request: ShopRequest): Membership | undefined {
  // Expired memberships and those whose renewal failed are not active, so they count as nothing to
  // end, just like legacy ones. One that is already cancelled still passes until its end date,
  // which is what lets cancel answer a second request.
  const membership = membershipOf(request.db, customerIdOf(request));
  return isActive(membership) && !membership.isLegacy ? membership : undefined;
}

function getDetails(request: ShopRequest) {
  const { locale, origin } = request;
  const membership = membershipToEnd(request);
  // Having no membership to end is an ordinary answer here, with null as data, whereas cancel
  // throws NO_MEMBERSHIP for the same customer.
  if (!membership) return { data: null };
  const { totalOrders, last12MonthSavings } = statisticsOf(request, membership);
  const pictureOf = (name: string) => `${origin}/membership/${name}.png`;
  const review = (word: 'reviewBooks' | 'reviewCards', name: string, photo: string) => ({
    content: say(word, locale),
    customerPhotoUrl: `${origin}/s/photos/${photo}.jpg?w=160`,
    customerInfo: name,
  });
  return {
    data: {
      txtTitle: say('leaveTitle', locale),
      txtMemberSince: say('memberSince', locale),
      txtMoneySaved: say('moneySaved', locale),
      txtTotalOrders: say('totalOrders', locale),
      memberSinceDate: formatDay(membership.joinedAt, locale),
      moneySaved: last12MonthSavings,
      totalOrders,
      txtLoseBenefits: say('loseBenefits', locale),
      benefits: [
        { imageUrl: pictureOf('delivery'), description: say('freeDelivery', locale) },
        { imageUrl: pictureOf('promotions'), description: say('promotions', locale) },
      ],
      txtReviewTitle: say('membersSay', locale),
      reviews: [
        review('reviewBooks', 'Marit, 34', 'kite'),
        review('reviewCards', 'Tomás, 61', 'sailing'),
      ],
      txtPolicyTitle: say('leavePolicyTitle', locale),
      txtPolicyDescription: say('leavePolicy', locale),
      txtOptionsTitle: say('needHelpTitle', locale),
      txtOptionsNeedHelp: say('needHelp', locale),
      txtContactCs: say('contactUs', locale),
      txtContactCsUrl: `${origin}/outside/help-centre/contact?locale=${locale}`,
      txtNoKeepButton: say('keepPlus', locale),
      txtYesCancelButton: say('goOnLeaving', locale),
    },
  };
}

/**
 * The keys go to the client as identifiers and the values name the words to translate; the options
 * appear in this order. The reason sent to cancel isn't compared with these keys, so a new one
 * needs only an entry here and its word.
 */
const REASONS = {
  price: 'reasonPrice',
  rarely: 'reasonRarely',
  unwanted: 'reasonUnwanted',
  other: 'reasonOther',
} as const;

const getReasons = ({ locale }: ShopRequest) => ({
  data: {
    title: say('whyLeave', locale),
    subtTitle: say('whyLeaveHelps', locale),
    reasonsOptions: Object.entries(REASONS).map(([key, word]) => ({
      key,
      option: say(word, locale),
      selected: false,
    })),
    helpTextPlaceHolder: say('tellMore', locale),
    keepButton: say('keepPlus', locale),
    cancelButton: say('leave', locale),
  },
});

/** It lasts until the end of the year that is paid. Who asks twice reads the same again. */
function cancel(request: ShopRequest) {
  const { db, body, locale, folder } = request;
  const customerId = customerIdOf(request);
  const membership = membershipToEnd(request);
  // The reason is read before the membership is judged, so a request without one fails on that
  // first, whoever sends it.
  requiredText(body, 'reason', 200);
  // The body has to name the same customer as the session; a different customerId gets the same
  // error as having no membership. The order of the two tests matters: without a membership the
  // customerId in the body isn't read at all.
  if (!membership || requiredInteger(body, 'customerId') !== customerId) {
    throw new ShopError('NO_MEMBERSHIP', 'This customer has no membership to cancel');
  }
  const email = findCustomer(db, customerId)?.email ?? '';
  const endDate = formatDay(membership.endsAt, locale);
  // isRenewed turns false as soon as cancelledAt is set, so a repeated request neither moves the
  // time of cancellation nor sends a second letter, yet gets the same answer below.
  if (isRenewed(membership)) {
    // storeMembership replaces the whole row, so the other fields must be passed along or they
    // would be lost. If membershipOf had made the membership up from the sale's isMember setting,
    // this gives it a row, and its end stops moving with the clock.
    storeMembership(db, customerId, { ...membership, cancelledAt: Date.now() });
    sendLetter(folder, {
      to: email,
      subject: say('leftTitle', locale),
      text: say('leftUntil', locale, { bmplus_enddate: endDate }),
    });
  }
  return {
    data: {
      isCancelled: true,
      title: say('leftTitle', locale),
      description: say('leftUntil', locale),
      endDate,
      confirmationEmailMsg: say('leftLetter', locale),
      email,
      txtDoneButton: say('done', locale),
    },
  };
}

const path = '/api/customer/bm-plus/v1';

export const cancellationRoutes: Route[] = [
  {
    method: 'GET',
    access: 'customer',
    path: `${path}/cancel-confirmation-page`,
    handle: getDetails,
  },
  { method: 'GET', access: 'customer', path: `${path}/cancellation-reasons`, handle: getReasons },
  { method: 'POST', access: 'customer', path: `${path}/cancel`, handle: cancel },
];
