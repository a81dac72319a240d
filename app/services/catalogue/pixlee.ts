import { http } from '../../platform/http';
import { settings } from '../../settings';
import * as pixlee from '../../state/pixlee';
import {
  addMoreContent,
  type PixleeState,
  setCurrentPage,
  setCurrentSku,
  setHasNext,
} from '../../state/pixlee';
import type { AppThunk } from '../../state/types';
import { endpoints } from '../api/endpoints';
import { getRealtimeConfigValue } from '../configuration/getRealtimeConfigValue';

const PAGE_SIZE = 30;

interface GalleryAnswer {
  /** 200, or the answer holds an error. */
  status: number;
  error?: string;
  page: number;
  next: boolean;
  data: PixleeState['mediaContent'];
}

export const isPixleeEnabled = () => getRealtimeConfigValue('pixlee_enabled', false);

/** The service knows a family of designs by this text, which has no closing bracket. */
export const getSkuFromCategoryId = (
  categoryId: number | string,
  designFamilyId: number | string,
) => `{category${categoryId}family${designFamilyId}`;

/** Asks the service itself, which has nothing to do with the shop's login. */
export const getApprovedContentForProduct =
  (sku: string, page: number, pageSize: number) => async (): Promise<GalleryAnswer> => {
    const query = `?sku=${encodeURIComponent(sku)}&page=${page}&per_page=${pageSize}&api_key=${settings.pixleeApiKey}`;
    const response = await http.request(
      settings.pixleeUrl + endpoints.pixleeGetApprovedContentForProduct + query,
    );
    return response.json();
  };

/** Loads the next page of the photos that customers shared of a product. Never fails. */
export const fetchPixleeContent =
  (sku: string | null | undefined): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!sku || !(await isPixleeEnabled())) return;
    if (getState().pixlee.sku !== sku) {
      dispatch(pixlee.reset());
      dispatch(setCurrentSku(sku));
    }
    const { hasNext, isLoading, currentPage, mediaContent } = getState().pixlee;
    if (!hasNext || isLoading) return;
    dispatch(pixlee.setIsLoading(true));

    // The customer may have gone on to another product while the page was on its way, and back, too.
    const isStillAwaited = () => {
      const now = getState().pixlee;
      return now.sku === sku && now.mediaContent === mediaContent;
    };
    try {
      const answer = await getApprovedContentForProduct(sku, currentPage, PAGE_SIZE)();
      if (!isStillAwaited()) return;
      dispatch(pixlee.setIsLoading(false));
      if (answer.status !== 200) throw new Error(answer.error);
      dispatch(setCurrentPage(answer.page));
      dispatch(setHasNext(answer.next));
      dispatch(addMoreContent(answer.data));
    } catch {
      if (isStillAwaited()) dispatch(pixlee.reset());
    }
  };

/** The photos of this product and of no other; without a SKU there are none. */
export const showGallery =
  (sku: string): AppThunk =>
  (dispatch, getState) => {
    if (getState().pixlee.sku === sku) return;
    dispatch(pixlee.reset());
    dispatch(fetchPixleeContent(sku));
  };
