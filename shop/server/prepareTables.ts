import { DatabaseSync } from 'node:sqlite';
import { rowsOf } from './rowsOf.ts';

interface Column {
  name: string;
  type: string;
  notnull: number;
  dflt_value: string | null;
}

const columnsOf = (db: DatabaseSync, table: string) =>
  rowsOf<Column>(db, 'SELECT name, type, "notnull", dflt_value FROM pragma_table_info(?)', table);

/**
 * Makes the tables that are missing, and the columns that tables of an earlier version lack: a new
 * column needs a constant default, or must be allowed to be empty.
 */
export function prepareTables(db: DatabaseSync, tables: string): void {
  db.exec(tables);
  const wanted = new DatabaseSync(':memory:');
  wanted.exec(tables);
  const names = wanted
    .prepare("SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite_%'")
    .all() as { name: string }[];
  for (const { name: table } of names) {
    const known = new Set(columnsOf(db, table).map(({ name }) => name));
    for (const { name, type, notnull, dflt_value } of columnsOf(wanted, table)) {
      if (known.has(name)) continue;
      const rule = `${notnull ? 'NOT NULL' : ''} ${dflt_value === null ? '' : `DEFAULT ${dflt_value}`}`;
      db.exec(`ALTER TABLE ${table} ADD COLUMN ${name} ${type} ${rule}`);
    }
  }
  wanted.close();
}
