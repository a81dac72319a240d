/*
 * Reads single values out of the root state, nearly all from the `global` slice. Each selector
 * hands back a stored value as it is and builds no new object, so a component that uses one
 * renders again only when that value changes. The country is the one result that is chosen among
 * several places, the basket first.
 */
import type { RootState } from './types';

/** The country of the basket's address, else the chosen one, else the one that was detected. */
export const countryIdSelector = ({ cart, global }: RootState) =>
  cart.shipmentAddress && 'countryId' in cart.shipmentAddress
    ? cart.shipmentAddress.countryId
    : global.country || global.detectedCountryId;

export const popupDisplayCounterSelector = (state: RootState) => state.global.popupDisplayCounter;
export const languageSelector = (state: RootState) => state.global.language;
export const appVersionSelector = (state: RootState) => state.global.appVersion;
export const artisticPostersOrderFlowModalDisabledSelector = (state: RootState) =>
  state.global.artisticPostersOrderFlowModalDisabled;
export const isBmPlusWelcomeModalDisabledSelector = (state: RootState) =>
  state.global.isBmPlusWelcomeModalDisabled;
/** Despite its name: true shows the announcement. */
export const isLegacyAnnouncementModalDisabledSelector = (state: RootState) =>
  state.global.isLegacyAnnouncementShowModal;
export const isCancelMembershipPopupShownSelector = (state: RootState) =>
  state.global.isCancelMembershipShowPopup;
export const isCancelPlusDonePopupShownSelector = (state: RootState) =>
  state.global.showCancelPlusDonePopup;
export const isBmPlusAddLinkSelector = (state: RootState) => state.global.isBmPlusAddLink;
/**
 * Comes from the `offline` slice, not from `global`, so the actions that change the other flags
 * here have no part in it.
 */
export const onlineStateSelector = (state: RootState) => state.offline.online;
