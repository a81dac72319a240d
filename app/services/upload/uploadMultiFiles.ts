import { spiFromPhoto } from '../../design/structure/record/images';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { makeUploadKey } from '../../design/structure/record/uploadSize';
import { uploader } from '../../platform/uploader';
import { RENDERER_SERVICE_URLS } from '../../products/rendererServices';
import { getToken } from '../login/tokens';
import { configureCookie } from './configureCookie';

export interface UploadRequest extends SourcePhoto {
  uri?: string | null;
  width?: number | null;
  height?: number | null;
  priority: number;
}

let isCookieSet = false;

async function setCookieOnce() {
  if (isCookieSet) return;
  configureCookie((await getToken('refreshToken')) ?? '');
  isCookieSet = true;
}

/** Hands photos to the uploader. What the shop draws itself needs no upload. */
export async function uploadMultiFiles(photos: UploadRequest[], sizeIsPreliminary = false) {
  await setCookieOnce().catch(() => {});
  const items = photos.flatMap((photo) => {
    const { uri, width, height } = photo;
    if (!uri || photo.isSample || uri.includes(RENDERER_SERVICE_URLS.image)) return [];
    const key = makeUploadKey(uri, width, height);
    return [{ ...photo, uri, key, sizeIsPreliminary, spi: photo.spi ?? spiFromPhoto(photo) }];
  });
  if (items.length > 0) await uploader.uploadMultiFiles(items);
}
