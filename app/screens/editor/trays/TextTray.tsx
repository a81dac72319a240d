/*
 * Connects the text styling panel to the text frame selected on the current page. Style changes go
 * to the screen's `styleTexts` if the editor context has one, else they are worked into a copy of
 * the page's data and dispatched with `setPage`. Editing follows the same pattern with
 * `onTextFramePress`. Applying and deleting both end by resetting the mode.
 */
import { View } from 'react-native';
import { editorFonts } from '../../../canvas/text/editorFonts';
import { TextStylingPanel } from '../../../canvas/text/TextStylingPanel';
import { textColors } from '../../../canvas/text/textColors';
import { FloatingTrayContainer } from '../../../common/FloatingTrayContainer';
import { useInsets } from '../../../common/useInsets';
import { updatePageFrameText } from '../../../design/structure/pages/updateFrameText';
import { INNER_PAGE_TEXT_COLOR } from '../../../design/structure/record/textDefaults';
import { removeTextFrame } from '../../../services/design/removeTextFrame';
import { isSpotFinishChosenSelector } from '../../../state/designOptionSelectors';
import { setPage } from '../../../state/designStructure';
import { textEditButtonPressed } from '../../../state/editor';
import { maxFontSizeSelector } from '../../../state/editorCapabilities';
import {
  currentPageIndexSelector,
  currentPageSelector,
  textFrameIndexSelector,
} from '../../../state/editorSelectors';
import { shouldShowDeleteTextBoxButtonSelector } from '../../../state/editorTraySelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import { useEditor } from '../EditorContext';

/**
 * The default text colour comes first, before the general palette.
 */
const COLORS = [INNER_PAGE_TEXT_COLOR, ...textColors];
/** Points. */
const MIN_FONT_SIZE = 7;

export function TextTray() {
  const dispatch = useDispatch();
  const { resetMode, tellRemoved, onTextFramePress, styleTexts } = useEditor();
  const { bottom } = useInsets();
  const page = useSelector(currentPageSelector);
  const pageIndex = useSelector(currentPageIndexSelector);
  // A negative index, as when no frame is selected, becomes 0, so the panel then works on the
  // first text frame: -1 gives 0, while 2 stays 2.
  const textFrameIndex = Math.max(0, useSelector(textFrameIndexSelector));
  const mayDelete = useSelector(shouldShowDeleteTextBoxButtonSelector);
  const isFoilChosen = useSelector(isSpotFinishChosenSelector);
  if (!page) return null;
  // There may be no text at this index, hence the `text?.foil` below. With a spot finish chosen
  // and foil on this text, the panel gets an empty colour list; either condition alone leaves the
  // colours in place.
  const text = page.frameTextMap[textFrameIndex];

  return (
    <FloatingTrayContainer>
      <TextStylingPanel
        frameTextMap={text}
        colors={isFoilChosen && text?.foil ? [] : COLORS}
        fonts={editorFonts}
        minFontSize={MIN_FONT_SIZE}
        maxFontSize={maxFontSizeSelector()}
        updateFrameTextMap={
          styleTexts ??
          ((change) =>
            dispatch(setPage(pageIndex, updatePageFrameText(page, textFrameIndex, change))))
        }
        onApplyButtonPress={resetMode}
        onEditButtonPress={() =>
          onTextFramePress
            ? onTextFramePress(pageIndex, textFrameIndex)
            : dispatch(textEditButtonPressed(textFrameIndex))
        }
        showDeleteTextBoxButton={mayDelete}
        onDeleteButtonPress={() => {
          // The removal uses the indexes of this render and comes before the mode is reset. Its
          // result is kept because the message may follow only if a frame was really removed,
          // whereas the mode is reset either way.
          const isRemoved = dispatch(removeTextFrame(pageIndex, textFrameIndex));
          resetMode();
          if (isRemoved) tellRemoved('text');
        }}
      />
      <View style={{ height: bottom }} />
    </FloatingTrayContainer>
  );
}
