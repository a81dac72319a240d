import type { EditorScene } from '../../../design/structure/record/EditorScene';
import { getShopData } from '../../api/shopData';

/** Pictures of a product, by the names of its pages; `bundledUid` names the frame around it. */
export const fetchDesignBackgroundsRequest = (productUid: string, bundledUid?: string) =>
  getShopData<{ scenes?: (EditorScene & { name?: string })[] }>('editorScenes', {
    productUid,
    bundledUid: bundledUid || undefined,
  });
