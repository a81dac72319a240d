/*
 * Dispatches four resets in a row, for the design, the editor's state, the calendar events and the
 * backgrounds, so that these slices hold nothing of the previous design when the next one is
 * loaded.
 */
import { resetData as resetCalendarEvents } from '../../../state/calendarEvents';
import * as designStructure from '../../../state/designStructure';
import * as designStructureBackgrounds from '../../../state/designStructureBackgrounds';
import { resetEditorState } from '../../../state/editor';
import type { AppThunk } from '../../../state/types';

/** The editors show an empty design until another one is there. */
export const resetEditorSlices = (): AppThunk => (dispatch) => {
  dispatch(designStructure.resetState());
  dispatch(resetEditorState());
  dispatch(resetCalendarEvents());
  dispatch(designStructureBackgrounds.reset());
};
