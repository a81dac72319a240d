/*
 * Shows the dialogs around choosing photos and handing them over. The two questions answer through
 * a callback when a button is pressed, so work that depends on the answer belongs in it; the two
 * notices just offer an OK.
 */
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import { BMAlert } from '../../platform/alert';
import { AddMode } from '../photobook/AddMode';

/** Asks in which order the photos go into the book. Who turns away is not answered for. */
export function showPhotosOrderAlert({ callback }: { callback: (addMode: AddMode) => void }) {
  BMAlert(
    tr('photos_order.title'),
    null,
    [
      {
        text: tr('photos_order.button.selection_order'),
        onPress: () => callback(AddMode.SELECTION),
      },
      {
        text: tr('photos_order.button.chronological_order'),
        onPress: () => callback(AddMode.CHRONOLOGICALLY),
      },
    ],
    { cancelable: true },
  );
}

export function showFillEmptyLayoutsAlert({
  callback,
}: {
  callback: (addMode: AddMode, shouldFill: boolean) => void;
}) {
  // Returns a handler, so the callback waits for the press. Both answers keep the order of
  // selection.
  const answer = (shouldFill: boolean) => () => callback(AddMode.SELECTION, shouldFill);
  BMAlert(
    tr('fill_empty_layouts'),
    null,
    [
      { text: tr('common.no'), onPress: answer(false) },
      { text: tr('common.yes'), onPress: answer(true) },
    ],
    { cancelable: true },
  );
}

/**
 * `limit` is what fits, not what was chosen: with 201 photos for 200 places it is 200.
 */
export const showManyPhotosAlert = (limit: number) =>
  BMAlert(tr('many_photos_alert.title'), tr('many_photos_alert.description', { limit }), [
    { text: tr('common.ok') },
  ]);

/** As many as there is room for are chosen already. */
export const showFullSelectionAlert = (count: number) =>
  BMAlert(
    `${count} ${trCount('change_photos.selected_photos_count', count)}`,
    tr('select_photos.maximum_number_of_photos_warning.message'),
    [{ text: tr('common.ok') }],
  );
