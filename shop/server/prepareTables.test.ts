/*
 * Upgrades an in-memory database whose older orders table holds one row, then reads that row back
 * with the new columns filled in.
 */
import { DatabaseSync } from 'node:sqlite';
import { prepareTables } from './prepareTables.ts';

test('a database of an earlier version keeps its rows and gets the new columns', () => {
  const db = new DatabaseSync(':memory:');
  prepareTables(db, 'CREATE TABLE IF NOT EXISTS orders (id INTEGER PRIMARY KEY, price REAL)');
  db.exec('INSERT INTO orders VALUES (7, 12.5)');
  const tables = `
    CREATE TABLE IF NOT EXISTS orders (
      id INTEGER PRIMARY KEY, price REAL, state TEXT NOT NULL DEFAULT 'new', paidAt INTEGER
    );
    CREATE TABLE IF NOT EXISTS refunds (id INTEGER PRIMARY KEY);`;
  prepareTables(db, tables);
  // The second run must find each column known, since SQLite refuses to add one twice.
  prepareTables(db, tables);
  expect({ ...db.prepare('SELECT * FROM orders').get() }).toEqual({
    id: 7,
    price: 12.5,
    state: 'new',
    paidAt: null,
  });
});
