import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { awaitsPhotos, isAwaited } from '../../design/structure/record/images';
import { attachPhoto } from './attachPhoto';
import { getAllDesignPhotos } from './designPhotosGet';

type Design = Partial<DesignStructure>;

const galleriesOf = ({ extraParams }: Design) => (extraParams?.awaitedFrom ?? []) as number[];

/**
 * The parameters of a new design that is made from this one. Photos that are still on their way arrive in
 * this one's gallery alone.
 */
export const rememberGallery = (design: Design): Design['extraParams'] =>
  design.customerDesignId && awaitsPhotos(design)
    ? {
        ...design.extraParams,
        awaitedFrom: [...new Set([...galleriesOf(design), design.customerDesignId])],
      }
    : design.extraParams;

/**
 * Puts photos that have arrived in those galleries since into the design's own, and the shop then puts them
 * in their places. Resolves with whether there were any.
 */
export async function takeAwaitedPhotos(design: Design) {
  const { customerDesignId, pages = [] } = design;
  const images = pages.flatMap((page) => page.images.filter(isAwaited));
  if (!customerDesignId || images.length === 0) return false;
  const names = new Set(images.map(({ spi }) => String(spi)));
  const galleries = await Promise.all(
    // One may have been deleted.
    galleriesOf(design).map((id) => getAllDesignPhotos(id).catch(() => [])),
  );
  const arrived = galleries
    .flat()
    .filter(({ sourcePictureId: name }) => name && names.has(String(name)));
  if (arrived.length === 0) return false;
  const ids = arrived.map(({ id }) => id);
  await attachPhoto(ids, customerDesignId);
  return true;
}
