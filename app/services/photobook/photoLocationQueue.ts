import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { delay } from '../../helpers/delay';
import { MINUTE } from '../../helpers/timeUnits';
import { getLocale } from '../../localisation/locale';
import { requestSaveToBackend } from '../../state/designStructure';
import { isFlipbookSingleSelector } from '../../state/designStructureSelectors';
import type { Coordinates } from '../../state/location';
import type { AppThunk } from '../../state/types';
import { currentUser } from '../login/currentUser';
import { retrieveLocation } from '../photoLocations/retrieveLocation';
import { storeLocation } from '../photoLocations/storeLocation';
import { getLocation } from '../photoSources/location/getLocation';
import { updateLocations } from './updateLocations';

interface Place extends Required<Coordinates> {
  attempt: number;
}

const MOST_ATTEMPTS = 3;
const PAUSE = 100;

let queue: Place[] = [];
/** Whose places they are. */
let draftId: string | null | undefined;
let isRunning = false;
let overQueryLimitAt = 0;

const placeOf = ({ location }: SourcePhoto): Place[] => {
  const { latitude, longitude = 0 } = (location ?? {}) as Coordinates;
  return latitude ? [{ latitude, longitude, attempt: 0 }] : [];
};

/** One after the other. Resolves with false when the geocoder wants to be left in peace. */
async function lookUpPlaces() {
  const { customerId } = currentUser();
  for (let place = queue.shift(); place; place = queue.shift()) {
    // Another photo of the same place may have asked.
    if (retrieveLocation(place)) continue;
    try {
      const found = await getLocation(place.latitude, place.longitude, getLocale());
      if (customerId && customerId !== currentUser().customerId) {
        // Where they were is nothing for the next customer.
        queue = [];
        return false;
      }
      storeLocation(place, found);
    } catch (failure) {
      if ((failure as { status?: string } | null)?.status === 'OVER_QUERY_LIMIT') {
        queue = [];
        overQueryLimitAt = Date.now();
        return false;
      }
      await delay(PAUSE);
      const attempt = place.attempt + 1;
      if (attempt < MOST_ATTEMPTS) queue.push({ ...place, attempt });
    }
  }
  return true;
}

/**
 * Finds out where the photos of the open book were taken, and names the places on its pages. Asked
 * again meanwhile, it goes on with the photos of then.
 */
export const startPhotoLocationQueue =
  (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const isBook = isFlipbookSingleSelector(getState());
    if (!isBook || Date.now() - overQueryLimitAt < MINUTE) return;
    queue = getState().designStructure.photos.flatMap(placeOf);
    draftId = getState().designStructure.draftId;
    if (isRunning) return;
    isRunning = true;
    const areKnown = await lookUpPlaces().finally(() => {
      isRunning = false;
    });
    const { pages, showLocation, draftId: openDraftId } = getState().designStructure;
    if (!areKnown || !showLocation || openDraftId !== draftId) return;
    dispatch(updateLocations(true));
    // An order is printed from the shop's copy.
    if (getState().designStructure.pages !== pages) dispatch(requestSaveToBackend());
  };
