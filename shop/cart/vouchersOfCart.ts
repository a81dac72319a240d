/*
 * Reads the codes a customer added and joins each with its voucher, in the order they were added.
 */
import type { DatabaseSync } from 'node:sqlite';
import { hasPlus } from '../membership/memberships.ts';
import type { ShopRequest } from '../types.ts';
import { findVoucher, type Voucher } from '../vouchers.ts';

/**
 * The id is that of the row in cartVouchers, which removeVoucher expects back.
 */
export interface CartVoucher extends Voucher {
  id: number;
}

export function vouchersOfCart(db: DatabaseSync, customerId: number): CartVoucher[] {
  const rows = db
    .prepare('SELECT voucherId, code FROM cartVouchers WHERE customerId = ? ORDER BY voucherId')
    .all(customerId) as { voucherId: number; code: string }[];
  return rows.flatMap(({ voucherId, code }) => {
    const voucher = findVoucher(code);
    // The row stays in the table, so a member's voucher counts again once the customer has Plus
    // again.
    if (!voucher || (voucher.isForMembers && !hasPlus(db, customerId))) return [];
    return [{ ...voucher, id: voucherId }];
  });
}

/** Prices are asked for without a login, too. */
export const vouchersOf = ({ db, customer }: Pick<ShopRequest, 'db' | 'customer'>) =>
  customer ? vouchersOfCart(db, customer.customerId) : [];
