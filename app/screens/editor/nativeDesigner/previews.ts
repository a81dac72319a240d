import { Platform } from 'react-native';
import { getSchema } from '../../../design/layouts/getSchema';
import type { LayoutSchema } from '../../../design/layouts/LayoutSchema';
import {
  isMugTypeId,
  isPhoneCaseTypeId,
  isWallArtTypeId,
} from '../../../products/productTypePredicates';
import { DesignPreviewType } from '../../../services/design/previews/DesignPreviewType';
import { fetchShownScenes } from '../../../services/design/previews/loadDesignPreviews';
import { fetchDesignPreview } from '../../../services/design/requests/previewRequests';
import { productItemSelector } from '../../../state/appLandingSelectors';
import type { AppThunk, RootState } from '../../../state/types';
import { PHONE_CASE_LAYOUT_SCHEMAS } from './phoneCaseLayouts';

/** Pictures of the saved design, in its frame when it has one. */
export const get2dPreviews = (): AppThunk<Promise<string[]>> => async (_dispatch, getState) => {
  const { productTypeId, customerDesignId, posterBindingProductId } = getState().designStructure;
  const scenes = await fetchShownScenes(productTypeId, customerDesignId, posterBindingProductId);
  return scenes.map(({ url }) => url);
};

/** A page on which the saved mug can be turned around; other products have none. */
export const get3dPreviewUrl =
  (): AppThunk<Promise<string | undefined>> => async (_dispatch, getState) => {
    const { productTypeId, customerDesignId } = getState().designStructure;
    if (!isMugTypeId(productTypeId)) return undefined;
    const { VIEWER_3D, CAMERA_3D } = DesignPreviewType;
    const viewer = Platform.OS === 'ios' ? VIEWER_3D : CAMERA_3D;
    const { items } = await fetchDesignPreview(customerDesignId, [viewer]);
    return items?.[0]?.url;
  };

/** The layouts between which the customer can choose. A mug's depend on where it is printed. */
export function getLayouts(state: RootState): readonly LayoutSchema[] {
  const { productTypeId } = state.designStructure;
  if (isPhoneCaseTypeId(productTypeId)) return PHONE_CASE_LAYOUT_SCHEMAS;
  if (!isMugTypeId(productTypeId) && !isWallArtTypeId(productTypeId)) return [];
  return getSchema(productTypeId, null, productItemSelector(state));
}
