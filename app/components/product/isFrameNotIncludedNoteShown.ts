import {
  isFrameTypeId,
  isNotEditableTypeId,
  type ProductTypeIdLike,
} from '../../products/productTypePredicates';

/** A poster in a picture on a wall looks framed: whoever can't choose a frame must know. */
export const isFrameNotIncludedNoteShown = (id: ProductTypeIdLike, hasNoFrames: boolean) =>
  hasNoFrames && isNotEditableTypeId(id) && !isFrameTypeId(id);
