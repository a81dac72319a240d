import type { SpreadDocument } from '../../../design/formats/spread/SpreadDocument';
import { postShopData } from '../../api/shopData';

/** A picture of a design that the shop has not stored. */
export const getPreviewForStructureRequest = (structure: SpreadDocument, productUid: string) =>
  postShopData<unknown>('previewForStructure', { structure, productUid });

/** Pictures of a stored design. Rendering takes long, so it is asked for once. */
export const fetchDesignPreview = (designId: number | string, previewTypes: string[]) =>
  postShopData<unknown>('getDesignPreviewV3', { designId, previewTypes }, 1);
