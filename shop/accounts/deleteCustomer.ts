import type { DatabaseSync } from 'node:sqlite';
import { transaction } from '../server/transaction.ts';

/** An account with all that is its own: whatever table names a customer loses their rows. */
export function deleteCustomer(db: DatabaseSync, customerId: number): void {
  const tables = db
    .prepare(
      `SELECT m.name FROM sqlite_master m JOIN pragma_table_info(m.name) c
       WHERE m.type = 'table' AND c.name = 'customerId'`,
    )
    .all() as { name: string }[];
  transaction(db, () => {
    db.exec('PRAGMA defer_foreign_keys = ON');
    for (const { name } of tables) {
      db.prepare(`DELETE FROM ${name} WHERE customerId = ?`).run(customerId);
    }
  });
}
