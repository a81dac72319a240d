import type { UploadStatusPayload } from '../../../state/backgroundUpload';
import type { CartState } from '../../../state/cart';
import type { DraftRecord } from '../../../state/draft';
import type { PageRecord } from '../record/DesignStructure';

export interface FailedUploadReport {
  drafts: { firstPageWithIssue: number; draft: DraftRecord }[];
}

const ENDED_BADLY: readonly string[] = ['failed', 'cancelled'];

/** Designs in the basket with photos that could not be uploaded; none while uploads are running. */
export function failedUploadsInCart(
  uploadState: Pick<UploadStatusPayload, 'tasks'>,
  cart: Pick<CartState, 'carts'>,
  drafts: (DraftRecord | null)[],
): FailedUploadReport {
  const tasks = Object.values(uploadState.tasks ?? {});
  const failed = tasks.filter(({ state }) => ENDED_BADLY.includes(state));
  const isRunning = tasks.some(
    ({ state }) => state !== 'completed' && !ENDED_BADLY.includes(state),
  );
  if (isRunning || failed.length === 0) return { drafts: [] };

  const uris = new Set(failed.map(({ uri }) => uri));
  const inCart = new Set<unknown>(
    cart.carts.flatMap(({ items }) => items.map(({ customerDesignId }) => customerDesignId)),
  );
  return {
    drafts: drafts.flatMap((draft) => {
      const { customerDesignId, pages = [] } = (draft?.designStructure ?? {}) as {
        customerDesignId?: unknown;
        pages?: (PageRecord | null)[];
      };
      if (!draft || !customerDesignId || !inCart.has(customerDesignId)) return [];
      const firstPageWithIssue = pages.findIndex((page) =>
        page?.images?.some((image) => !!image?.uri && uris.has(image.uri)),
      );
      return firstPageWithIssue < 0 ? [] : [{ firstPageWithIssue, draft }];
    }),
  };
}
