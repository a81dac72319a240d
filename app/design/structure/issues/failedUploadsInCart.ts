/*
 * Reports which drafts in the basket have a photo whose upload failed or was cancelled, each with
 * its first such page. It first looks at all upload tasks together, then narrows the drafts to
 * those in a cart, and last checks their frames.
 */
import type { UploadStatusPayload } from '../../../state/backgroundUpload';
import type { CartState } from '../../../state/cart';
import type { DraftRecord } from '../../../state/draft';
import type { PageRecord } from '../record/DesignStructure';
import { findFrameUpload, hasEndedBadly } from './frameIssues';

export interface FailedUploadReport {
  drafts: { firstPageWithIssue: number; draft: DraftRecord }[];
}

/** Designs in the basket with photos that could not be uploaded; none while uploads are running. */
export function failedUploadsInCart(
  uploadState: Pick<UploadStatusPayload, 'tasks'>,
  cart: Pick<CartState, 'carts'>,
  drafts: (DraftRecord | null)[],
): FailedUploadReport {
  const tasks = uploadState.tasks ?? {};
  // A single unfinished task holds back the whole report, even if its photo belongs to no design
  // in the basket.
  const isRunning = Object.values(tasks).some(
    (task) => task.state !== 'completed' && !hasEndedBadly(task),
  );
  if (isRunning || !Object.values(tasks).some(hasEndedBadly)) return { drafts: [] };

  const inCart = new Set<unknown>(
    cart.carts.flatMap(({ items }) => items.map(({ customerDesignId }) => customerDesignId)),
  );
  return {
    drafts: drafts.flatMap((draft) => {
      const { customerDesignId, pages = [] } = (draft?.designStructure ?? {}) as {
        customerDesignId?: unknown;
        pages?: (PageRecord | null)[];
      };
      // Null drafts and designs without an id drop out here, before the id is looked up.
      if (!draft || !customerDesignId || !inCart.has(customerDesignId)) return [];
      // The index counts all pages, null ones included.
      const firstPageWithIssue = pages.findIndex((page) =>
        page?.frameImageMap?.some((_placement, frameIndex) =>
          hasEndedBadly(findFrameUpload(page, frameIndex, tasks)),
        ),
      );
      return firstPageWithIssue < 0 ? [] : [{ firstPageWithIssue, draft }];
    }),
  };
}
