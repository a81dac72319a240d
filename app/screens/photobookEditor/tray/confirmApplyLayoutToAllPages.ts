/*
 * Asks before a layout is put on all pages, and runs the given callback only after a yes. Opening
 * the question and either answer are each tracked with an event of their own.
 */
import { tr } from '../../../localisation/tr';
import { BMAlert } from '../../../platform/alert';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';

export function confirmApplyLayoutToAllPages(hasTextFrames: boolean, onConfirm: () => void) {
  trackAnalyticsEvent(AnalyticsEvent.APPLY_TO_ALL);
  BMAlert(
    tr('page_preview.layout_settings_modal.apply_to_all_pages.confirmation_popup.title'),
    tr(
      hasTextFrames
        ? 'layout_applied_to_all_pages_description'
        : 'layout_applied_to_all_pages_description_caption',
    ),
    [
      {
        text: tr('common.no'),
        style: 'cancel',
        onPress: () => trackAnalyticsEvent(AnalyticsEvent.APPLY_TO_CANCEL),
      },
      {
        text: tr('common.yes'),
        // The event is tracked first, so it is sent even if the callback throws.
        onPress() {
          trackAnalyticsEvent(AnalyticsEvent.APPLY_TO_CONFIRM);
          onConfirm();
        },
      },
    ],
  );
}
