import type { Store } from '@reduxjs/toolkit';
import * as redux from 'react-redux';
import type { AppDispatch, RootState } from './types';

/** For a selector that gathers several values in a record. */
export const { shallowEqual } = redux;

/** The hooks of react-redux, told what this store holds and that it takes thunks. */
export const useDispatch = redux.useDispatch.withTypes<AppDispatch>();
export const useSelector = redux.useSelector.withTypes<RootState>();
export const useStore = redux.useStore.withTypes<Store<RootState> & { dispatch: AppDispatch }>();
