import { combineReducers } from '@reduxjs/toolkit';
import { abTestsReducer } from './abTests';
import { backgroundFetchReducer } from './backgroundFetch';
import { backgroundUploadReducer } from './backgroundUpload';
import { cartReducer } from './cart';
import { draftReducer } from './draft';
import { forceAppUpdateReducer } from './forceAppUpdate';
import { formReducer } from './form';
import { globalReducer } from './global';
import { globalTemporaryReducer } from './globalTemporary';
import { guestReducer } from './guest';
import { notificationsReducer } from './notifications';
import { offlineReducer } from './offline';
import { shipmentAddressesReducer } from './shipmentAddresses';
import { userReducer } from './user';

/**
 * One line a slice, under its state key. A slice outlives a restart only when
 * `persistence/whitelist.ts` names it.
 */
export const reducers = {
  user: userReducer,
  guest: guestReducer,
  form: formReducer,
  cart: cartReducer,
  global: globalReducer,
  draft: draftReducer,
  shipmentAddresses: shipmentAddressesReducer,
  forceAppUpdate: forceAppUpdateReducer,
  abTests: abTestsReducer,
  backgroundUpload: backgroundUploadReducer,
  backgroundFetch: backgroundFetchReducer,
  notifications: notificationsReducer,
  globalTemporary: globalTemporaryReducer,
};

export const rootReducer = combineReducers({ ...reducers, offline: offlineReducer });
