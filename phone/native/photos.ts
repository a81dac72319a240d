/*
 * Plays the phone's photo library. `takePhotos` turns the shop's sample files into Picture
 * records, and `mediaLibraryModule` answers from the phone's current list of them, with errors
 * that depend on `phone.os` and `phone.photoAccess`. A Query collects its conditions first and
 * applies them when it is executed. The Assets it hands out hold just an id, which is looked up
 * again when their uri is wanted, so a photo removed in the meantime gives an error there.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Phone } from '../phone.ts';

/**
 * Relative to the folder in which the process was started, which therefore has to be the one that
 * holds `shop`.
 */
const FOLDER = 'shop/pictures/photos';

export interface Picture {
  id: string;
  filename: string;
  /**
   * Where the bytes lie on this computer, whereas `filename` is the name the phone shows. On iOS
   * `a.jpg` is shown as `a.HEIC`, with the bytes of the JPEG behind it.
   */
  file: string;
  width: number;
  height: number;
  mediaType: 'image' | 'video';
  /** Milliseconds; a photo that came by a messenger often has none. */
  creationTime: number | null;
  modificationTime: number;
  /** Null: it lies beside all folders, and its album has no name. */
  album: string | null;
  /** So many downloads from iCloud fail before one succeeds. */
  failingDownloads?: number;
}

/** The shop's sample photos, as if they had been taken with this phone, an hour apart. */
export const takePhotos = (os: Phone['os'], count: number): Picture[] =>
  readdirSync(FOLDER)
    .filter((name) => name.endsWith('.jpg'))
    .slice(0, count)
    .map((filename, index) => ({
      id:
        os === 'ios'
          ? `ph://9F983DBA-EC35-42B8-8773-B597CF78${1000 + index}/L0/001`
          : `content://media/external/images/media/${1000 + index}`,
      // An iPhone's own format, which the shop does not read.
      filename: os === 'ios' ? filename.replace('.jpg', '.HEIC') : filename,
      file: join(FOLDER, filename),
      width: 1600,
      height: 1200,
      mediaType: 'image',
      creationTime: new Date(2026, 6, 1 + Math.floor(index / 4), 8 + index).getTime(),
      modificationTime: new Date(2026, 6, 1 + Math.floor(index / 4), 8 + index).getTime(),
      album: index % 3 === 2 ? 'Holiday' : 'Camera',
    }));

/**
 * `installFiles` stores the bytes under this same address, so both sides have to build it here. It
 * rests on the file name alone, so two photos with one name would share a file.
 */
export const fileUri = (picture: Picture) => `file:///photos/${picture.filename}`;

/** Under expo-media-library. */
export function mediaLibraryModule(phone: Phone) {
  const find = (id: string) => {
    const found = phone.photos.find((photo) => photo.id === id);
    // The code for a missing photo differs between the platforms, as does the app's view of it.
    const code = phone.os === 'ios' ? 'ERR_ASSET_NOT_FOUND' : 'ERR_ASSET_PROPERTY_NOT_FOUND';
    if (!found) throw Object.assign(new Error(`No asset ${id}`), { code });
    return found;
  };
  class Asset {
    readonly id: string;
    constructor(id: string) {
      this.id = id;
    }
    async getUri() {
      const photo = find(this.id);
      // Counts down on the photo itself, so the tries add up over all Assets with this id. With 2,
      // the first two calls throw and the third gives the uri; 0 or no number never fails.
      if (photo.failingDownloads) {
        photo.failingDownloads--;
        throw Object.assign(new Error('Missing fullSizeImageURL'), {
          code: 'ERR_FAILED_TO_EXTRACT_URI',
        });
      }
      return fileUri(photo);
    }
    async getLocation() {
      return null;
    }
  }
  // An album's id is its name, apart from two: `all` takes in each photo, and `nameless` stands
  // for those whose album is null.
  const isIn = (id: string, { album }: Picture) => id === 'all' || id === (album ?? 'nameless');
  // On iOS, albums need access to the whole library, so a choice of some photos throws here just
  // as no access does. Android passes.
  const needFullAccess = () => {
    if (phone.os === 'ios' && phone.photoAccess !== 'all') {
      throw new Error('Missing or incorrect media library permissions');
    }
  };
  class Album {
    readonly id: string;
    constructor(id: string) {
      this.id = id;
    }
    #photos() {
      return phone.photos.filter((photo) => isIn(this.id, photo));
    }
    async getTitle() {
      if (this.id === 'nameless') throw new Error('Album title not found');
      return this.id === 'all' ? 'Recents' : this.id;
    }
    async getAssetCount() {
      return this.#photos().length;
    }
    static async getAll() {
      needFullAccess();
      // The albums are derived from the photos: each name once, in the order of its first photo.
      // An album without photos can't appear.
      const ids = new Set(phone.photos.map(({ album }) => album ?? 'nameless'));
      return [...ids].map((id) => new Album(id));
    }
    static async getSmartAlbums() {
      if (phone.os !== 'ios') throw new Error('Only on iOS');
      needFullAccess();
      return [new Album('all')];
    }
  }
  type Key = keyof Picture;
  class Query {
    /**
     * A photo has to pass each test; without tests all photos match.
     */
    #tests: ((photo: Picture) => boolean)[] = [];
    #order?: { key: Key; ascending?: boolean };
    #from = 0;
    #most = Number.POSITIVE_INFINITY;
    #add(test: (photo: Picture) => boolean) {
      this.#tests.push(test);
      return this;
    }
    /**
     * Compares strictly, so `eq('album', null)` finds the photos without an album.
     */
    eq = (field: Key, value: unknown) => this.#add((photo) => photo[field] === value);
    // What is missing is neither before nor after anything.
    gte = (field: Key, value: number) => this.#add((photo) => Number(photo[field] ?? NaN) >= value);
    lte = (field: Key, value: number) => this.#add((photo) => Number(photo[field] ?? NaN) <= value);
    album = ({ id }: Album) => this.#add((photo) => isIn(id, photo));
    offset = (from: number) => {
      this.#from = from;
    };
    limit = (most: number) => {
      this.#most = most;
    };
    orderBy = (order: { key: Key; ascending?: boolean }) => {
      this.#order = order;
    };
    async exe() {
      return (await this.exeForMetadata()).map(({ id }) => new Asset(id));
    }
    async exeForMetadata() {
      await phone.alive();
      const { key = 'creationTime', ascending = true } = this.#order ?? {};
      // `filter` makes a new array, so the sorting leaves `phone.photos` in its order. A missing
      // time counts as 0 and comes first when ascending. The cut comes after the sorting: offset 2
      // and limit 3 give the third to the fifth photo, and without a limit the slice runs to the
      // end.
      return phone.photos
        .filter((photo) => this.#tests.every((test) => test(photo)))
        .sort((a, b) => (Number(a[key]) - Number(b[key])) * (ascending ? 1 : -1))
        .slice(this.#from, this.#from + this.#most)
        .map((photo) => ({ ...photo, isFavorite: false }));
    }
  }
  const permission = () => {
    // Anything but `none` counts as granted, so access to some photos is granted and can still be
    // asked for again.
    const granted = phone.photoAccess !== 'none';
    return {
      granted,
      accessPrivileges: phone.photoAccess,
      status: granted ? 'granted' : 'denied',
      canAskAgain: phone.photoAccess !== 'all',
      expires: 'never',
    };
  };
  return {
    Asset,
    Album,
    Query,
    getPermissionsAsync: async () => permission(),
    async requestPermissionsAsync() {
      // The request is logged but leaves `photoAccess` as it is; another answer has to be set on
      // the phone itself.
      if (phone.photoAccess !== 'all') phone.log.push('photos.request');
      return permission();
    },
  };
}
