import { languageTag } from './countries.ts';

/** Codes that the shop takes, in the basket and in its campaigns. */
export interface Voucher {
  code: string;
  /** Percent off the price of the products it is for. */
  discount: number;
  /** Every product without a list. */
  productTypeIds?: number[];
  /** Counts while the customer is a member, or has the membership in the basket. */
  isForMembers?: boolean;
}

/** The membership's product types, by how it is paid. */
export const MEMBERSHIP = { once: 145, subscription: 179 };

const PHOTO_BOOKS = [58, 78, 79, 80, 106];
const WALL_ART = [
  54, 81, 84, 88, 89, 90, 104, 105, 130, 131, 132, 136, 137, 138, 173, 174, 176, 177,
];
const CARDS = [4, 5, 7, 10, 27, 32, 73, 74, 75];

const VOUCHERS: Voucher[] = [
  { code: 'HELLO15', discount: 15 },
  { code: 'BOOKS40', discount: 40, productTypeIds: PHOTO_BOOKS },
  { code: 'WALLS30', discount: 30, productTypeIds: WALL_ART },
  { code: 'CARDS25', discount: 25, productTypeIds: CARDS },
  { code: 'PLUS35', discount: 35 },
  { code: 'PLUS50', discount: 50, isForMembers: true },
  { code: 'GIFT100', discount: 100 },
  { code: 'FREEPLUS', discount: 100, productTypeIds: [MEMBERSHIP.once, MEMBERSHIP.subscription] },
  { code: 'FRAMES10', discount: 10, productTypeIds: [100, 101] },
  { code: 'STUDIO20', discount: 20, productTypeIds: [173, 174, 175, 176] },
];

/** Codes are typed by hand: case and blanks around them don't matter. */
export function findVoucher(code: string): Voucher | undefined {
  const wanted = code.trim().toUpperCase();
  return VOUCHERS.find((voucher) => voucher.code === wanted);
}

/** The campaign for products of these types; what a tile promises is what its banner says. */
export const campaignFor = (productTypeIds: number[]): Voucher | undefined =>
  VOUCHERS.find(
    ({ productTypeIds: own }) =>
      own && productTypeIds.length > 0 && productTypeIds.every((type) => own.includes(type)),
  );

/** Every voucher runs until the end of the coming month. */
function expiryOf(now: Date): Date {
  return new Date(Date.UTC(now.getUTCFullYear(), now.getUTCMonth() + 2, 0));
}

/** As campaigns and the basket show it; the date is a text for people. */
export function describeVoucher({ code, discount }: Voucher, locale: string, now = new Date()) {
  const date = new Intl.DateTimeFormat(languageTag(locale), { dateStyle: 'long', timeZone: 'UTC' });
  const name = `-${discount}%`;
  return { code, discount, name, title: name, expirationDate: date.format(expiryOf(now)) };
}
