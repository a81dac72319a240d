/*
 * Holds the tables for customers, recovery codes and outside logins, and the functions that read
 * and write customers. Guests and account holders share one table and differ by `roleId`, so a
 * guest can own a basket or designs before there is an account. When somebody logs in,
 * `adoptGuest` moves those belongings from the guest's id to the customer's.
 */
import type { DatabaseSync } from 'node:sqlite';
import { keepOnePlus } from '../membership/memberships.ts';
import { transaction } from '../server/transaction.ts';

export const GUEST_ROLE = 1;
export const CUSTOMER_ROLE = 2;

/** What a customer agreed to be sent. */
export const COMMUNICATION = { nothing: 1, email: 5, sms: 6, emailAndSms: 7 };

export const customerTables = `
  CREATE TABLE IF NOT EXISTS customers (
    customerId INTEGER PRIMARY KEY AUTOINCREMENT,
    roleId INTEGER NOT NULL,
    email TEXT COLLATE NOCASE UNIQUE,
    passwordHash TEXT,
    firstName TEXT NOT NULL DEFAULT '',
    lastName TEXT NOT NULL DEFAULT '',
    communicationLevel INTEGER NOT NULL DEFAULT ${COMMUNICATION.nothing},
    countryId TEXT NOT NULL DEFAULT '',
    cpf TEXT,
    pushStatus INTEGER NOT NULL DEFAULT 0,
    waiting INTEGER NOT NULL DEFAULT 0,
    createdAt INTEGER NOT NULL DEFAULT (unixepoch())
  );
  CREATE TABLE IF NOT EXISTS recoveryCodes (
    customerId INTEGER PRIMARY KEY REFERENCES customers ON DELETE CASCADE,
    hash TEXT NOT NULL,
    triesLeft INTEGER NOT NULL,
    expiresAt INTEGER NOT NULL
  );
  CREATE TABLE IF NOT EXISTS externalLogins (
    type TEXT NOT NULL,
    token TEXT NOT NULL,
    customerId INTEGER NOT NULL REFERENCES customers ON DELETE CASCADE,
    PRIMARY KEY (type, token)
  );
`;

/**
 * Names only part of the columns: `SELECT *` also brings `cpf`, `pushStatus` and others along at
 * run time.
 */
export interface CustomerRow {
  customerId: number;
  roleId: number;
  /**
   * Null for guests.
   */
  email: string | null;
  /**
   * Null for guests and for those who came by another service.
   */
  passwordHash: string | null;
  firstName: string;
  lastName: string;
  communicationLevel: number;
  countryId: string;
}

export function findCustomer(db: DatabaseSync, customerId: number): CustomerRow | undefined {
  return db.prepare('SELECT * FROM customers WHERE customerId = ?').get(customerId) as
    | CustomerRow
    | undefined;
}

/**
 * Upper and lower case do not matter, thanks to the column's collation. A guest is never found,
 * since null equals nothing.
 */
export function findCustomerByEmail(db: DatabaseSync, email: string): CustomerRow | undefined {
  return db.prepare('SELECT * FROM customers WHERE email = ?').get(email) as
    | CustomerRow
    | undefined;
}

export interface NewCustomer {
  email: string;
  /** Null for those who come by another service. */
  passwordHash: string | null;
  firstName: string;
  lastName: string;
  communicationLevel?: number;
  countryId?: string;
  cpf?: string;
}

/**
 * Throws when the e-mail is taken, so callers look for it first.
 */
export function addCustomer(db: DatabaseSync, customer: NewCustomer): number {
  const { lastInsertRowid } = db
    .prepare(
      `INSERT INTO customers
         (roleId, email, passwordHash, firstName, lastName, communicationLevel, countryId, cpf)
       VALUES (?, ?, ?, ?, ?, ?, ?, ?)`,
    )
    .run(
      CUSTOMER_ROLE,
      customer.email,
      customer.passwordHash,
      customer.firstName,
      customer.lastName,
      customer.communicationLevel ?? COMMUNICATION.nothing,
      customer.countryId ?? '',
      customer.cpf ?? null,
    );
  return Number(lastInsertRowid);
}

/** A `waiting` guest is handed to the next phone that asks for a guest account. */
export function addGuest(db: DatabaseSync, waiting = false): number {
  const { lastInsertRowid } = db
    .prepare('INSERT INTO customers (roleId, waiting) VALUES (?, ?)')
    .run(GUEST_ROLE, waiting ? 1 : 0);
  return Number(lastInsertRowid);
}

export function takeGuest(db: DatabaseSync): number {
  // Finding the oldest waiting guest and clearing the mark is one statement, so two phones cannot
  // be given the same guest. When nobody waits, the inner query gives null, no row matches, and a
  // new guest is made.
  const waiting = db
    .prepare(
      `UPDATE customers SET waiting = 0
       WHERE customerId = (SELECT min(customerId) FROM customers WHERE waiting = 1)
       RETURNING customerId`,
    )
    .get() as { customerId: number } | undefined;
  return waiting?.customerId ?? addGuest(db);
}

/** Whoever logs in keeps what was made as a guest: designs, photos, birthdays and the basket. */
export function adoptGuest(db: DatabaseSync, guestId: number, customerId: number): void {
  // All or nothing, so a failure cannot leave the belongings split between two ids.
  transaction(db, () => {
    // A new table of things that a guest can make must be added here, or they stay behind at
    // login. The guest's own row remains.
    for (const table of ['customerDesigns', 'photos', 'cartItems', 'calendarEvents']) {
      db.prepare(`UPDATE ${table} SET customerId = ? WHERE customerId = ?`).run(
        customerId,
        guestId,
      );
    }
    // Where the move would break a uniqueness rule, as with a voucher that both have, the row
    // stays with the guest instead of stopping the whole move.
    db.prepare('UPDATE OR IGNORE cartVouchers SET customerId = ? WHERE customerId = ?').run(
      customerId,
      guestId,
    );
    // Comes after the moves, so that it sees the basket with the guest's items in it.
    keepOnePlus(db, customerId);
  });
}
