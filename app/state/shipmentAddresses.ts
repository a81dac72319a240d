import { createAction, createReducer, createSelector } from '@reduxjs/toolkit';
import type { GlobalState } from './global';
import { mergeKnownFields } from './mergeKnownFields';

export interface ShipmentAddress {
  shipmentAddressId: number;
  /** Where parcels go unless the customer says otherwise. */
  isDefault?: boolean;
  firstName?: string | null;
  lastName?: string | null;
  addressLine1?: string | null;
  /** In New Zealand the suburb. */
  addressLine2?: string | null;
  zip?: string | null;
  city?: string | null;
  countryId: string;
  /** In the United States, Brazil and India. */
  stateId?: string | null;
  /** In Canada. */
  provinceId?: string | null;
  /** In Australia: a key of `AU_ZONES`. */
  australiaZoneId?: number | null;
  /** With its plus sign. */
  phonePrefix?: string | null;
  phoneNumber?: string | null;
  /** The Italian tax code. */
  codiceFiscale?: string | null;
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

type Wide = { shipmentAddresses: ShipmentAddressesState; global: GlobalState };

/** Addresses to which the shop delivers. */
export const filterSupported = (
  addresses: readonly ShipmentAddress[] | null | undefined,
  supportedCountries: readonly string[],
) => (addresses ?? []).filter(({ countryId }) => supportedCountries.includes(countryId));

export const shipmentAddressesSelectors = {
  getShipmentAddressesList: createSelector(
    ({ shipmentAddresses }: Wide) => shipmentAddresses.list,
    ({ global }: Wide) => global.supportedCountries,
    filterSupported,
  ),
};
