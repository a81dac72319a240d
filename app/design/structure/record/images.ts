import { NO_PICTURE_URL } from '../../formats/formatConstants';
import type { DesignImage, DesignStructure, SampleImage } from './DesignStructure';
import { isSamePhoto, withoutPhotos } from './photoIdentity';
import { mapChanged, withFields } from './records';
import type { SourcePhoto } from './SourcePhoto';

type DateLike = Date | string | number | null | undefined;

/** Photos whose time of selection is unknown count as selected now. */
const APP_START = Date.now();

export const unixSecondsToDate = (seconds?: number | null) =>
  seconds ? new Date(seconds * 1000) : null;
export const dateToUnixSeconds = (date: DateLike) =>
  date ? Math.floor(new Date(date).getTime() / 1000) : null;

export const spiFromPhoto = (photo: SourcePhoto) =>
  photo.spi ||
  photo.sourcePhotoId ||
  photo.image?.uri ||
  photo.sourcePictureId ||
  photo.pictureId ||
  undefined;

export const spiFromImage = (image: DesignImage & { image?: { uri?: string | null } }) =>
  image.spi || image.sourcePhotoId || image.image?.uri || image.pictureId || undefined;

export const photoToDesignImage = (photo: SourcePhoto, isLocked = true): DesignImage => ({
  ...photo.image,
  isLocked,
  storageType: photo.storageType,
  pid: photo.pid,
  previewUrl: photo.previewUrl,
  theDate: unixSecondsToDate(photo.timestamp),
  addedToSelectionAt: photo.addedToSelectionAt,
  location: photo.location,
  customLocation: photo.customLocation,
  caption: photo.caption,
  layoutType: photo.layoutType,
  crop: photo.crop,
  spi: spiFromPhoto(photo),
  spu: photo.image?.uri || '',
  psi: photo.customerPhotoPhotoSource,
  thumbnailUri: photo.thumbnail?.uri,
  previewUri: photo.preview?.uri || photo.image?.uri,
  imageId: photo.sourcePhotoId || photo.imageId,
  mediaId: photo.mediaId,
  addonId: photo.addonId,
  subType: photo.subType,
  type: photo.type,
  productId: photo.productId,
});

export const photosToDesignImages = (photos: SourcePhoto[]) =>
  photos.map((photo) => photoToDesignImage(photo));

/** In the order in which the customer chose them, then in the order in which they were taken. */
export function sortImagesBySelection(images: DesignImage[], descending = false) {
  if (images.length === 0) return images;
  const direction = descending ? -1 : 1;
  const takenAt = (image: DesignImage) => dateToUnixSeconds(image.theDate) ?? 0;
  return [...images].sort(
    (a, b) =>
      direction *
      ((a.addedToSelectionAt ?? APP_START) - (b.addedToSelectionAt ?? APP_START) ||
        takenAt(a) - takenAt(b) ||
        0),
  );
}

export const createSampleImage = (): SampleImage => ({
  isSample: true,
  uri: '',
  width: null,
  height: null,
  isLocked: true,
});

/** Fills the list up to `count`; a longer one stays as long as it is. */
export const padWithSampleImages = (images: DesignImage[], count: number): DesignImage[] => [
  ...images,
  ...Array.from({ length: Math.max(0, count - images.length) }, createSampleImage),
];

/** The candidates that are not among the images. */
export function excludeImagesByUri(
  images: (DesignImage | null | undefined)[],
  candidates: DesignImage[],
) {
  if (images.length === 0) return candidates;
  const known = images.filter((image) => !!image);
  return withoutPhotos(candidates, known).filter(({ uri }) => uri);
}

/** A real photo: neither a placeholder nor a clip-art. */
export const isRealImage = (image?: DesignImage | null): image is DesignImage =>
  !!image && !image.isSample && image.type !== 'addon';

/** A photo that another device has yet to send. Spreads name no picture there, pages have a sample. */
export const isAwaited = ({ isSample, spi, pid, uri }: DesignImage) =>
  uri === NO_PICTURE_URL || (!!isSample && !!spi && !pid);

export const awaitsPhotos = ({ pages = [] }: Partial<DesignStructure>) =>
  pages.some(({ images }) => images?.some(isAwaited));

export function updateDesignPhoto(
  design: DesignStructure,
  uri: string | null | undefined,
  fields: Partial<SourcePhoto>,
) {
  if (!design?.photos?.length || !uri) return design;
  const photos = mapChanged(design.photos, (photo) =>
    isSamePhoto({ uri }, photo) ? withFields(photo, fields) : photo,
  );
  return withFields(design, { photos });
}
