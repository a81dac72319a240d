import { Image } from 'react-native';
import { mergeInputPhotosIntoPages } from '../../../design/layouts/mergeInputPhotosIntoPages';
import type { PageRecord } from '../../../design/structure/record/DesignStructure';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { isApparelOrLaterTypeId, isMugTypeId } from '../../../products/productTypePredicates';
import { type ClipArt, customerClipArtsRequest } from './clipArtRequests';
import { useSecure } from './useSecure';

/** Pixels of the picture at that address; rejects when it cannot be read. */
export const getImageSize = (uri: string) =>
  new Promise<{ width: number; height: number }>((resolve, reject) => {
    Image.getSize(uri, (width, height) => resolve({ width, height }), reject);
  });

/** The clip-art as a photo that a page can hold. */
export async function clipArtToAddonPhoto(clipArt: ClipArt): Promise<SourcePhoto> {
  const uri = useSecure(clipArt.imageUrl);
  return {
    addonId: clipArt.clipArtId,
    type: 'addon',
    subType: 'ADDON_VECTOR',
    isSample: false,
    isUploaded: true,
    sourceUri: uri,
    image: { uri, ...(await getImageSize(uri)) },
    pid: clipArt.clipArtId,
    productId: clipArt.productId,
  };
}

/** Gives the clip-arts of a stored design their pictures. Those that cannot be read are left out. */
export async function loadCustomerClipArts(
  productTypeId: number,
  designId: number | string,
  pages: PageRecord[],
): Promise<PageRecord[]> {
  if (!isApparelOrLaterTypeId(productTypeId) && !isMugTypeId(productTypeId)) return pages;
  const answer = await customerClipArtsRequest({ designId });
  const photos = await Promise.allSettled((answer?.clipArts ?? []).map(clipArtToAddonPhoto));
  return mergeInputPhotosIntoPages(
    pages,
    photos.flatMap((photo) => (photo.status === 'fulfilled' ? [photo.value] : [])),
  );
}
