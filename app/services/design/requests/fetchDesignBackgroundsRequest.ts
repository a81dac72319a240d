import { getShopData } from '../../api/shopData';

/** Scenes and backgrounds for a product; `bundledUid` names the one sold with it. */
export const fetchDesignBackgroundsRequest = (productUid: string, bundledUid?: string) =>
  getShopData<unknown>('editorScenes', { productUid, bundledUid: bundledUid || undefined });
