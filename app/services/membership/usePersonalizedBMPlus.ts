import { useAnswer } from '../../common/useAnswer';
import { bmPlusPersonalizedGetRequest } from './membershipRequests';

/** Whether the customer is to be offered the membership before this product goes to the basket. */
export const usePersonalizedBMPlus = (
  categoryId: number | null | undefined,
  productTypeId: number | null | undefined,
) =>
  useAnswer(categoryId && productTypeId ? `${categoryId}-${productTypeId}` : null, () =>
    bmPlusPersonalizedGetRequest(categoryId!, productTypeId!).catch(() => null),
  );
