/*
 * Connects the services that care about a change of customer to the login, through lists of hooks
 * that run before a logout, at a login's end and after a login. Registering is all that happens at
 * first; the hooks do their work when a login or logout calls them. Answers kept for one customer
 * are dropped so that the next does not get them.
 */
import { cacheRemoveByPrefix } from '../helpers/expiringCache';
import { photoLibrary } from '../platform/photoLibrary';
import { DesignListType } from '../products/DesignListType';
import { dispatch } from '../runtime';
import { onAuthFailure } from '../services/api/checkResponse';
import { cartGet, leaveCart } from '../services/cart/cartGet';
import { keepWorkOverLogins } from '../services/design/saving/customerWork';
import { DESIGN_LIST_CACHE_PREFIX, fetchDesignList } from '../services/designLists/fetchDesignList';
import { bringFavouritesBack, putFavouritesAway } from '../services/favourites/keepFavourites';
import { refreshFavourites } from '../services/favourites/refreshFavourites';
import { sendFavourites } from '../services/favourites/sendFavourites';
import { closeScreens } from '../services/login/closeScreens';
import { currentUser } from '../services/login/currentUser';
import { followOtherTabs } from '../services/login/followOtherTabs';
import { afterLogin, atLoginEnd, beforeLogout, type Login } from '../services/login/hooks';
import { refreshAccessToken } from '../services/login/refreshAccessToken';
import { fetchBmPlusDetails } from '../services/membership/fetchBmPlusDetails';
import { resumePayment } from '../services/payment/completePurchase';
import {
  removePhotosOfAccount,
  takeGuestPhotos,
} from '../services/photoSources/device/keepPhotosOfCustomers';
import { forgetPhotoAnswers } from '../services/photoSources/photoAnswers';
import { forgetPrices } from '../services/prices/forgetPrices';
import { reportCurrentPushStatus } from '../services/push/reportPushNotificationStatus';

const { ALL, ORDERED, DRAFTS } = DesignListType;

/** The screen that logged in shows the designs, so it waits for them, whether they come or not. */
const fetchDesigns = ({ withDesignLists }: Login) =>
  withDesignLists &&
  new Promise((resolve) => {
    // Handing over `resolve` as the callback is what ends the wait. Without `withDesignLists`
    // nothing is fetched here and there is no promise to wait for.
    dispatch(fetchDesignList(true, true, { status: ALL }, resolve));
  });

/** Kept answers that tell of a customer: their designs, their photos anywhere, their prices. */
const forgetAnswers = async () => {
  // A failure here is swallowed so that the photo answers and prices are still forgotten.
  await cacheRemoveByPrefix(DESIGN_LIST_CACHE_PREFIX).catch(() => {});
  await forgetPhotoAnswers();
  await forgetPrices();
};

/** What a login sets off, and what must happen around its end, in this order. */
export function registerLoginHooks() {
  onAuthFailure(refreshAccessToken);
  followOtherTabs();
  // A function, not an id, because the customer can change after this has run.
  photoLibrary.setOwner(() => currentUser().customerId);

  keepWorkOverLogins(dispatch);
  beforeLogout.push(sendFavourites);
  // The last hook returns forgetAnswers without running it, unlike the list below, which holds the
  // function itself.
  atLoginEnd.push(
    closeScreens,
    leaveCart,
    removePhotosOfAccount,
    putFavouritesAway,
    () => forgetAnswers,
  );
  afterLogin.push(
    () => {
      // Not returned, so nothing can wait for the photos, and a failure stays here.
      dispatch(takeGuestPhotos()).catch(() => {});
    },
    forgetAnswers,
    () => dispatch(cartGet()),
    () => {
      // They may have been logged out before anybody knew how a payment ended.
      dispatch(resumePayment()).catch(() => {});
    },
    ({ isOtherTab }) => {
      const back = isOtherTab ? undefined : dispatch(bringFavouritesBack()).catch(() => {});
      // Refreshing waits until the favourites are back, or until that has failed. For a login in
      // another tab `back` is undefined and the refresh follows directly.
      Promise.resolve(back).then(() => dispatch(refreshFavourites()));
    },
    () => {
      dispatch(fetchBmPlusDetails());
    },
    fetchDesigns,
    () => {
      // No callback is passed, so these two lists load without holding anything up.
      dispatch(fetchDesignList(false, true, { status: ORDERED }));
      dispatch(fetchDesignList(false, true, { status: DRAFTS }));
      reportCurrentPushStatus();
    },
  );
}
