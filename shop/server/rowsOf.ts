import type { DatabaseSync, SQLInputValue } from 'node:sqlite';

/** What the database answers. Only the words of the question tell which columns there are. */
export const rowsOf = <Row>(db: DatabaseSync, question: string, ...values: SQLInputValue[]) =>
  db.prepare(question).all(...values) as unknown as Row[];
