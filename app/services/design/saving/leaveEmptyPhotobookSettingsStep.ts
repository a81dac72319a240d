import { backAction } from '../../../navigation/actions';
import { NavigationService } from '../../../navigation/NavigationService';
import type { AppThunk } from '../../../state/types';

/** The settings of a photo book have nothing to show once the book is gone. */
export const leaveEmptyPhotobookSettingsStep = (): AppThunk => (_dispatch, getState) => {
  if (NavigationService.getLeafRouteName() !== 'PhotobookSettings') return;
  if (getState().designStructure.pages?.length) return;
  NavigationService.dispatch(backAction('Home'));
};
