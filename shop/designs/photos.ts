import type { DatabaseSync } from 'node:sqlite';
import { rowsOf } from '../server/rowsOf.ts';

export interface PhotoRow {
  photoId: number;
  name: string;
  width: number;
  height: number;
  /** Path on this server. */
  url: string;
  sourcePictureId: string | null;
  photoSourceId: number | null;
}

export interface NewPhoto extends Pick<PhotoRow, 'name' | 'width' | 'height' | 'url'> {
  /** How the phone names it; pages find their photo in the phone's gallery by it. */
  sourcePictureId?: string;
  photoSourceId?: number;
  /** Of an uploaded file's bytes, so that it is kept once. */
  digest?: string;
}

/** What apps show of a photo: the file as it came may have 80 MB. */
export const previewOf = ({ url }: Pick<PhotoRow, 'url'>): string => `${url}?w=1200`;

export function addPhoto(db: DatabaseSync, customerId: number, photo: NewPhoto): number {
  const { lastInsertRowid } = db
    .prepare(
      `INSERT INTO photos
         (customerId, name, width, height, url, sourcePictureId, photoSourceId, digest)
       VALUES (?, ?, ?, ?, ?, ?, ?, ?)`,
    )
    .run(
      customerId,
      photo.name,
      photo.width,
      photo.height,
      photo.url,
      photo.sourcePictureId ?? null,
      photo.photoSourceId ?? null,
      photo.digest ?? null,
    );
  return Number(lastInsertRowid);
}

/** Photos and designs of other customers are passed over. */
export function attachPhotos(
  db: DatabaseSync,
  customerId: number,
  customerDesignId: number,
  photoIds: number[],
): void {
  const attach = db.prepare(
    `INSERT OR IGNORE INTO designPhotos
     SELECT customerDesignId, photoId FROM photos JOIN customerDesigns USING (customerId)
     WHERE customerDesignId = ? AND photoId = ? AND customerId = ?`,
  );
  for (const photoId of photoIds) attach.run(customerDesignId, photoId, customerId);
}

export function detachPhotos(db: DatabaseSync, customerDesignId: number, photoIds: number[]): void {
  const detach = db.prepare('DELETE FROM designPhotos WHERE customerDesignId = ? AND photoId = ?');
  for (const photoId of photoIds) detach.run(customerDesignId, photoId);
}

/** Every photo of a design without a limit. */
export function photosOfDesign(
  db: DatabaseSync,
  customerDesignId: number,
  limit = -1,
  offset = 0,
): PhotoRow[] {
  return rowsOf<PhotoRow>(
    db,
    `SELECT photos.* FROM designPhotos JOIN photos USING (photoId)
     WHERE customerDesignId = ? ORDER BY photoId LIMIT ? OFFSET ?`,
    customerDesignId,
    limit,
    offset,
  );
}

export function listPhotos(
  db: DatabaseSync,
  customerDesignId: number,
  { limit, offset, origin }: { limit: number; offset: number; origin: string },
) {
  const rows = photosOfDesign(db, customerDesignId, limit, offset);
  const { total } = db
    .prepare('SELECT count(*) AS total FROM designPhotos WHERE customerDesignId = ?')
    .get(customerDesignId) as { total: number };
  const items = rows.map((photo) => ({
    id: photo.photoId,
    n: photo.name,
    ow: photo.width,
    oh: photo.height,
    url: new URL(photo.url, origin).href,
    previewUrl: new URL(previewOf(photo), origin).href,
    photoSourceId: photo.photoSourceId,
    sourcePictureId: photo.sourcePictureId,
  }));
  return { items, total, limit, offset };
}
