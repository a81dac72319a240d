/*
 * Builds the texts and figures shown to a member of the earlier scheme: the time left, the dates
 * of the membership that could follow, the savings and the present price. It only reads what it is
 * given and stores nothing; the dates are all reckoned from endsAt.
 */
import type { CustomerRow } from '../accounts/customers.ts';
import { formatMoney } from '../catalogue/formatMoney.ts';
import { convert } from '../catalogue/products.ts';
import type { ShopRequest } from '../types.ts';
import { formatDay } from './formatDay.ts';
import { type Membership, YEAR } from './memberships.ts';
import { formattedPlusPrice } from './plusItems.ts';
import { say } from './words.ts';

const DAY = 24 * 60 * 60 * 1000;

/** What members of the earlier scheme are told of its end, and of the membership after it. */
export function legacyNotification(
  request: ShopRequest,
  { endsAt, savings }: Membership,
  { firstName, lastName }: CustomerRow,
  bmPlusLogoCompact: string,
) {
  const { locale, country } = request;
  // Days are rounded down and never negative: 36 hours left gives 1, an end in the past gives 0.
  // The next membership starts a day after the end and renews 365 days later, so an end on 13
  // January 2027 gives 14 January 2027 and 14 January 2028.
  return {
    info: {
      customerFullName: `${firstName} ${lastName}`.trim(),
      expirationDays: Math.max(0, Math.floor((endsAt - Date.now()) / DAY)),
      bmPlusEndDateFormatted: formatDay(endsAt, locale),
      nextMembershipStartDateFormatted: formatDay(endsAt + DAY, locale),
      nextMembershipRenewalDateFormatted: formatDay(endsAt + DAY + YEAR, locale),
      savingsLastYearFormatted: formatMoney(convert(savings, country), request),
      bmPlusLogoCompact,
      price: { formatted: formattedPlusPrice(request) },
    },
    upSell: {
      title: say('savedLastYear', locale),
      description: say('keepSaving', locale),
      signUp: say('signUpFor', locale),
      secondaryCTA: say('withoutPlus', locale),
      timelineLine1: say('nowEnds', locale),
      timelineLine2: say('nextStarts', locale),
      timelineLine3: say('nextRenews', locale),
    },
    reminder: {
      line1: say('endsIn', locale),
      line2: say('signUpEarly', locale),
      learnMore: say('learnMore', locale),
      signUp: say('signUp', locale),
    },
    announcement: {
      line1: say('endsOn', locale),
      line2: `${say('signUpEarly', locale)}.`,
      learnMore: say('learnMore', locale),
    },
  };
}
