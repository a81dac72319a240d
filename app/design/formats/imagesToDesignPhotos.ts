/*
 * Turns the pictures of a design into the records of its photo list. The filter runs before the
 * mapping, so samples and pictures without an address get no record, and the rest keep their
 * order.
 */
import type { DesignImage } from '../structure/record/DesignStructure';
import { dateToUnixSeconds } from '../structure/record/images';
import type { SourcePhoto } from '../structure/record/SourcePhoto';

/**
 * An empty or zero `pid` gives way to `pictureId`. Picture and thumbnail get the same address and
 * size, but as two separate objects.
 */
function imageToDesignPhoto(image: DesignImage): SourcePhoto {
  const { uri, width, height } = image;
  return {
    pid: image.pid || image.pictureId,
    type: image.type,
    name: image.name,
    storageType: image.storageType,
    isSample: !!image.isSample,
    timestamp: dateToUnixSeconds(image.theDate),
    customLocation: image.customLocation,
    caption: image.caption,
    layoutType: image.layoutType,
    crop: image.crop,
    image: { uri, width, height },
    thumbnail: { uri, width, height },
    previewUrl: image.previewUrl,
    sourcePhotoId: image.spi,
    sourceUri: image.spu,
    customerPhotoPhotoSource: image.psi,
    isUploaded: image.isUploaded,
    isLocked: image.isLocked,
  };
}

/** The photo list of a design that was read from the shop. Samples are no photos. */
export const imagesToDesignPhotos = (images: readonly DesignImage[]) =>
  images.filter(({ isSample, uri }) => !isSample && uri).map(imageToDesignPhoto);
