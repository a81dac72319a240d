import {
  Album,
  Asset,
  AssetField,
  type AssetMetadata,
  getPermissionsAsync,
  MediaType,
  Query,
  requestPermissionsAsync,
} from 'expo-media-library';
import { Platform } from 'react-native';
import type { LibraryAlbum, LibraryPhoto, PhotoQuery } from './types';

/** The address of an asset, "ph://…" or "content://…", is also its id. Times are milliseconds. */
const toPhoto = ({ id, width, height, creationTime, modificationTime }: AssetMetadata) => ({
  uri: id,
  width: width ?? 0,
  height: height ?? 0,
  timestamp: Math.floor((creationTime ?? modificationTime ?? 0) / 1000),
});

const askFor = (type: MediaType, albumName?: string) => {
  const query = new Query().eq(AssetField.MEDIA_TYPE, type);
  return albumName ? query.album(new Album(albumName)) : query;
};

async function askPage(asked: PhotoQuery): Promise<LibraryPhoto[]> {
  const { albumName, offset = 0, batchCount = -1, newestFirst = true, startDate, endDate } = asked;
  let query = askFor(MediaType.IMAGE, albumName).orderBy({
    key: AssetField.CREATION_TIME,
    ascending: !newestFirst,
  });
  if (startDate) query = query.gte(AssetField.CREATION_TIME, startDate);
  if (endDate) query = query.lte(AssetField.CREATION_TIME, endDate);
  if (offset > 0) query = query.offset(offset);
  if (batchCount >= 0) query = query.limit(batchCount);
  return (await query.exeForMetadata()).map(toPhoto);
}

let latest: { albumName?: string; photos: LibraryPhoto[] } | undefined;

/**
 * Photos that came by a messenger have no date of taking. Android puts them last, in no order, and finds
 * them between no two dates: so the whole album is read with its first page, and put in order here.
 */
async function readPage(asked: PhotoQuery): Promise<LibraryPhoto[]> {
  const { albumName, offset = 0, batchCount = -1, newestFirst = true } = asked;
  const { startDate = 0, endDate = Number.POSITIVE_INFINITY } = asked;
  let album = latest;
  if (!album || album.albumName !== albumName || offset === 0) {
    const found = await askFor(MediaType.IMAGE, albumName).exeForMetadata();
    const photos = found.map(toPhoto).sort((a, b) => b.timestamp - a.timestamp);
    album = { albumName, photos };
    latest = album;
  }
  const photos = album.photos.filter(
    ({ timestamp }) => timestamp * 1000 >= startDate && timestamp * 1000 <= endDate,
  );
  if (!newestFirst) photos.reverse();
  return photos.slice(offset, batchCount < 0 ? undefined : offset + batchCount);
}

export const getImages = Platform.OS === 'android' ? readPage : askPage;

interface FoundAlbum {
  album: Album;
  /** With its videos. */
  count: number;
}

const measure = async (album: Album): Promise<FoundAlbum> => ({
  album,
  count: await album.getAssetCount().catch(() => 0),
});

const LIBRARY = 'smartAlbumUserLibrary';

const describe = (
  localIdentifier: string,
  title: string,
  newest: LibraryPhoto,
  assetCount: number,
  isLibrary: boolean,
): LibraryAlbum => ({
  localIdentifier,
  title,
  assetCount,
  type: null,
  subType: isLibrary ? LIBRARY : null,
  previewAsset: { image: newest, timestamp: newest.timestamp },
});

async function toLibraryAlbum({ album, count }: FoundAlbum, isLibrary: boolean) {
  const { id } = album;
  const [title, [newest], videos] = await Promise.all([
    album.getTitle().catch(() => ''),
    askPage({ albumName: id, batchCount: 1 }),
    askFor(MediaType.VIDEO, id).exe(),
  ]);
  // An album of videos has nothing to choose from.
  return newest ? [describe(id, title, newest, count - videos.length, isLibrary)] : [];
}

/** An iPhone tells of no album where the customer allows only some photos. */
async function getOnlyAlbum() {
  const photos = await getImages({});
  return photos[0] ? [describe('', '', photos[0], photos.length, true)] : [];
}

/** The system's own albums exist on iOS alone. The largest of them is the whole library. */
export async function getAlbums({ batchCount }: PhotoQuery = {}): Promise<LibraryAlbum[]> {
  const smart = await Album.getSmartAlbums().catch(() => []);
  const smartAlbums = await Promise.all(smart.map(measure));
  const library = [...smartAlbums].sort((a, b) => b.count - a.count)[0];
  if (library && batchCount === 1) return toLibraryAlbum(library, true);
  const own = await Promise.all((await Album.getAll().catch(() => [])).map(measure));
  const ids = new Set(smartAlbums.map(({ album }) => album.id));
  const all = [...smartAlbums, ...own.filter(({ album }) => !ids.has(album.id))];
  const read = await Promise.all(
    all
      .filter(({ count }) => count > 0)
      // One that can't be read hides no other.
      .map((each) => toLibraryAlbum(each, each === library).catch(() => [])),
  );
  const albums = read.flat();
  return albums.length > 0 ? albums : getOnlyAlbum();
}

export const getLocation = async (uri: string) =>
  (await new Asset(uri).getLocation().catch(() => null)) ?? undefined;

/** Photos alone: neither videos nor music. */
export const requestAccess = async () => (await requestPermissionsAsync(false, ['photo'])).granted;
export const hasAccess = async () => (await getPermissionsAsync(false, ['photo'])).granted;
