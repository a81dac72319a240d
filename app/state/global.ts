/*
 * Holds the app-wide settings and flags in one flat record: the customer's country and language,
 * dismissed hints, pop-ups, vouchers and the editor's create or update mode. Most actions touch a
 * single field, through two small helpers that build the reducer case, one storing the payload and
 * one a fixed value. Two general actions complement them: one sets any field by name, the other
 * merges several at once. No case depends on another, so the last write to a field wins.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { device } from '../platform/device';

/** A voucher that the shop has just put on the cart. */
export interface AddedVoucher {
  code: string;
  expirationDate: string;
}

/** App-wide settings and flags that outlive a restart. */
export interface GlobalState {
  /** The version that last wrote the stored state. */
  appVersion: string;
  /**
   * Starts false and is set by its own action.
   */
  isStoreLoaded: boolean;
  seenIntro: boolean;
  /** The editor creates a new product (true) or changes an existing one (false). */
  isProductCreate: boolean;
  /**
   * The three hint flags only go from false to true through their own actions; showing a hint
   * again takes one of the general actions.
   */
  isPhotoPreviewHintDismissed: boolean;
  isMovePhotosHintDismissed: boolean;
  isTapToAddCaptionHintDismissed: boolean;
  /** From the SIM card or the device's locale. */
  detectedCountryId: string | null;
  errorText: string;
  country: string;
  language: string;
  /**
   * The optional fields have no default, so undefined means that nothing has been recorded yet.
   */
  pushNotificationsPermissionsUserResponse?: boolean;
  welcomeDiscount: unknown;
  supportedCountries: string[];
  /**
   * Null when there is no voucher to tell the customer about.
   */
  addedVoucher: AddedVoucher | null;
  artisticPostersOrderFlowModalDisabled: boolean;
  lastCustomerDesignIdAddedToBasket?: number | null;
  /** Advertised app version -> how often the check for it ran. */
  popupDisplayCounter?: Record<string, number>;
  isBmPlusWelcomeModalDisabled?: boolean;
  isLegacyAnnouncementShowModal: boolean;
  isCancelMembershipShowPopup: boolean;
  showCancelPlusDonePopup: boolean;
  isBmPlusAddLink: boolean;
  /** Codes that the app added to the cart. */
  voucher: string[];
  isAppLaunchedBefore?: boolean;
  product?: unknown;
}

/** Until the shop has said it; every country with a shop is among them. */
const SUPPORTED_COUNTRIES =
  'AX AT BE BG BR CL HR CY CZ DK EE FO FI FR DE GI GR GL GG HU IN IE IT LV LT LU MT NL NZ NO PL PT RO SG SK SI ES SE CH GB CA AU US';

/**
 * The version is that of the running app, and the country and language are empty strings, not
 * null, until they are set.
 */
export const defaultState: GlobalState = {
  appVersion: device.readableVersion,
  isStoreLoaded: false,
  seenIntro: false,
  isProductCreate: true,
  isPhotoPreviewHintDismissed: false,
  isMovePhotosHintDismissed: false,
  isTapToAddCaptionHintDismissed: false,
  detectedCountryId: null,
  errorText: '',
  country: '',
  language: '',
  welcomeDiscount: null,
  supportedCountries: SUPPORTED_COUNTRIES.split(' '),
  addedVoucher: null,
  artisticPostersOrderFlowModalDisabled: false,
  isLegacyAnnouncementShowModal: true,
  isCancelMembershipShowPopup: false,
  showCancelPlusDonePopup: false,
  isBmPlusAddLink: false,
  voucher: [],
};

/** Countries whose addresses are limited to the customer's own country. */
export const ADDRESS_LIMITATION_COUNTRIES = ['NZ', 'CA', 'AU', 'US'];
/** Where the marketing opt-in starts selected. */
export const IS_OPT_IN_BY_DEFAULT = ['US'];

/**
 * A union with one member per field, which ties the value's type to the name: { name: 'country',
 * value: 'NZ' } compiles, but the same name with true does not. The -? keeps optional fields from
 * adding undefined to the union.
 */
type FieldUpdate = {
  [K in keyof GlobalState]-?: { name: K; value: GlobalState[K] };
}[keyof GlobalState];

/** Sets any one field by its name. */
export const update = createAction<FieldUpdate>('global/UPDATE');
/**
 * For several fields in one dispatch, so subscribers never see them half updated.
 */
export const actionGlobalSetData = createAction<Partial<GlobalState>>('global/SET_DATA');
export const setStoreIsLoaded = createAction<boolean | undefined>('global/SET_STORE_IS_LOADED');
/**
 * This and the create action write the same flag with opposite values, so the one dispatched last
 * decides the editor's mode.
 */
export const setProductUpdateMode = createAction('global/SET_PRODUCT_UPDATE_MODE');
export const setProductCreateMode = createAction('global/SET_PRODUCT_CREATE_MODE');
export const setPhotoPreviewHintDismissed = createAction('global/SET_PHOTO_PREVIEW_HINT_DISMISSED');
export const setMovePhotosHintDismissed = createAction('global/SET_MOVE_PHOTOS_HINT_DISMISSED');
export const setTapToAddCaptionHintDismissed = createAction(
  'global/SET_TAP_TO_ADD_CAPTION_HINT_DISMISSED',
);
export const setDetectedCountryId = createAction<string | null>('global/SET_DETECTED_COUNTRY_ID');
/**
 * Takes no payload: the version comes from the device module.
 */
export const updateAppVersion = createAction('global/UPDATE_APP_VERSION');
export const setErrorText = createAction<string>('global/SET_ERROR_TEXT');
export const setCountry = createAction<string>('global/SET_COUNTRY');
export const setLanguage = createAction<string>('global/SET_LANGUAGE');
export const setLastCustomerDesignIdAddedToBasket = createAction<number | null | undefined>(
  'global/SET_LAST_CUSTOMER_DESIGN_ID_ADDED_TO_BASKET',
);
/**
 * The payload replaces the whole record, so the counts of other versions must be included to
 * survive.
 */
export const setPopUpDisplayCounter = createAction<Record<string, number>>(
  'global/SET_POPUP_DISPLAY_COUNTER',
);
export const setIsBmPlusWelcomeModalDisabled = createAction<boolean>(
  'global/SET_IS_BM_PLUS_WELCOME_MODAL_DISABLED',
);
export const setLegacyAnnouncementShowModal = createAction<boolean>(
  'global/SET_LEGACY_ANNOUNCEMENT_SHOW_MODAL',
);
export const setCancelMembershipShowPopup = createAction<boolean>(
  'global/SET_CANCEL_MEMBERSHIP_SHOW_POPUP',
);
export const setCancelPlusDonePopup = createAction<boolean>('global/SET_CANCEL_PLUS_DONE_POPUP');
export const setBmPlusAddLink = createAction<boolean>('global/BM_PLUS_ADD_LINK');
/**
 * Replaces the list; to add a code, dispatch the existing codes along with it.
 */
export const setVoucher = createAction<string[]>('global/VOUCHER');

/** Reducer cases that store the payload, or a fixed value, in one field. */
const put =
  <K extends keyof GlobalState>(field: K) =>
  (state: GlobalState, { payload }: { payload: GlobalState[K] }) => {
    // Assigning to the state is allowed because the toolkit hands the case a draft and builds the
    // new state from it.
    state[field] = payload;
  };
/**
 * The value is taken once, when the case is registered, and not at each dispatch. That suits
 * constants and the app version, which stays the same while the app runs.
 */
const fix =
  <K extends keyof GlobalState>(field: K, value: GlobalState[K]) =>
  (state: GlobalState) => {
    state[field] = value;
  };

/**
 * The field name given to put also checks the action: its payload type must fit that field, or the
 * case does not compile.
 */
export const globalReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(update, (state, { payload }) => {
      // The name is known only at run time, so the field is written through a computed key.
      Object.assign(state, { [payload.name]: payload.value });
    })
    .addCase(actionGlobalSetData, (state, { payload }) => {
      // The merge is shallow: lists and records in the payload replace the old ones, and fields
      // left out are kept.
      Object.assign(state, payload);
    })
    .addCase(setStoreIsLoaded, fix('isStoreLoaded', true))
    .addCase(setProductUpdateMode, fix('isProductCreate', false))
    .addCase(setProductCreateMode, fix('isProductCreate', true))
    .addCase(setPhotoPreviewHintDismissed, fix('isPhotoPreviewHintDismissed', true))
    .addCase(setMovePhotosHintDismissed, fix('isMovePhotosHintDismissed', true))
    .addCase(setTapToAddCaptionHintDismissed, fix('isTapToAddCaptionHintDismissed', true))
    .addCase(setDetectedCountryId, put('detectedCountryId'))
    .addCase(updateAppVersion, fix('appVersion', device.readableVersion))
    .addCase(setErrorText, put('errorText'))
    .addCase(setCountry, put('country'))
    .addCase(setLanguage, put('language'))
    .addCase(setLastCustomerDesignIdAddedToBasket, put('lastCustomerDesignIdAddedToBasket'))
    .addCase(setPopUpDisplayCounter, put('popupDisplayCounter'))
    .addCase(setIsBmPlusWelcomeModalDisabled, put('isBmPlusWelcomeModalDisabled'))
    .addCase(setLegacyAnnouncementShowModal, put('isLegacyAnnouncementShowModal'))
    .addCase(setCancelMembershipShowPopup, put('isCancelMembershipShowPopup'))
    .addCase(setCancelPlusDonePopup, put('showCancelPlusDonePopup'))
    .addCase(setBmPlusAddLink, put('isBmPlusAddLink'))
    .addCase(setVoucher, put('voucher')),
);
