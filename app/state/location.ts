/*
 * Caches geocoder results so that a place already looked up can be read from the state. Whoever
 * stores a result builds its key with `getPlaceKey`, and `placeSelector` finds it by the same key.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { withFields } from '../design/structure/record/records';
import type { RootState } from './types';

export interface PlaceRecord {
  country?: string;
  city?: string;
  address?: string;
}

export interface Coordinates {
  latitude?: number;
  longitude?: number;
}

/** Places that the shop's geocoder has found, by `getPlaceKey`. */
export type LocationState = Record<string, PlaceRecord>;

export const set = createAction<LocationState>('location/SET');
export const clear = createAction('location/CLEAR');

export const defaultState: LocationState = {};

export const locationReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(set, (state, { payload }) => withFields(state, payload))
    .addCase(clear, () => defaultState),
);

/**
 * Fixed decimals make equal positions give equal text: 52.1 and 4.25 become
 * '52.1000000,4.2500000'. Changing the precision would orphan the entries stored before.
 */
export const getPlaceKey = ({ latitude = 0, longitude = 0 }: Coordinates) =>
  `${latitude.toFixed(7)},${longitude.toFixed(7)}`;

/**
 * Undefined also when the coordinates are given but their place hasn't been stored yet.
 */
export const placeSelector = (state: RootState, coordinates?: Coordinates | null) =>
  coordinates?.latitude ? state.location[getPlaceKey(coordinates)] : undefined;
