import type { LibraryAlbum, LibraryPhoto, PhotoQuery } from '../types';

/** The worker in `public/photo-worker.js` reads the pictures of this database too. */
const DATABASE = 'brightmoor-photos';
const PHOTOS = 'photos';
const PICTURES = 'pictures';
const PLACES = 'places';

/** The album that holds everything. */
export const ALL_PHOTOS = 'Camera';

/**
 * Begins the names of albums that a customer has left behind: after those of all others, so that a
 * walk through the albums ends before them.
 */
const AWAY = '\uffff';
const awayOf = (customerId: number) => `${AWAY}${customerId}/`;

/** The address makes it unique, so that a page can begin between two photos of one second. */
type Place = [album: string, newestFirst: number, uri: string];

interface StoredPhoto extends LibraryPhoto {
  /** One entry for each album that the photo is in: the index by it gives an album's order. */
  places: Place[];
}

let connection: Promise<IDBDatabase> | undefined;

function connect() {
  connection ??= new Promise<IDBDatabase>((resolve, reject) => {
    const opening = indexedDB.open(DATABASE, 1);
    opening.onupgradeneeded = () => {
      const photos = opening.result.createObjectStore(PHOTOS, { keyPath: 'uri' });
      photos.createIndex(PLACES, PLACES, { multiEntry: true });
      opening.result.createObjectStore(PICTURES);
    };
    opening.onerror = () => reject(opening.error);
    opening.onsuccess = () => {
      const database = opening.result;
      const forget = () => {
        connection = undefined;
      };
      // The browser closes it when the customer clears the site's data.
      database.onclose = forget;
      database.onversionchange = () => {
        database.close();
        forget();
      };
      resolve(database);
    };
  });
  connection.catch(() => {
    connection = undefined;
  });
  return connection;
}

const answerOf = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

const endOf = (transaction: IDBTransaction) =>
  new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error ?? new Error('The write was cut off'));
  });

const placesIndex = async () =>
  (await connect()).transaction(PHOTOS).objectStore(PHOTOS).index(PLACES);

/** Newest first, as in the index; the limits are milliseconds. */
function rangeOf({ albumName, startDate, endDate }: PhotoQuery) {
  const album = albumName || ALL_PHOTOS;
  const newest = endDate ? -Math.floor(endDate / 1000) : Number.NEGATIVE_INFINITY;
  const oldest = startDate ? -Math.ceil(startDate / 1000) : Number.POSITIVE_INFINITY;
  // An empty list is above every address.
  return IDBKeyRange.bound([album, newest], [album, oldest, []]);
}

const withoutPlaces = ({ places: _, ...photo }: StoredPhoto): LibraryPhoto => photo;

export async function readPhotos(query: PhotoQuery): Promise<LibraryPhoto[]> {
  const { offset = 0, batchCount = -1, newestFirst = true } = query;
  const index = await placesIndex();
  const range = rangeOf(query);
  let first = offset;
  let last = batchCount < 0 ? Number.POSITIVE_INFINITY : offset + batchCount;
  if (!newestFirst) {
    // The oldest photos are the last ones of the index.
    const total = await answerOf(index.count(range));
    [first, last] = [Math.max(0, total - last), total - offset];
  }
  if (last <= first) return [];

  let page = range;
  if (first > 0) {
    const walk = index.openKeyCursor(range);
    (await answerOf(walk))?.advance(first);
    const cursor = await answerOf(walk);
    if (!cursor) return [];
    page = IDBKeyRange.bound(cursor.key, range.upper);
  }
  const count = Number.isFinite(last) ? last - first : undefined;
  const photos: StoredPhoto[] = await answerOf(index.getAll(page, count));
  return (newestFirst ? photos : photos.reverse()).map(withoutPlaces);
}

/** Jumps from one album's newest photo to the next album's. */
export async function readAlbums(): Promise<LibraryAlbum[]> {
  const index = await placesIndex();
  const albums: LibraryAlbum[] = [];
  const walk = index.openCursor();
  for (let cursor = await answerOf(walk); cursor; cursor = await answerOf(walk)) {
    const [title] = cursor.key as Place;
    if (title.startsWith(AWAY)) break;
    const photo: StoredPhoto = cursor.value;
    albums.push({
      localIdentifier: title,
      title,
      assetCount: await answerOf(index.count(rangeOf({ albumName: title }))),
      type: null,
      subType: null,
      previewAsset: { image: photo.thumbnail ?? photo, timestamp: photo.timestamp },
    });
    cursor.continue([title, Number.POSITIVE_INFINITY, []]);
  }
  return albums;
}

export interface NewPhoto extends LibraryPhoto {
  album?: string;
}

/** The photo and its pictures are stored together or not at all. */
export async function storePhoto({ album, ...photo }: NewPhoto, pictures: Record<string, Blob>) {
  const transaction = (await connect()).transaction([PHOTOS, PICTURES], 'readwrite');
  const photos = transaction.objectStore(PHOTOS);
  const known = photos.get(photo.uri);
  known.onsuccess = () => {
    const albums = new Set([ALL_PHOTOS, ...(album ? [album] : [])]);
    for (const [title] of (known.result as StoredPhoto | undefined)?.places ?? []) {
      albums.add(title);
    }
    const places = [...albums].map((title): Place => [title, -photo.timestamp, photo.uri]);
    photos.put({ ...photo, places } satisfies StoredPhoto);
  };
  for (const [key, picture] of Object.entries(pictures)) {
    transaction.objectStore(PICTURES).put(picture, key);
  }
  await endOf(transaction);
}

/** Changes the albums of all photos whose addresses begin so. */
async function renameAlbums(addressStart: string, rename: (title: string) => string) {
  const transaction = (await connect()).transaction(PHOTOS, 'readwrite');
  const walk = transaction.objectStore(PHOTOS).openCursor(addressesFrom(addressStart));
  walk.onsuccess = () => {
    const cursor = walk.result;
    if (!cursor) return;
    const photo: StoredPhoto = cursor.value;
    const titles = new Set(photo.places.map(([title]) => rename(title)));
    const places = [...titles].map((title): Place => [title, -photo.timestamp, photo.uri]);
    cursor.update({ ...photo, places } satisfies StoredPhoto);
    cursor.continue();
  };
  await endOf(transaction);
}

/** Takes a customer's photos out of sight. Their designs can still read them. */
export const hidePhotos = (addressStart: string, customerId: number) =>
  renameAlbums(addressStart, (title) =>
    title.startsWith(AWAY) ? title : awayOf(customerId) + title,
  );

/** Undoes `hidePhotos`. */
export const bringPhotosBack = (addressStart: string, customerId: number) =>
  renameAlbums(addressStart, (title) =>
    title.startsWith(awayOf(customerId)) ? title.slice(awayOf(customerId).length) : title,
  );

const addressesFrom = (start: string) => IDBKeyRange.bound(start, `${start}\uffff`);

/** Removes what the customer sees now, with its pictures. */
export async function removePhotos(addressStart: string) {
  const transaction = (await connect()).transaction([PHOTOS, PICTURES], 'readwrite');
  const walk = transaction.objectStore(PHOTOS).openCursor(addressesFrom(addressStart));
  walk.onsuccess = () => {
    const cursor = walk.result;
    if (!cursor) return;
    const photo: StoredPhoto = cursor.value;
    // Somebody else may have added the same picture.
    const places = photo.places.filter(([title]) => title.startsWith(AWAY));
    if (places.length > 0) cursor.update({ ...photo, places } satisfies StoredPhoto);
    else {
      cursor.delete();
      const name = photo.uri.slice(addressStart.length);
      transaction.objectStore(PICTURES).delete(addressesFrom(name));
    }
    cursor.continue();
  };
  await endOf(transaction);
}

/** Puts these in place of all others whose addresses begin so. */
export async function replacePhotos(addressStart: string, photos: readonly LibraryPhoto[]) {
  const transaction = (await connect()).transaction(PHOTOS, 'readwrite');
  const table = transaction.objectStore(PHOTOS);
  table.delete(addressesFrom(addressStart));
  for (const photo of photos) {
    table.put({
      ...photo,
      places: [[ALL_PHOTOS, -photo.timestamp, photo.uri]],
    } satisfies StoredPhoto);
  }
  await endOf(transaction);
}

export async function hasPhotos(addressStart: string) {
  const table = (await connect()).transaction(PHOTOS).objectStore(PHOTOS);
  return (await answerOf(table.count(addressesFrom(addressStart)))) > 0;
}

export async function readPicture(key: string): Promise<Blob | undefined> {
  return answerOf((await connect()).transaction(PICTURES).objectStore(PICTURES).get(key));
}
