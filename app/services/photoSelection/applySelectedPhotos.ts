import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import type { AppThunk } from '../../state/types';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { AnalyticsProperty } from '../analytics/AnalyticsProperty';
import { FacebookEventParameter, logFacebookEvents } from '../analytics/logFacebookEvents';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { AddMode } from '../photobook/AddMode';
import { finishPhotoSelection, type NavigationDispatch } from './finishPhotoSelection';
import type { PickerParams } from './PickerParams';

export function trackPhotosSelected(count: number) {
  trackAnalyticsEvent(AnalyticsEvent.PHOTOS_SELECTED, { [AnalyticsProperty.IMAGES_COUNT]: count });
  logFacebookEvents([AnalyticsEvent.PHOTOS_SELECTED], {
    [FacebookEventParameter.VALUE_TO_SUM]: count,
  });
}

interface Selection {
  bookTitle?: string;
  addmode?: AddMode;
  shouldBeginCheckout?: boolean;
  additionalDesignStructureOptions?: Partial<DesignStructure>;
  params?: PickerParams;
  dispatchNavigation?: NavigationDispatch;
}

/** The customer has chosen: hands the photos over and leaves the pickers. */
export const applySelectedPhotos =
  ({
    bookTitle = '',
    addmode = AddMode.CHRONOLOGICALLY,
    shouldBeginCheckout = false,
    additionalDesignStructureOptions = {},
    params = {},
    dispatchNavigation,
  }: Selection): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const count = getState().storagePhotoSelection.photos.length;
    const isNewBook = !params.addMorePhotosMode && !params.returnRoute;
    const options = {
      ...(isNewBook && { coverTitle: bookTitle }),
      addmode,
      shouldBeginCheckout,
      additionalDesignStructureOptions,
      params,
    };
    await dispatch(finishPhotoSelection(options, dispatchNavigation));
    trackPhotosSelected(count);
  };
