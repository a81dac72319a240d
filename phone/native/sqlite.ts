/*
 * Runs the app's SQL on Node's own SQLite, in memory. `prepareAsync` compiles the source into the
 * statement object it is handed, so it must come before `runAsync`, which executes it and returns
 * the first row. The other rows wait in `rest` for `stepAsync` or `getAllAsync`.
 */
import { DatabaseSync, type StatementSync } from 'node:sqlite';
import type { Phone } from '../phone.ts';

/** Under expo-sqlite: one real database for each path, which outlives the app. */
export function sqliteModule(phone: Phone) {
  class NativeDatabase {
    readonly db: DatabaseSync;
    constructor(path: string) {
      const known = phone.databases.get(path) ?? new DatabaseSync(':memory:');
      phone.databases.set(path, known);
      this.db = known;
    }
    async initAsync() {}
    initSync() {}
    async isInTransactionAsync() {
      return this.db.isTransaction;
    }
    /**
     * Closing leaves the database open, since the phone keeps it for the next one to ask for this
     * path.
     */
    async closeAsync() {}
    async execAsync(source: string) {
      await phone.alive();
      this.db.exec(source);
    }
    async prepareAsync(statement: NativeStatement, source: string) {
      await phone.alive();
      statement.statement = this.db.prepare(source);
      return statement;
    }
  }
  class NativeStatement {
    statement!: StatementSync;
    rest: unknown[][] = [];
    async runAsync(_db: unknown, values: Record<string, string | number | null>) {
      await phone.alive();
      // The names are dropped and the values bound by position, in the order of the object's keys.
      const given = Object.values(values);
      // No columns means that the statement returns no rows, such as a plain INSERT; one with
      // RETURNING goes the way of a SELECT below.
      if (this.statement.columns().length === 0) {
        const { lastInsertRowid, changes } = this.statement.run(...given);
        return {
          lastInsertRowId: Number(lastInsertRowid),
          changes: Number(changes),
          firstRowValues: [],
        };
      }
      const rows = this.statement.all(...given).map((row) => Object.values(row));
      // Of three rows, the first goes into the result and two wait here; with no rows, both are
      // empty.
      this.rest = rows.slice(1);
      return { lastInsertRowId: 0, changes: 0, firstRowValues: rows[0] ?? [] };
    }
    async stepAsync() {
      return this.rest.shift() ?? null;
    }
    async getAllAsync() {
      return this.rest;
    }
    async getColumnNamesAsync() {
      return this.statement.columns().map(({ name }) => name);
    }
    async resetAsync() {}
    async finalizeAsync() {}
  }
  return {
    NativeDatabase,
    NativeStatement,
    defaultDatabaseDirectory: '/phone',
    bundledExtensions: {},
    ensureDatabasePathExistsAsync: async () => {},
  };
}
