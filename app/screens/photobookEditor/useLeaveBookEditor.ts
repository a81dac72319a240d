/*
 * Returns one leave function and gives the same one to the back button, so both ways out save
 * alike.
 */
import { useNavigation } from '@react-navigation/native';
import { useBackButton } from '../../components/useBackButton';
import { setParams } from '../../navigation/actions';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { saveCurrentDraft } from '../../services/design/saving/drafts';
import { fitMeasuredTexts } from '../../services/design/updateTextFrameDimensions';
import { requestSaveToBackend } from '../../state/designStructure';
import { useStore } from '../../state/hooks';

/** Inside the cover, before the first page that the customer counts. */
const FIXED_PAGES = 2;

/** Keeps what was done, and shows it in the book. */
export function useLeaveBookEditor() {
  const navigation = useNavigation<ScreenProps<'PhotobookEditor'>['navigation']>();
  const { dispatch, getState } = useStore();
  function leave() {
    // Texts are fitted before the draft and the backend save are dispatched, so that both come
    // after the new sizes.
    dispatch(fitMeasuredTexts());
    dispatch(saveCurrentDraft());
    dispatch(requestSaveToBackend());
    const { pageIndex } = getState().photobookEditor;
    // Page index 5 becomes page number 3; 0 and 1 would fall below the first page and are held at
    // 0.
    setParams('ViewPhotobook', { pageNumber: Math.max(0, pageIndex - FIXED_PAGES) });
    navigation.goBack();
  }
  useBackButton(leave);
  return leave;
}
