import {
  Album,
  Asset,
  AssetField,
  type AssetMetadata,
  MediaType,
  Query,
  requestPermissionsAsync,
} from 'expo-media-library';
import type { LibraryAlbum, LibraryPhoto, PhotoQuery } from './types';

/** The address of an asset, "ph://…" or "content://…", is also its id. Times are milliseconds. */
const toPhoto = ({ id, width, height, creationTime, modificationTime }: AssetMetadata) => ({
  uri: id,
  width: width ?? 0,
  height: height ?? 0,
  timestamp: Math.floor((creationTime ?? modificationTime ?? 0) / 1000),
});

export async function getImages({
  albumName,
  offset = 0,
  batchCount = -1,
  newestFirst = true,
  startDate,
  endDate,
}: PhotoQuery): Promise<LibraryPhoto[]> {
  let query = new Query()
    .eq(AssetField.MEDIA_TYPE, MediaType.IMAGE)
    .orderBy({ key: AssetField.CREATION_TIME, ascending: !newestFirst });
  if (albumName) query = query.album(new Album(albumName));
  if (startDate) query = query.gte(AssetField.CREATION_TIME, startDate);
  if (endDate) query = query.lte(AssetField.CREATION_TIME, endDate);
  if (offset > 0) query = query.offset(offset);
  if (batchCount >= 0) query = query.limit(batchCount);
  return (await query.exeForMetadata()).map(toPhoto);
}

interface FoundAlbum {
  album: Album;
  count: number;
}

const measure = async (album: Album): Promise<FoundAlbum> => ({
  album,
  count: await album.getAssetCount(),
});

async function toLibraryAlbum({ album, count }: FoundAlbum, isLibrary: boolean) {
  const [title, [newest]] = await Promise.all([
    album.getTitle(),
    getImages({ albumName: album.id, batchCount: 1 }),
  ]);
  // An album of videos has nothing to choose from.
  if (!newest) return [];
  return [
    {
      localIdentifier: album.id,
      title,
      assetCount: count,
      type: null,
      subType: isLibrary ? 'smartAlbumUserLibrary' : null,
      previewAsset: { image: newest, timestamp: newest.timestamp },
    },
  ];
}

/** The system's own albums exist on iOS alone. The largest of them is the whole library. */
export async function getAlbums({ batchCount }: PhotoQuery = {}): Promise<LibraryAlbum[]> {
  const smart = await Album.getSmartAlbums().catch(() => []);
  const smartAlbums = await Promise.all(smart.map(measure));
  const library = [...smartAlbums].sort((a, b) => b.count - a.count)[0];
  if (library && batchCount === 1) return toLibraryAlbum(library, true);
  const own = await Promise.all((await Album.getAll()).map(measure));
  const ids = new Set(smartAlbums.map(({ album }) => album.id));
  const all = [...smartAlbums, ...own.filter(({ album }) => !ids.has(album.id))];
  const albums = all.filter(({ count }) => count > 0);
  return (await Promise.all(albums.map((each) => toLibraryAlbum(each, each === library)))).flat();
}

export const getLocation = async (uri: string) =>
  (await new Asset(uri).getLocation().catch(() => null)) ?? undefined;

/** Photos alone: neither videos nor music. */
export const requestAccess = async () => (await requestPermissionsAsync(false, ['photo'])).granted;
