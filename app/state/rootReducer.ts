import { combineReducers } from '@reduxjs/toolkit';

/** One line a slice, under its state key. */
export const reducers = {};

export const rootReducer = combineReducers(reducers);
