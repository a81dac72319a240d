/*
 * Tells the customer that the chosen source has no photos to offer, with one wording for Google
 * Photos and one for other sources, both through the same single-button alert.
 */
import { tr } from '../../../localisation/tr';
import { BMAlert } from '../../../platform/alert';

const tell = (title: string, description: string) =>
  BMAlert(title, description, [{ text: tr('common.ok') }], { cancelable: false });

export const showEmptySourceAlert = () =>
  tell(
    tr('series_volumes.choose_source.no_photo_albums_alert.title'),
    tr('series_volumes.choose_source.no_photo_albums_alert.description'),
  );

export const showEmptySourceGoogleAlert = () =>
  tell(
    tr('choose_source.no_google_photos_alert.title'),
    tr('choose_source.no_google_photos_alert.description'),
  );
