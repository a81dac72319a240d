/*
 * Joins all slices into the one reducer of the store. `combineReducers` hands each slice just its
 * own part of the state, so whatever concerns several slices at once is done around it in
 * `rootReducer`: before it when slices are put back, after it when a login ends. The keys of
 * `reducers` also decide what is saved, since `persistence/whitelist.ts` derives its blacklist
 * from them. A key renamed here but not there lands on the blacklist, and its slice no longer
 * outlives a restart.
 */
import { combineReducers, createAction, type UnknownAction } from '@reduxjs/toolkit';
import { abstractCategoryReducer } from './abstractCategory';
import { abstractProductDesignReducer } from './abstractProductDesign';
import { abTestsReducer } from './abTests';
import { appExperienceFeedbackFlowReducer } from './appExperienceFeedbackFlow';
import { appLandingReducer } from './appLanding';
import { backgroundUploadReducer } from './backgroundUpload';
import { birthPosterReducer } from './birthPoster';
import { bmPlusReducer } from './bmPlus';
import { bookPhotoSelectionReducer } from './bookPhotoSelection';
import { calendarBackgroundsReducer } from './calendarBackgrounds';
import { calendarEventsReducer } from './calendarEvents';
import { cartReducer } from './cart';
import { cartConfirmReducer } from './cartConfirm';
import { categoryReducer } from './category';
import { clipArtsReducer } from './clipArts';
import { awaitedContent, contentfulCreateReducer } from './contentfulCreate';
import { creditCardReducer } from './creditCard';
import { crossSellReducer } from './crossSell';
import { customerProfileReducer } from './customerProfile';
import { designPhotosReducer } from './designPhotos';
import { designPreviewReducer } from './designPreview';
import { designStructureReducer } from './designStructure';
import { designStructureBackgroundsReducer } from './designStructureBackgrounds';
import { draftReducer } from './draft';
import { editorReducer } from './editor';
import { errorTrayReducer } from './errorTray';
import { facebookPhotosReducer } from './facebookPhotos';
import { facebookSubscriptionReducer } from './facebookSubscription';
import { favouritesListReducer } from './favouritesList';
import { forceAppUpdateReducer } from './forceAppUpdate';
import { formReducer } from './form';
import { globalReducer } from './global';
import { globalTemporaryReducer } from './globalTemporary';
import { googlePhotosReducer } from './googlePhotos';
import { googlePhotosSubscriptionReducer } from './googlePhotosSubscription';
import { guestReducer } from './guest';
import { instagramPhotosReducer } from './instagramPhotos';
import { instagramSubscriptionReducer } from './instagramSubscription';
import { issuesTrackerReducer } from './issuesTracker';
import { libraryReducer } from './library';
import { liveChatReducer } from './liveChat';
import { locationReducer } from './location';
import { menuReducer } from './menu';
import { offlineReducer } from './offline';
import { ofShop } from './ofShop';
import { paperFormatsReducer } from './paperFormats';
import { paymentUnderWayReducer } from './paymentUnderWay';
import { photoAlbumsReducer } from './photoAlbums';
import { photobookEditorReducer } from './photobookEditor';
import { pixleeReducer } from './pixlee';
import { productPhotosReducer } from './productPhotos';
import { productTypesReducer } from './productTypes';
import { shipmentAddressesReducer } from './shipmentAddresses';
import { storagePhotoSelectionReducer } from './storagePhotoSelection';
import { studioSelectionReducer } from './studioSelection';
import { studioSelectionRecentsReducer } from './studioSelectionRecents';
import { upsellReducer } from './upsell';
import { userReducer } from './user';
import { loginEnded, withoutLeaver } from './whoseState';

/**
 * One line a slice, under its state key. A slice outlives a restart only when
 * `persistence/whitelist.ts` names it; `whoseState.ts` says when it is forgotten. What the shop says
 * in one country and language is `ofShop`.
 */
export const reducers = {
  user: userReducer,
  guest: guestReducer,
  form: formReducer,
  cart: ofShop(cartReducer),
  cartConfirm: cartConfirmReducer,
  paymentUnderWay: paymentUnderWayReducer,
  creditCard: creditCardReducer,
  upsell: ofShop(upsellReducer),
  crossSell: ofShop(crossSellReducer),
  global: globalReducer,
  designStructure: designStructureReducer,
  editor: editorReducer,
  photobookEditor: photobookEditorReducer,
  calendarEvents: calendarEventsReducer,
  calendarBackgrounds: calendarBackgroundsReducer,
  designStructureBackgrounds: designStructureBackgroundsReducer,
  designPhotos: designPhotosReducer,
  designPreview: designPreviewReducer,
  birthPoster: birthPosterReducer,
  errorTray: errorTrayReducer,
  issuesTracker: issuesTrackerReducer,
  draft: draftReducer,
  shipmentAddresses: shipmentAddressesReducer,
  forceAppUpdate: forceAppUpdateReducer,
  abTests: ofShop(abTestsReducer),
  backgroundUpload: backgroundUploadReducer,
  globalTemporary: globalTemporaryReducer,
  productTypes: ofShop(productTypesReducer),
  paperFormats: paperFormatsReducer,
  appExperienceFeedbackFlow: appExperienceFeedbackFlowReducer,
  appLanding: ofShop(appLandingReducer),
  clipArts: clipArtsReducer,
  contentfulCreate: ofShop(contentfulCreateReducer, awaitedContent),
  abstractProductDesign: ofShop(abstractProductDesignReducer),
  category: ofShop(categoryReducer),
  abstractCategory: ofShop(abstractCategoryReducer),
  studioSelection: studioSelectionReducer,
  studioSelectionRecents: ofShop(studioSelectionRecentsReducer),
  bmPlus: ofShop(bmPlusReducer),
  customerProfile: customerProfileReducer,
  liveChat: ofShop(liveChatReducer),
  menu: ofShop(menuReducer),
  library: libraryReducer,
  favouritesList: favouritesListReducer,
  pixlee: pixleeReducer,
  location: locationReducer,
  productPhotos: productPhotosReducer,
  storagePhotoSelection: storagePhotoSelectionReducer,
  bookPhotoSelection: bookPhotoSelectionReducer,
  photoAlbums: photoAlbumsReducer,
  googlePhotosSubscription: googlePhotosSubscriptionReducer,
  googlePhotos: googlePhotosReducer,
  facebookSubscription: facebookSubscriptionReducer,
  facebookPhotos: facebookPhotosReducer,
  instagramSubscription: instagramSubscriptionReducer,
  instagramPhotos: instagramPhotosReducer,
};

/**
 * `offline` is added here and not in `reducers` because each key of `reducers` that the whitelist
 * lacks is blacklisted. Moved up there, it would no longer be kept over a restart unless the
 * whitelist named it too.
 */
const allSlices = combineReducers({ ...reducers, offline: offlineReducer });

/** Puts slices back as they were before. */
export const restoreSlices = createAction<Partial<ReturnType<typeof allSlices>>>('restoreSlices');

/**
 * Each action passes through up to three steps: slices named by `restoreSlices` are laid over the
 * state, all slices then handle the action, and the end of a login finally has the result sorted
 * by `withoutLeaver`. It stays pure, as reducers must: every step builds on what the one before
 * returned, and the state passed in is not changed.
 */
export function rootReducer(
  state: Parameters<typeof allSlices>[0],
  action: UnknownAction,
): ReturnType<typeof allSlices> {
  // Slices are replaced whole, not merged field by field: a payload of `{ cart }` swaps the
  // complete basket and leaves every other slice as it was. The spread also copes with an
  // undefined state, in which case the slices that the payload does not name start from their
  // defaults. It makes a new root object each time, so even an empty payload counts as a change to
  // whoever compares roots.
  const before = restoreSlices.match(action) ? { ...state, ...action.payload } : state;
  // Runs for `restoreSlices` too, so the slices put back are seen by their own reducers before
  // anyone reads them.
  const next = allSlices(before, action);
  // Nearly all actions end here. When no slice changed, `combineReducers` returns the object it
  // was given, and subscribers that compare by reference have nothing to do. Copying `next` at
  // this point would break that.
  if (!loginEnded.match(action)) return next;
  // Calling `allSlices` with an undefined state makes every slice, `offline` included, build its
  // defaults, so a new slice needs no reset of its own to have a fresh value at hand here.
  // `withoutLeaver` gets both complete states and decides between them. It takes `next`, not
  // `state`, so whatever slices did on this very action is part of what it may keep.
  return withoutLeaver(next, allSlices(undefined, action), action.payload.isCustomer);
}
