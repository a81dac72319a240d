import { searchHistorySelector, setSearchHistory } from '../../state/globalTemporary';
import type { AppThunk } from '../../state/types';

const LONGEST_HISTORY = 5;

/** Keeps what the customer searched for, to offer it again. A known text stays where it is. */
export const recordSearch =
  (keyword: string): AppThunk =>
  (dispatch, getState) => {
    const history = searchHistorySelector(getState()) ?? [];
    if (history.includes(keyword)) return;
    dispatch(setSearchHistory([keyword, ...history].slice(0, LONGEST_HISTORY)));
  };
