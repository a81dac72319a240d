import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import * as calendarEditor from '../../../state/calendarEditor';
import * as cardEditor from '../../../state/cardEditor';
import { resetEditorState } from '../../../state/editor';
import type { AppThunk } from '../../../state/types';

/** For a design that is opened as it was left: nothing of the last one's editor stays. */
export const prepareEditor =
  ({ calendarStartDate }: Pick<DesignStructure, 'calendarStartDate'>): AppThunk =>
  (dispatch) => {
    dispatch(resetEditorState());
    dispatch(cardEditor.resetState());
    dispatch(calendarEditor.resetState(true));
    dispatch(calendarEditor.setData({ calendarStartDate }));
  };
