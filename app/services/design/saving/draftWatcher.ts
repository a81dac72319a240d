import type { UnknownAction } from '@reduxjs/toolkit';
import * as designStructure from '../../../state/designStructure';
import type { StartAppListening } from '../../../state/listeners';
import { autoSaveDraftSaga } from './drafts';

const designActions: readonly string[] = Object.values(designStructure.actionTypes);

export const isDesignAction = (action: UnknownAction) => designActions.includes(action.type);

/** Keeps the design being edited on this phone, from the first screen on. */
export function draftWatcher(startListening: StartAppListening) {
  startListening({
    predicate: isDesignAction,
    effect: (action, { dispatch }) => dispatch(autoSaveDraftSaga(action)),
  });
}
