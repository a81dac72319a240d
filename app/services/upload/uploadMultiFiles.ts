import { Platform } from 'react-native';
import { RENDERER_SERVICE_URLS } from '../../design/formats/rendererServices';
import type { UploadItem as PageUploadItem } from '../../design/structure/record/getUploadItemsFromPages';
import { spiFromPhoto } from '../../design/structure/record/images';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_GOOGLE_PHOTOS } from '../../design/structure/record/storageTypes';
import { makeUploadKey } from '../../design/structure/record/uploadSize';
import { isRemoteUrl } from '../../helpers/isRemoteUrl';
import { mapInBatches } from '../../helpers/mapInBatches';
import { type UploadItem, uploader } from '../../platform/uploader';
import { currentCustomerId, currentUser } from '../login/currentUser';
import { getGooglePhotosToken } from '../photoSources/google/getGooglePhotosToken';
import { reLoginGooglePhotos } from '../photoSources/google/reLoginGooglePhotos';
import { configureCookieOnce } from './configureCookie';
import {
  fetchFixedDimensions,
  getExifOrientedSize,
  hasFixedDimensions,
  storeFixedDimensions,
} from './photoDimensions';

/** A photo of a design's gallery, in the size that it has. */
export interface UploadRequest extends SourcePhoto {
  uri?: string | null;
  width?: number | null;
  height?: number | null;
  albumId?: string | number | null;
  priority: number;
}

type Request = (UploadRequest | PageUploadItem) & { isSample?: boolean };

const FILES_AT_ONCE = 8;

/** Android measures a photo as its file lies, not as it is shown. */
async function withFixedSize(item: UploadItem): Promise<UploadItem> {
  const { uri } = item;
  if (isRemoteUrl(uri)) return item;
  if (!hasFixedDimensions(uri)) storeFixedDimensions(uri, await getExifOrientedSize(uri));
  return { ...item, ...fetchFixedDimensions(uri) };
}

const withFixedSizes = async (items: UploadItem[]) =>
  Platform.OS === 'android' ? mapInBatches(items, FILES_AT_ONCE, withFixedSize) : items;

/** The shop fetches photos of the cloud library by itself, in the customer's name. */
async function withCredentials(items: UploadItem[], mayAskCustomer: boolean) {
  if (!items.some(({ storageType }) => storageType === STORAGE_TYPE_GOOGLE_PHOTOS)) return items;
  try {
    await reLoginGooglePhotos(true, mayAskCustomer);
    const accessToken = await getGooglePhotosToken();
    return items.map((item) => ({ ...item, credentials: { accessToken } }));
  } catch {
    return items;
  }
}

const toItem = (request: Request, key: string, sizeIsPreliminary: boolean) =>
  ({ ...request, key, sizeIsPreliminary, spi: request.spi ?? spiFromPhoto(request) }) as UploadItem;

/**
 * Hands photos to the uploader: a list, or a record by upload key. What the shop draws itself needs
 * no upload.
 */
export async function uploadMultiFiles(
  requests: readonly Request[] | Readonly<Record<string, Request>>,
  sizeIsPreliminary = false,
  retryInteractiveSignIn = false,
) {
  const { customerId } = currentUser();
  await configureCookieOnce().catch(() => {});
  const keyed = Array.isArray(requests)
    ? (requests as Request[]).map((request) => {
        const { uri, width, height, albumId } = (request ?? {}) as UploadRequest;
        return [makeUploadKey(uri ?? '', width, height, albumId), request] as const;
      })
    : Object.entries(requests as Record<string, Request>);
  const items = keyed.flatMap(([key, request]) => {
    const isWanted =
      request?.uri && !request.isSample && !request.uri.includes(RENDERER_SERVICE_URLS.image);
    return isWanted ? [toItem(request, key, sizeIsPreliminary)] : [];
  });
  if (items.length === 0) return;
  const measured = await withFixedSizes(items);
  const ready = await withCredentials(measured, retryInteractiveSignIn);
  const owner = currentCustomerId();
  // Logged out meanwhile. A guest's photos, though, are those of whoever the guest has become.
  if (customerId && customerId !== owner) return;
  await uploader.uploadMultiFiles(ready.map((item) => ({ ...item, customerId: owner })));
}
