import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_LOCAL } from '../../../design/structure/record/storageTypes';
import { photoLibrary } from '../../../platform/photoLibrary';

interface Metadata {
  width?: number;
  height?: number;
  location?: unknown;
  creationDateUTCSeconds?: number;
}

/** What a filtered photo was read from; some can tell more of it. */
type PhotoHandle = { getMetadata?: () => Promise<Metadata | undefined> } | undefined;

async function withSizeAndTime(photo: SourcePhoto): Promise<SourcePhoto> {
  const { image, timestamp } = photo;
  if (timestamp && image?.width && image.height) return photo;
  const metadata = await (photo.ref as PhotoHandle)?.getMetadata?.();
  if (!metadata) return photo;
  return {
    ...photo,
    image: {
      ...image,
      width: image?.width || metadata.width,
      height: image?.height || metadata.height,
    },
    location: metadata.location,
    timestamp: metadata.creationDateUTCSeconds,
  };
}

/** Reading the place of every photo of a library would take minutes, so the chosen ones are asked. */
async function withLocation(photo: SourcePhoto): Promise<SourcePhoto> {
  const uri = photo.image?.uri;
  if (photo.location || photo.storageType !== STORAGE_TYPE_LOCAL || !uri) return photo;
  const location = await photoLibrary.getLocation(uri);
  return location ? { ...photo, location } : photo;
}

/** Never fails: a photo that can't tell more stays as it is. */
export const completePhotoMetadata = (photo: SourcePhoto): Promise<SourcePhoto> =>
  withSizeAndTime(photo)
    .then(withLocation)
    .catch(() => photo);
