import { cacheRemoveByPrefix } from '../cache/expiringCache';
import { DesignListType } from '../products/DesignListType';
import { dispatch } from '../runtime';
import { onAuthFailure } from '../services/api/checkResponse';
import { cartGet } from '../services/cart/cartGet';
import { refreshHomeCrossSell } from '../services/crossSell/crossSellThunks';
import { keepWorkOverLogins } from '../services/design/saving/customerWork';
import { DESIGN_LIST_CACHE_PREFIX, fetchDesignList } from '../services/designLists/fetchDesignList';
import { forgetFavourites } from '../services/favourites/forgetFavourites';
import { refreshFavourites } from '../services/favourites/refreshFavourites';
import { followOtherTabs } from '../services/login/followOtherTabs';
import { afterLogin, atLoginEnd, type Login, resetOnLogout } from '../services/login/hooks';
import { refreshAccessToken } from '../services/login/refreshAccessToken';
import { fetchBmPlusDetails } from '../services/membership/fetchBmPlusDetails';
import { refreshPhotoSourceList } from '../services/photoSources/refreshPhotoSourceList';
import { reportCurrentPushStatus } from '../services/push/reportPushNotificationStatus';
import { bmPlusReset } from '../state/bmPlus';
import { actionBookPhotoSelectionReset } from '../state/bookPhotoSelection';
import * as calendarEvents from '../state/calendarEvents';
import { cartReset } from '../state/cart';
import * as cartConfirm from '../state/cartConfirm';
import * as creditCard from '../state/creditCard';
import * as crossSell from '../state/crossSell';
import * as customerProfile from '../state/customerProfile';
import * as designPhotos from '../state/designPhotos';
import * as designPreview from '../state/designPreview';
import * as facebookPhotos from '../state/facebookPhotos';
import * as facebookSubscription from '../state/facebookSubscription';
import { clearForm } from '../state/form';
import { setLastCustomerDesignIdAddedToBasket } from '../state/global';
import { setIsChatOpened } from '../state/globalTemporary';
import * as googlePhotos from '../state/googlePhotos';
import * as googlePhotosSubscription from '../state/googlePhotosSubscription';
import { fetchPhotosSuccess } from '../state/instagramPhotos';
import * as instagramSubscription from '../state/instagramSubscription';
import * as library from '../state/library';
import { actionPageEditorReset } from '../state/pageEditor';
import * as photoSource from '../state/photoSource';
import * as productPhotos from '../state/productPhotos';
import * as publicDesignPhotoSelection from '../state/publicDesignPhotoSelection';
import * as shipmentAddresses from '../state/shipmentAddresses';
import { actionPhotoReset } from '../state/storagePhotoSelection';

const { ALL, ALL_INCL_INCOMPLETE, ORDERED, DRAFTS } = DesignListType;

/** The screen that logged in shows the designs, so it waits for them, whether they come or not. */
const fetchDesigns = ({ withDesignLists }: Login) =>
  withDesignLists &&
  new Promise((resolve) => {
    dispatch(fetchDesignList(true, true, { status: ALL }, resolve));
  });

/**
 * What a login sets off and what a logout forgets, in this order. Whoever builds a subject that
 * belongs to a customer adds it where the comments leave its place.
 */
export function registerLoginHooks() {
  onAuthFailure(refreshAccessToken);
  followOtherTabs();

  keepWorkOverLogins(dispatch);
  atLoginEnd.push(forgetFavourites);
  afterLogin.push(
    () => cacheRemoveByPrefix(DESIGN_LIST_CACHE_PREFIX).catch(() => {}),
    () => dispatch(cartGet()),
    () => {
      dispatch(refreshFavourites());
    },
    () => {
      dispatch(refreshPhotoSourceList());
    },
    () => {
      dispatch(fetchBmPlusDetails());
    },
    fetchDesigns,
    () => {
      dispatch(refreshHomeCrossSell());
    },
    () => {
      dispatch(fetchDesignList(false, true, { status: ORDERED }));
      dispatch(fetchDesignList(false, true, { status: DRAFTS }));
      reportCurrentPushStatus();
    },
  );

  resetOnLogout.push(
    shipmentAddresses.reset,
    creditCard.reset,
    photoSource.reset,
    ...[ALL, ALL_INCL_INCOMPLETE, ORDERED, DRAFTS].map((kind) => () => library.clear(kind)),
    facebookSubscription.reset,
    googlePhotosSubscription.reset,
    instagramSubscription.reset,
    // Not stored, but the next customer may come in the same run.
    cartReset,
    () => cartConfirm.actionSetData(cartConfirm.defaultState),
    calendarEvents.resetData,
    facebookPhotos.reset,
    () => fetchPhotosSuccess({ photos: [], nextUrl: null, reset: true }),
    designPhotos.actions.reset,
    designPreview.resetState,
    // The next design would offer the photos of the last customer's.
    publicDesignPhotoSelection.reset,
    productPhotos.reset,
    actionPhotoReset,
    actionBookPhotoSelectionReset,
    actionPageEditorReset,
    () => setLastCustomerDesignIdAddedToBasket(undefined),
    crossSell.reset,
    googlePhotos.reset,
    () => setIsChatOpened(false),
    bmPlusReset,
    customerProfile.reset,
    // Their e-mail address, which the login form keeps for the next try.
    () => clearForm({ form: 'login' }),
  );
}
