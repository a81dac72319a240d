/*
 * Keeps customers' designs in SQLite and defines the tables for them, their photos and the links
 * between both. A design is found through `findDesign`, which checks the owner, and the row it
 * returns is what updating and copying take. Content goes in as objects, is stored as JSON text by
 * `columnsOf`, and comes back as text that the reader must parse. The seeded `sqlite_sequence`
 * makes the first customer photo 100001, and deleting a design or photo cascades to its links.
 */
import { randomBytes } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import { rowsOf } from '../server/rowsOf.ts';
import { ShopError } from '../types.ts';

/** Smaller photo ids than these belong to the shop's own pictures. */
export const designTables = `
  CREATE TABLE IF NOT EXISTS customerDesigns (
    customerDesignId INTEGER PRIMARY KEY AUTOINCREMENT,
    customerId INTEGER NOT NULL,
    encryptedDesignId TEXT NOT NULL UNIQUE,
    format INTEGER NOT NULL,
    encPublicDesignId TEXT,
    productTypeId INTEGER NOT NULL,
    isComplete INTEGER NOT NULL,
    structure TEXT NOT NULL,
    details TEXT NOT NULL,
    orderId INTEGER,
    createdAt INTEGER NOT NULL DEFAULT (unixepoch()),
    updatedAt INTEGER NOT NULL DEFAULT (unixepoch())
  );
  CREATE INDEX IF NOT EXISTS designsOfCustomer ON customerDesigns (customerId, updatedAt);
  CREATE TABLE IF NOT EXISTS photos (
    photoId INTEGER PRIMARY KEY AUTOINCREMENT,
    customerId INTEGER NOT NULL,
    name TEXT NOT NULL,
    width INTEGER NOT NULL,
    height INTEGER NOT NULL,
    url TEXT NOT NULL,
    sourcePictureId TEXT,
    photoSourceId INTEGER,
    digest TEXT,
    createdAt INTEGER NOT NULL DEFAULT (unixepoch())
  );
  INSERT INTO sqlite_sequence (name, seq)
    SELECT 'photos', 100000 WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence WHERE name = 'photos');
  CREATE TABLE IF NOT EXISTS designPhotos (
    customerDesignId INTEGER NOT NULL REFERENCES customerDesigns ON DELETE CASCADE,
    photoId INTEGER NOT NULL REFERENCES photos ON DELETE CASCADE,
    PRIMARY KEY (customerDesignId, photoId)
  ) WITHOUT ROWID;
`;

/** Pages by short keys ("0", "1" …), or one document of spreads. */
export const PAGES = 2;
export const SPREADS = 3;

export interface DesignRow {
  customerDesignId: number;
  customerId: number;
  encryptedDesignId: string;
  format: number;
  encPublicDesignId: string | null;
  productTypeId: number;
  isComplete: number;
  structure: string;
  details: string;
  /**
   * Null until the design is ordered; from then on it can be neither updated nor removed.
   */
  orderId: number | null;
  updatedAt: number;
}

export interface DesignContent {
  format: number;
  /**
   * Left out on an update, it keeps the stored value.
   */
  encPublicDesignId?: string;
  productTypeId: number;
  isComplete: boolean;
  structure: unknown;
  /** What was sent beside the structure, given back as it came. */
  details: Record<string, unknown>;
}

export interface SavedDesign {
  customerDesignId: number;
  encryptedDesignId: string;
  /** Seconds since the epoch. */
  updatedAt: number;
}

/** A customer's own design; the ids of others' designs don't exist for them. */
export function findDesign(db: DatabaseSync, customerId: number, id: unknown): DesignRow {
  // Ids may come as text: '12' is taken as 12, while 'new' becomes NaN and fails the check below,
  // as do 0 and 1.5.
  const number = typeof id === 'string' ? Number(id) : id;
  if (!Number.isSafeInteger(number) || (number as number) < 1) {
    throw new ShopError('INVALID_DESIGN_ID', 'This is no design id');
  }
  const design = db
    .prepare('SELECT * FROM customerDesigns WHERE customerDesignId = ? AND customerId = ?')
    .get(number as number, customerId) as DesignRow | undefined;
  if (!design) throw new ShopError('DESIGN_NOT_FOUND', 'There is no such design');
  return design;
}

/** From `format` to `details`, in the order of the table. */
const columnsOf = (content: DesignContent) => [
  content.format,
  content.encPublicDesignId ?? null,
  content.productTypeId,
  content.isComplete ? 1 : 0,
  JSON.stringify(content.structure),
  JSON.stringify(content.details),
];

export function addDesign(
  db: DatabaseSync,
  customerId: number,
  content: DesignContent,
): SavedDesign {
  // The eight values must follow the column list: two given here, six from `columnsOf`.
  // `RETURNING` hands back the new id and the default `updatedAt` without a second query.
  const [saved] = rowsOf<SavedDesign>(
    db,
    `INSERT INTO customerDesigns (customerId, encryptedDesignId, format, encPublicDesignId,
       productTypeId, isComplete, structure, details)
     VALUES (?, ?, ?, ?, ?, ?, ?, ?)
     RETURNING customerDesignId, encryptedDesignId, updatedAt`,
    customerId,
    randomBytes(12).toString('base64url'),
    ...columnsOf(content),
  );
  return saved!;
}

/**
 * The statement filters by design id alone, so `design` must come from a lookup that has checked
 * the customer.
 */
export function updateDesign(
  db: DatabaseSync,
  design: DesignRow,
  content: DesignContent,
): SavedDesign {
  if (design.orderId !== null) {
    throw new ShopError('DESIGN_IS_USED_IN_ORDER', 'An ordered design stays as it was ordered');
  }
  // `updatedAt` grows with each save even within one second: saved at 1000 and again at once, it
  // becomes 1001, then 1002; a save at second 1010 takes the clock's 1010 again.
  const [saved] = rowsOf<SavedDesign>(
    db,
    `UPDATE customerDesigns SET format = ?, encPublicDesignId = coalesce(?, encPublicDesignId),
       productTypeId = ?, isComplete = ?, structure = ?, details = ?,
       updatedAt = max(unixepoch(), updatedAt + 1)
     WHERE customerDesignId = ?
     RETURNING customerDesignId, encryptedDesignId, updatedAt`,
    ...columnsOf(content),
    design.customerDesignId,
  );
  return saved!;
}

/** The same design once more, to be changed on its own. */
export function copyDesign(db: DatabaseSync, design: DesignRow): number {
  // The order id isn't taken along, so the copy of an ordered design can be changed. The JSON is
  // parsed because `addDesign` turns it into text itself; passing the text would encode it twice.
  const { customerDesignId } = addDesign(db, design.customerId, {
    format: design.format,
    encPublicDesignId: design.encPublicDesignId ?? undefined,
    productTypeId: design.productTypeId,
    isComplete: design.isComplete === 1,
    structure: JSON.parse(design.structure),
    details: JSON.parse(design.details),
  });
  // Without these links, photos that the structure knows only by the phone's name would not show
  // in the copy.
  db.prepare(
    `INSERT INTO designPhotos (customerDesignId, photoId)
     SELECT ?, photoId FROM designPhotos WHERE customerDesignId = ?`,
  ).run(customerDesignId, design.customerDesignId);
  return customerDesignId;
}
