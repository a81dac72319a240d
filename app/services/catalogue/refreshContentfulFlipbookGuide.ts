import { HOUR } from '../../cache/timeUnits';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { PreloadPriority } from '../../common/images/PreloadPriority';
import { getLocale } from '../../localisation/locale';
import { device } from '../../platform/device';
import type { ContentfulFlipbookGuideState } from '../../state/contentfulFlipbookGuide';
import * as contentfulFlipbookGuide from '../../state/contentfulFlipbookGuide';
import type { AppThunk } from '../../state/types';
import { getShopData } from '../api/shopData';

/** The content service's number for this app. */
export const FLIPBOOK_GUIDE_APP_PLATFORM = 3;

/** Asks for the photo-book guide, unless that was done in the last hour. Never fails. */
export const refreshContentfulFlipbookGuide =
  (force = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!force && getState().contentfulFlipbookGuide.updatedAt + HOUR >= Date.now()) return;
    const locale = getLocale();
    try {
      const guide = await getShopData<Partial<ContentfulFlipbookGuideState>>(
        'contentFlipbookGuide',
        {
          locale,
          clientVersion: device.readableVersion,
          platform: FLIPBOOK_GUIDE_APP_PLATFORM,
        },
      );
      // Whoever changed the language meanwhile has already asked for the guide anew.
      if (locale !== getLocale()) return;
      dispatch(contentfulFlipbookGuide.setData({ ...guide, updatedAt: Date.now() }));
      PreloadableImage.preload(
        (guide?.guides ?? [])
          .filter(({ image }) => image)
          .map(({ image }) => ({ uri: image, priority: PreloadPriority.HIGH })),
      );
    } catch {
      // The guide that is there stays, and the next visit asks again.
    }
  };
