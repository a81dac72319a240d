import { createAction, createReducer } from '@reduxjs/toolkit';
import { mergeKnownFields } from './mergeKnownFields';

/** One of the customer's addresses, as the shop sends it. */
export interface ShipmentAddress {
  shipmentAddressId: number;
  countryId: string;
  phonePrefix?: string | null;
  phoneNumber?: string | null;
  [field: string]: unknown;
}

export interface ShipmentAddressesState {
  isLoading: boolean;
  list: ShipmentAddress[];
}

export const defaultState: ShipmentAddressesState = { isLoading: false, list: [] };

export const setData = createAction<Partial<ShipmentAddressesState>>('shipmentAddress/SET_DATA');
export const reset = createAction('shipmentAddress/RESET');

export const shipmentAddressesReducer = createReducer(defaultState, (builder) =>
  builder.addCase(setData, mergeKnownFields).addCase(reset, () => defaultState),
);
