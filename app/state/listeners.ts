/*
 * Creates the listener middleware with which watchers react to actions; errors thrown in their
 * effects go to `logWatcherError`.
 */
import { createListenerMiddleware, type TypedStartListening } from '@reduxjs/toolkit';
import { logWatcherError } from './logWatcherError';
import type { AppDispatch, RootState } from './types';

export type StartAppListening = TypedStartListening<RootState, AppDispatch>;

export const listenerMiddleware = createListenerMiddleware({ onError: logWatcherError });
/**
 * The cast only adds the store's types; at run time it is the same function.
 */
export const startAppListening = listenerMiddleware.startListening as StartAppListening;
