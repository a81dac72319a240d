/*
 * Keeps customers' cards under random references, with the last four digits only. The reference
 * that storeCard returns, and that the list shows, is what findStoredCard and removeStoredCard ask
 * for, always together with the customer.
 */
import { randomBytes } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import { ShopError } from '../types.ts';
import type { Card } from './cards.ts';

export const storedCardTables = `
  CREATE TABLE IF NOT EXISTS storedCards (
    cardReference TEXT PRIMARY KEY,
    customerId INTEGER NOT NULL,
    cardType TEXT NOT NULL,
    behaviour TEXT NOT NULL,
    number TEXT NOT NULL,
    expiryMonth TEXT NOT NULL,
    expiryYear TEXT NOT NULL,
    listedFrom INTEGER NOT NULL
  );
`;

const LISTED_LATE = 3000;

/** The same card again is the one that is there. */
export function storeCard(db: DatabaseSync, customerId: number, card: Card): string {
  const { cardType, behaviour, number, expiryMonth, expiryYear } = card;
  // Behaviour is not compared: a card with the same type, last digits and expiry keeps the
  // behaviour that was stored first.
  const known = db
    .prepare(
      `SELECT cardReference FROM storedCards WHERE customerId = ? AND cardType = ? AND number = ?
         AND expiryMonth = ? AND expiryYear = ?`,
    )
    .get(customerId, cardType, number, expiryMonth, expiryYear) as
    | { cardReference: string }
    | undefined;
  if (known) return known.cardReference;
  const cardReference = randomBytes(12).toString('hex');
  // A card stored at 10,000 ms is listed from 13,000 ms if it is listed late. findStoredCard
  // ignores this time, so it can be charged before that.
  const listedFrom = Date.now() + (behaviour === 'listedLate' ? LISTED_LATE : 0);
  // Values go in by position, so their order must be that of the table's columns.
  db.prepare('INSERT INTO storedCards VALUES (?, ?, ?, ?, ?, ?, ?, ?)').run(
    cardReference,
    customerId,
    cardType,
    behaviour,
    number,
    expiryMonth,
    expiryYear,
    listedFrom,
  );
  return cardReference;
}

export const listStoredCards = (db: DatabaseSync, customerId: number) =>
  db
    .prepare(
      `SELECT cardReference, cardType, number, expiryMonth, expiryYear FROM storedCards
       WHERE customerId = ? AND listedFrom <= ? ORDER BY rowid`,
    )
    .all(customerId, Date.now());

export function findStoredCard(db: DatabaseSync, customerId: number, reference: string): Card {
  const card = db
    .prepare('SELECT * FROM storedCards WHERE cardReference = ? AND customerId = ?')
    .get(reference, customerId) as Card | undefined;
  if (!card) throw new ShopError('CARD_NOT_FOUND', 'This customer has no such card');
  return card;
}

export function removeStoredCard(db: DatabaseSync, customerId: number, reference: string): void {
  // Throws for another customer's card, so the DELETE, which asks for the reference alone, only
  // meets the customer's own.
  findStoredCard(db, customerId, reference);
  db.prepare('DELETE FROM storedCards WHERE cardReference = ?').run(reference);
}
