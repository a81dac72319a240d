import { SHOP_SCHEME } from '../../../localisation/shopHosts';
import type { DesignImage } from '../../structure/record/DesignStructure';
import {
  STORAGE_TYPE_BRIGHTMOOR_GALLERY,
  STORAGE_TYPE_PLACEHOLDER,
} from '../../structure/record/storageTypes';
import { NO_PICTURE_URL } from '../formatConstants';
import { generateImageId } from '../generateImageId';
import type { MediaElement } from './SpreadDocument';

/** A page that came over https must not ask for plain pictures. */
const secureUrl = (url: string) => url.replace(/^http:\/\//, `${SHOP_SCHEME}://`);

/** The picture of an element; nothing for texts and for frames that wait for a photo. */
export function imageFromMedia(
  element: MediaElement,
  storageType = STORAGE_TYPE_BRIGHTMOOR_GALLERY,
): DesignImage | undefined {
  const { type, url, sample, uuid, name, imageId } = element;
  if (type === 'text' || !url || (sample && url === NO_PICTURE_URL)) return undefined;
  const uri = secureUrl(url);
  return {
    pid: uuid,
    storageType: sample ? STORAGE_TYPE_PLACEHOLDER : storageType,
    type,
    subType: element.subType,
    isSample: sample,
    isLocked: element.locked,
    flipX: element.flipX,
    flipY: element.flipY,
    uri,
    previewUrl: uri,
    width: Number(element.width) || null,
    height: Number(element.height) || null,
    location: null,
    name: name || uuid || generateImageId(),
    spi: imageId,
    imageId,
    isUploaded: true,
    addonId: element.addonId,
  };
}
