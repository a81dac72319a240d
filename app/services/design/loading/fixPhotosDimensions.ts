import { Platform } from 'react-native';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_LOCAL } from '../../../design/structure/record/storageTypes';
import { mapInBatches } from '../../../helpers/mapInBatches';
import {
  fetchFixedDimensions,
  getExifOrientedSize,
  hasFixedDimensions,
  storeFixedDimensions,
} from '../../upload/photoDimensions';

const FILES_AT_ONCE = 8;

/** Android measures a photo as its file lies, not as it is shown. */
const isMeasuredWrong = () => Platform.OS === 'android';

export async function fixPhotoDimensions(photo: SourcePhoto): Promise<SourcePhoto> {
  const uri = photo.image?.uri;
  if (!isMeasuredWrong() || photo.storageType !== STORAGE_TYPE_LOCAL || !uri) return photo;
  if (!hasFixedDimensions(uri)) storeFixedDimensions(uri, await getExifOrientedSize(uri));
  const size = fetchFixedDimensions(uri);
  return size ? { ...photo, image: { ...photo.image, ...size } } : photo;
}

/** A few files at a time: a book may have hundreds. */
export const fixPhotosDimensions = async (photos: SourcePhoto[]): Promise<SourcePhoto[]> =>
  isMeasuredWrong() ? mapInBatches(photos, FILES_AT_ONCE, fixPhotoDimensions) : photos;
