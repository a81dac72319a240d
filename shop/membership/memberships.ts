import type { DatabaseSync } from 'node:sqlite';
import { valuesOf } from '../configuration/values.ts';

export const tables = `
  CREATE TABLE IF NOT EXISTS memberships (
    customerId INTEGER PRIMARY KEY REFERENCES customers ON DELETE CASCADE,
    isLegacy INTEGER NOT NULL DEFAULT 0,
    joinedAt INTEGER,
    endsAt INTEGER NOT NULL,
    renewalFailedAt INTEGER,
    ordersLeft INTEGER NOT NULL DEFAULT 24,
    savings REAL NOT NULL DEFAULT 0,
    credit REAL NOT NULL DEFAULT 0,
    cancelledAt INTEGER
  );
`;

export const DAY = 24 * 60 * 60 * 1000;
export const YEAR = 365 * DAY;

/** What the membership covers. */
export const ORDERS_A_YEAR = 24;
export const PRODUCTS_AN_ORDER = 10;
export const COPIES_A_PRODUCT = 200;

/** As products of the basket. */
export const PLUS_PRODUCTS = { once: 3201, subscription: 3202 };

export const isPlus = ({ productId }: { productId: number }): boolean =>
  Object.values(PLUS_PRODUCTS).includes(productId);

export interface Membership {
  /** Of the earlier scheme: it ends, and is not renewed. */
  isLegacy: boolean;
  /** When the customer became a member. Renewals don't change it. */
  joinedAt: number;
  endsAt: number;
  /** Until it is paid, it is no membership. */
  renewalFailedAt: number | null;
  ordersLeft: number;
  /** What it spared on delivery within the last year, in euros. */
  savings: number;
  /** Earned with orders, in euros; the next basket costs that much less. */
  credit: number;
  /** It lasts until its end, and is not renewed. */
  cancelledAt: number | null;
}

/** Unless somebody has decided otherwise. */
export const offerMembership = (db: DatabaseSync) =>
  db.exec("INSERT OR IGNORE INTO configurationValues VALUES ('membership', 'isSold', 'true')");

/** The worlds of tests sell no membership unless they say so: see `shop/configuration/values.ts`. */
export const saleIn = (db: DatabaseSync) =>
  Object.fromEntries(valuesOf(db, 'membership')) as {
    isSold: boolean;
    isMember: boolean;
    isOffered: boolean;
    isPaidOnce: boolean;
    discount: number;
  };

/** A membership that begins now. Its end is not set yet. */
export const emptyMembership = (): Membership => ({
  isLegacy: false,
  joinedAt: Date.now(),
  endsAt: Date.now(),
  renewalFailedAt: null,
  ordersLeft: ORDERS_A_YEAR,
  savings: 0,
  credit: 0,
  cancelledAt: null,
});

export function storeMembership(
  db: DatabaseSync,
  customerId: number,
  { isLegacy, ...membership }: Membership,
): void {
  db.prepare(
    `INSERT OR REPLACE INTO memberships (customerId, isLegacy, joinedAt, endsAt, renewalFailedAt,
       ordersLeft, savings, credit, cancelledAt)
     VALUES (:customerId, :isLegacy, :joinedAt, :endsAt, :renewalFailedAt,
       :ordersLeft, :savings, :credit, :cancelledAt)`,
  ).run({ ...membership, customerId, isLegacy: Number(isLegacy) });
}

/** For starting states: a membership that is 200 days from its end. */
export function addMembership(
  db: DatabaseSync,
  customerId: number,
  {
    daysLeft = 200,
    failedDaysAgo,
    ...membership
  }: Partial<Membership> & { daysLeft?: number; failedDaysAgo?: number } = {},
): void {
  const now = Date.now();
  // The extra hour keeps "12 days" at 12 for a while.
  const endsAt = now + daysLeft * DAY + DAY / 24;
  storeMembership(db, customerId, {
    ...emptyMembership(),
    joinedAt: endsAt - YEAR,
    endsAt,
    renewalFailedAt: failedDaysAgo === undefined ? null : now - failedDaysAgo * DAY,
    savings: 38.5,
    ...membership,
  });
}

export function membershipOf(db: DatabaseSync, customerId: number): Membership | undefined {
  const row = db.prepare('SELECT * FROM memberships WHERE customerId = ?').get(customerId) as
    | (Omit<Membership, 'isLegacy' | 'joinedAt'> & { isLegacy: number; joinedAt: number | null })
    | undefined;
  if (row) {
    return { ...row, isLegacy: row.isLegacy === 1, joinedAt: row.joinedAt ?? row.endsAt - YEAR };
  }
  if (!saleIn(db).isMember) return undefined;
  const halfYear = YEAR / 2;
  return {
    ...emptyMembership(),
    joinedAt: Date.now() - halfYear,
    endsAt: Date.now() + halfYear,
  };
}

/** A year's end is the end: the member has said so, or it is of the earlier scheme. */
export const isRenewed = ({ isLegacy, cancelledAt }: Membership): boolean =>
  !isLegacy && cancelledAt === null;

export const isActive = (membership: Membership | undefined): membership is Membership =>
  Boolean(membership && !membership.renewalFailedAt && membership.endsAt > Date.now());

/** Members buy another one only when theirs ends, or is used up. */
export function canBuyPlus(db: DatabaseSync, customerId: number): boolean {
  const membership = membershipOf(db, customerId);
  return (
    saleIn(db).isSold &&
    (!isActive(membership) || membership.isLegacy || membership.ordersLeft === 0)
  );
}

/** The membership's line of the basket, if it is there. */
export function findPlusItem(db: DatabaseSync, customerId: number) {
  const { once, subscription } = PLUS_PRODUCTS;
  return db
    .prepare(
      `SELECT orderItemId, productId FROM cartItems WHERE customerId = ? AND productId IN (?, ?)
       ORDER BY orderItemId`,
    )
    .get(customerId, once, subscription) as { orderItemId: number; productId: number } | undefined;
}

/** Members, and those who buy it now, get what members get. */
export const hasPlus = (db: DatabaseSync, customerId: number): boolean =>
  isActive(membershipOf(db, customerId)) || findPlusItem(db, customerId) !== undefined;

/** Two baskets that become one have one membership, and a member's has none. */
export function keepOnePlus(db: DatabaseSync, customerId: number): void {
  const kept = canBuyPlus(db, customerId) ? findPlusItem(db, customerId)?.orderItemId : undefined;
  const { once, subscription } = PLUS_PRODUCTS;
  db.prepare(
    'DELETE FROM cartItems WHERE customerId = ? AND productId IN (?, ?) AND orderItemId IS NOT ?',
  ).run(customerId, once, subscription, kept ?? null);
}
