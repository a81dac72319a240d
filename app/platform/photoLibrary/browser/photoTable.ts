import type { LibraryAlbum, LibraryPhoto, PhotoQuery } from '../types';

/** The worker in `public/photo-worker.js` reads the pictures of this database too. */
const DATABASE = 'brightmoor-photos';
const PHOTOS = 'photos';
const PICTURES = 'pictures';
const PLACES = 'places';

export const ALL_PHOTOS = 'Camera';

/** A customer's id; nothing for guests, who have one shelf for all. */
export type Owner = number | undefined;

/** After the names of all guests' albums, so that a walk through those ends before them. */
const OWNED = '\uffff';

/**
 * Begins the names of a customer's albums. So whoever opens the app next sees none of them, and a logout
 * has nothing to do.
 */
const shelfOf = (owner: Owner) => (owner === undefined ? '' : `${OWNED}${owner}/`);

/**
 * What is still to be filed stands among the pictures, so that it goes in one with being done: which
 * customer gets what guests added, and whose account was deleted.
 */
const NOTES = 'note:';
const HEIR = `${NOTES}heir`;
const GONE = `${NOTES}gone`;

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
function rangeOf({ albumName, startDate, endDate }: PhotoQuery, owner: Owner) {
  const album = shelfOf(owner) + (albumName || ALL_PHOTOS);
  const newest = endDate ? -Math.floor(endDate / 1000) : Number.NEGATIVE_INFINITY;
  const oldest = startDate ? -Math.ceil(startDate / 1000) : Number.POSITIVE_INFINITY;
  // An empty list is above every address.
  return IDBKeyRange.bound([album, newest], [album, oldest, []]);
}

const withoutPlaces = ({ places: _, ...photo }: StoredPhoto): LibraryPhoto => photo;

export async function readPhotos(query: PhotoQuery, owner?: Owner): Promise<LibraryPhoto[]> {
  const { offset = 0, batchCount = -1, newestFirst = true } = query;
  const index = await placesIndex();
  const range = rangeOf(query, owner);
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
export async function readAlbums(owner?: Owner): Promise<LibraryAlbum[]> {
  const index = await placesIndex();
  const albums: LibraryAlbum[] = [];
  const shelf = shelfOf(owner);
  const walk = index.openCursor(IDBKeyRange.bound([shelf], [shelf + OWNED]));
  for (let cursor = await answerOf(walk); cursor; cursor = await answerOf(walk)) {
    const [album] = cursor.key as Place;
    const title = album.slice(shelf.length);
    const photo: StoredPhoto = cursor.value;
    albums.push({
      localIdentifier: title,
      title,
      assetCount: await answerOf(index.count(rangeOf({ albumName: title }, owner))),
      type: null,
      subType: null,
      previewAsset: { image: photo.thumbnail ?? photo, timestamp: photo.timestamp },
    });
    cursor.continue([album, Number.POSITIVE_INFINITY, []]);
  }
  return albums;
}

export interface NewPhoto extends LibraryPhoto {
  album?: string;
  owner?: Owner;
}

const placesIn = (albums: Iterable<string>, { timestamp, uri }: LibraryPhoto) =>
  [...new Set(albums)].map((album): Place => [album, -timestamp, uri]);

/** The photo and its pictures are stored together or not at all. */
export async function storePhoto(
  { album, owner, ...photo }: NewPhoto,
  pictures: Record<string, Blob>,
) {
  const transaction = (await connect()).transaction([PHOTOS, PICTURES], 'readwrite');
  const photos = transaction.objectStore(PHOTOS);
  const known = photos.get(photo.uri);
  known.onsuccess = () => {
    const albums = [ALL_PHOTOS, ...(album ? [album] : [])].map((title) => shelfOf(owner) + title);
    // Somebody else may have added the same picture.
    const before = (known.result as StoredPhoto | undefined)?.places ?? [];
    const places = placesIn([...albums, ...before.map(([title]) => title)], photo);
    photos.put({ ...photo, places } satisfies StoredPhoto);
  };
  for (const [key, picture] of Object.entries(pictures)) {
    transaction.objectStore(PICTURES).put(picture, key);
  }
  await endOf(transaction);
}

const addressesFrom = (start: string) => IDBKeyRange.bound(start, `${start}\uffff`);

async function file(addressStart: string) {
  const transaction = (await connect()).transaction([PHOTOS, PICTURES], 'readwrite');
  const photos = transaction.objectStore(PHOTOS);
  const pictures = transaction.objectStore(PICTURES);
  const shelf = async (owner: Owner) => {
    const all: StoredPhoto[] = await answerOf(photos.index(PLACES).getAll(rangeOf({}, owner)));
    return all.filter(({ uri }) => uri.startsWith(addressStart));
  };
  const gone: Owner = await answerOf(pictures.get(GONE));
  for (const photo of gone === undefined ? [] : await shelf(gone)) {
    // Somebody else may have added the same picture.
    const places = photo.places.filter(([album]) => !album.startsWith(shelfOf(gone)));
    if (places.length > 0) photos.put({ ...photo, places } satisfies StoredPhoto);
    else {
      photos.delete(photo.uri);
      pictures.delete(addressesFrom(photo.uri.slice(addressStart.length)));
    }
  }
  const heir: Owner = await answerOf(pictures.get(HEIR));
  for (const photo of heir === undefined ? [] : await shelf(undefined)) {
    const albums = photo.places.map(([album]) =>
      album.startsWith(OWNED) ? album : shelfOf(heir) + album,
    );
    photos.put({ ...photo, places: placesIn(albums, photo) } satisfies StoredPhoto);
  }
  pictures.delete(addressesFrom(NOTES));
  await endOf(transaction);
}

/** Ends what a closed page has begun. Before that, nobody may see what guests added. */
export async function finishFiling(addressStart: string) {
  const pictures = (await connect()).transaction(PICTURES).objectStore(PICTURES);
  if (await answerOf(pictures.count(addressesFrom(NOTES)))) await file(addressStart);
}

/** Notes it first, which is done at once: with thousands of photos the rest takes seconds. */
async function noteAndFile(note: string, addressStart: string, customerId: number) {
  await finishFiling(addressStart);
  const transaction = (await connect()).transaction(PICTURES, 'readwrite');
  transaction.objectStore(PICTURES).put(customerId, note);
  await endOf(transaction);
  await file(addressStart);
}

/** What guests added under addresses that begin so is the customer's from now on. */
export const giveGuestPhotos = (addressStart: string, customerId: number) =>
  noteAndFile(HEIR, addressStart, customerId);

/** Removes what nobody but this customer has, with its pictures. */
export const removePhotos = (addressStart: string, customerId: number) =>
  noteAndFile(GONE, addressStart, customerId);

/** Puts these in place of all others whose addresses begin so, for everybody. */
export async function replacePhotos(
  addressStart: string,
  photos: readonly LibraryPhoto[],
  owner?: Owner,
) {
  const transaction = (await connect()).transaction(PHOTOS, 'readwrite');
  const table = transaction.objectStore(PHOTOS);
  const [before]: StoredPhoto[] = await answerOf(table.getAll(addressesFrom(addressStart), 1));
  const albums = [
    ALL_PHOTOS,
    shelfOf(owner) + ALL_PHOTOS,
    ...(before?.places ?? []).map(([album]) => album),
  ];
  table.delete(addressesFrom(addressStart));
  for (const photo of photos) {
    table.put({ ...photo, places: placesIn(albums, photo) } satisfies StoredPhoto);
  }
  await endOf(transaction);
}

export async function hasPhotos(addressStart: string, owner?: Owner) {
  const table = (await connect()).transaction(PHOTOS).objectStore(PHOTOS);
  const [first]: StoredPhoto[] = await answerOf(table.getAll(addressesFrom(addressStart), 1));
  return Boolean(first?.places.some(([album]) => album === shelfOf(owner) + ALL_PHOTOS));
}

export async function readPicture(key: string): Promise<Blob | undefined> {
  return answerOf((await connect()).transaction(PICTURES).objectStore(PICTURES).get(key));
}
