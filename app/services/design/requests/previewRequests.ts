import type { DesignPreview } from '../../../state/designPreview';
import { postShopData } from '../../api/shopData';

type DesignId = number | string | null | undefined;

export const fetchBasicPreviews = (
  customerDesignId: DesignId,
  pages: number[],
  previewTypes: string[],
  signal?: AbortSignal,
) =>
  postShopData<{ previews: DesignPreview[] }>(
    'getDesignPreview',
    { customerDesignId, pages, previewTypes },
    undefined,
    signal,
  );

/** Pictures of a stored design. Rendering takes long, so it is asked for once. */
export const fetchDesignPreview = (
  designId: DesignId,
  previewTypes: string[],
  signal?: AbortSignal,
) =>
  postShopData<{ items: { url: string; type: string }[] }>(
    'getDesignPreviewV3',
    { designId, previewTypes },
    1,
    signal,
  );

/** A stored design in its surroundings, and with a frame or hanger where one is named. */
export const fetchScenePreviewsRequest = (
  body: { designId: DesignId; decorateWithProductId?: number },
  signal?: AbortSignal,
) =>
  postShopData<{ items: { url: string; sceneType: string }[] }>('scenePreviews', body, 1, signal);
