import { resetState as resetCalendarEditor } from '../../../state/calendarEditor';
import { resetData as resetCalendarEvents } from '../../../state/calendarEvents';
import { resetState as resetCardEditor } from '../../../state/cardEditor';
import { resetState as resetDesign } from '../../../state/designStructure';
import { reset as resetBackgrounds } from '../../../state/designStructureBackgrounds';
import { resetEditorState } from '../../../state/editor';
import type { AppThunk } from '../../../state/types';

/** The editors show an empty design until another one is there. */
export const resetEditorSlices = (): AppThunk => (dispatch) => {
  dispatch(resetDesign());
  dispatch(resetCardEditor());
  dispatch(resetCalendarEditor(true));
  dispatch(resetEditorState());
  dispatch(resetCalendarEvents());
  dispatch(resetBackgrounds());
};
