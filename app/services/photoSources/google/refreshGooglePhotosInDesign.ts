import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { isSavedInShop, nextStamp } from '../../../design/structure/record/saveStamps';
import { adjustDesign, setSagaData } from '../../../state/designStructure';
import type { AppThunk } from '../../../state/types';
import { findFreshAddresses, getCloudPhotos } from './refreshGooglePhotoUrls';

const IDS = ['draftId', 'customerDesignId'] as const;

let latest: Promise<unknown> = Promise.resolve();

/** Resolves when the pages of the design that was opened last are shown again. */
export const googlePhotosRefreshed = () => latest.catch(() => {});

/**
 * Gives the cloud photos of a design that was just opened new addresses. Its pages are hidden
 * meanwhile, so that none shows a picture that is no longer there. Answers the design when it has no
 * such photo.
 */
export const refreshGooglePhotosInDesign =
  (design: DesignStructure): AppThunk<Promise<DesignStructure | undefined>> =>
  (dispatch) => {
    const refresh = dispatch(refreshPhotos(design));
    latest = refresh;
    return refresh;
  };

const refreshPhotos =
  (design: DesignStructure): AppThunk<Promise<DesignStructure | undefined>> =>
  async (dispatch, getState) => {
    if (getCloudPhotos(design).length === 0) return design;
    dispatch(setSagaData({ ...design, pages: [] }));
    const { pages: hidden } = getState().designStructure;

    const refresh = await dispatch(findFreshAddresses(design));

    // A save may have ended meanwhile, so all else stays as it is now. Another design brings pages.
    const now = getState().designStructure;
    const isOpen = now.pages === hidden && IDS.every((id) => !design[id] || design[id] === now[id]);
    if (!isOpen) return undefined;
    dispatch(adjustDesign(refresh({ pages: design.pages, photos: now.photos })));
    // New addresses are no change of the customer's.
    if (isSavedInShop(now)) dispatch(setSagaData({ lastSavedToBackendAtLocal: nextStamp(now) }));
    return undefined;
  };
