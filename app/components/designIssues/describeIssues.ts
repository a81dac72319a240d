/*
 * Turns one issue summary into the translated line that a customer reads. Types whose text needs
 * numbers have their own case, and the rest take a fixed key from a table with the count added
 * behind it. DesignIssuesModal.tsx words its rows with a table and function of its own, so a
 * changed text key or a new type concerns both places.
 */
import type { DesignIssueSummary } from '../../design/structure/issues/DesignIssue';
import { DesignIssueType } from '../../design/structure/issues/DesignIssueType';
import { DPI_CANVAS_STANDARD, DPI_STANDARD } from '../../design/structure/record/resolution';
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import { isCanvasTypeId, type ProductTypeIdLike } from '../../products/productTypePredicates';

/**
 * Holds exactly the types that the switch below leaves to its default. A type in neither place
 * would be looked up here without a result.
 */
const PLAIN = {
  [DesignIssueType.PLACEHOLDER_TEXT]: 'card_preview.design_issues_modal.placeholder_text',
  [DesignIssueType.TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA]:
    'card_preview.design_issues_modal.text_frame_exceeds_print_safety_area',
  [DesignIssueType.TEXT_FRAME_OVERLAPS_ANOTHER_ONE]:
    'card_preview.design_issues_modal.text_frame_overlaps_another_one',
  [DesignIssueType.LAYOUT_NOT_COMPATIBLE]:
    'view_photobook.design_issue_modal.layout_not_compatible',
  [DesignIssueType.REVIEW_CROPPED_AREAS]: 'view_photobook.design_issue_modal.review_cropped_areas',
  [DesignIssueType.UPLOAD_FAILED]: 'card_preview.design_issues_modal.image_upload_failed',
} as const;

/** One line of the list: what is wrong, and how often where the words don't say it. */
export function describeIssue(issue: DesignIssueSummary, productTypeId?: ProductTypeIdLike) {
  // The number of missing pages falls back to 0, while the book's page count is passed on as it
  // is, even when undefined.
  const { type, count, photobookEmptyPages: missingCount = 0, photbookPagesCount } = issue;
  switch (type) {
    case DesignIssueType.EMPTY_PHOTO_FRAME:
      return tr('card_preview.design_issues_modal.empty_photo_frame', { count });
    case DesignIssueType.BAD_PHOTO_RESOLUTION:
      return tr('card_preview.design_issues_modal.bad_photo_resolution', {
        count,
        dpi: isCanvasTypeId(productTypeId) ? DPI_CANVAS_STANDARD : DPI_STANDARD,
      });
    case DesignIssueType.FOUR_PAGES_MULTIPLE:
      // The number of missing pages both picks the plural form and fills the text. The summary's
      // count plays no part.
      return trCount('card_preview.design_issues_modal.four_pages_multiple', missingCount, {
        missingCount,
        pagesCount: photbookPagesCount,
      });
    case DesignIssueType.LOW_DPI_IMAGE:
      return tr('card_preview.design_issues_modal.low_dpi_image');
    default:
      // A count of 1 adds nothing, and a count of 2 adds " (2)".
      return tr(PLAIN[type]) + (count > 1 ? ` (${count})` : '');
  }
}
