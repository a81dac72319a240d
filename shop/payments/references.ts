/*
 * Keeps the reference by which a basket is locked and paid. openReferenceOf hands out the
 * customer's unpaid one, or inserts a new one if there is none; findReference looks it up again
 * when the phone sends it back. What `lock` writes is later compared with the basket, and null
 * takes the lock away.
 */
import { randomBytes } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';

/** Each basket has a reference of its own, by which it is paid once. The next one gets another. */
export const referenceTables = `
  CREATE TABLE IF NOT EXISTS merchantReferences (
    encMerchantReference TEXT PRIMARY KEY,
    customerId INTEGER NOT NULL,
    /** What was in the basket when it was locked; empty: it is not. */
    locked TEXT,
    isPaid INTEGER NOT NULL DEFAULT 0
  );
`;

export interface Reference {
  encMerchantReference: string;
  customerId: number;
  locked: string | null;
  isPaid: number;
}

/** The reference of the basket that the customer is filling. */
export function openReferenceOf(db: DatabaseSync, customerId: number): string {
  const open = db
    .prepare(
      'SELECT encMerchantReference FROM merchantReferences WHERE customerId = ? AND isPaid = 0',
    )
    .get(customerId) as Reference | undefined;
  if (open) return open.encMerchantReference;
  const encMerchantReference = randomBytes(16).toString('hex');
  // The columns left out take their defaults: a new reference is neither locked nor paid.
  db.prepare('INSERT INTO merchantReferences (encMerchantReference, customerId) VALUES (?, ?)').run(
    encMerchantReference,
    customerId,
  );
  return encMerchantReference;
}

/**
 * Asks for the customer too, so that another customer's reference counts as not found.
 */
export const findReference = (db: DatabaseSync, customerId: number, reference: string) =>
  db
    .prepare('SELECT * FROM merchantReferences WHERE encMerchantReference = ? AND customerId = ?')
    .get(reference, customerId) as Reference | undefined;

export const lock = (db: DatabaseSync, reference: string, contents: string | null) =>
  db
    .prepare('UPDATE merchantReferences SET locked = ? WHERE encMerchantReference = ?')
    .run(contents, reference);
