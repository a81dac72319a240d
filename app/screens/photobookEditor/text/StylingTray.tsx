/*
 * Connects the text styling panel to the text selected in the editor. The panel is given the look
 * worked out by applyLastTextFrameSettings, the same one on which changeText builds when a change
 * comes back, so what is shown and what is stored start from one look. A change travels through
 * updateTextStylingFrameTextMap into the stored page, and the selectors then bring the new text
 * here. Pressing edit only switches the editor's mode to typing.
 */
import { useEffect } from 'react';
import { editorFonts, photoBookFonts } from '../../../canvas/text/editorFonts';
import { TextStylingPanel } from '../../../canvas/text/TextStylingPanel';
import { textColors } from '../../../canvas/text/textColors';
import { FloatingTrayContainer } from '../../../common/FloatingTrayContainer';
import { INNER_PAGE_TEXT_COLOR } from '../../../design/structure/record/textDefaults';
import { toggleTitleOnSpine } from '../../../services/design/layoutThunks';
import {
  isLayflatDesignStructure,
  showTextOnSpineSelector,
} from '../../../state/designStructureSelectors';
import { useSelector } from '../../../state/hooks';
import { PhotobookEditorPageMode } from '../../../state/photobookEditor';
import type { RootState } from '../../../state/types';
import { isCoverSelector, stalePageDataSelector } from '../bookSelectors';
import { BOTTOM_TRAY_MODES } from '../tray/BOTTOM_TRAY_MODES';
import { setTrayMode } from '../tray/setTrayMode';
import type { PhotobookEditor } from '../usePhotobookEditor';
import {
  applyLastTextFrameSettings,
  onEditSelectedTextFramePress,
  updateTextStylingFrameTextMap,
} from './textOperations';

/** Points. */
const MIN_FONT_SIZE = 7;
const MAX_FONT_SIZE = 90;

/**
 * Undefined both when there is no page and when the index points past its texts; the component
 * treats the two alike.
 */
const selectedTextSelector = (state: RootState) =>
  stalePageDataSelector(state)?.frameTextMap[state.photobookEditor.textFrameIndex];

/** The colour that the text has comes first, then the one with which captions begin. */
function getColors(isCover: boolean, color?: string) {
  const offered = isCover ? textColors : [INNER_PAGE_TEXT_COLOR, ...textColors];
  // A Set keeps the place of the first occurrence, so a colour that is offered anyway moves to the
  // front and isn't listed twice: C with A, B, C gives C, A, B.
  return color ? [...new Set([color, ...offered])] : offered;
}

/** How the chosen text looks. */
export function StylingTray({ editor }: { editor: PhotobookEditor }) {
  const text = useSelector(selectedTextSelector);
  const isCover = useSelector(isCoverSelector);
  const isLayflat = useSelector(isLayflatDesignStructure);
  const canHaveTextOnSpine = useSelector(showTextOnSpineSelector);
  const isTitleShownOnSpine = useSelector(
    (state) => !!stalePageDataSelector(state)?.isTitleShownOnSpine,
  );
  // A page without any has nothing to style.
  useEffect(() => {
    // Changing the tray's mode alters state outside this component, so it waits for an effect and
    // doesn't happen while rendering.
    if (!text) setTrayMode(editor, BOTTOM_TRAY_MODES.photos);
  }, [text, editor]);
  // Covers the render before the effect has moved the tray on. It has to stay below the hooks,
  // which must run in the same order on each render.
  if (!text) return null;

  return (
    <FloatingTrayContainer>
      <TextStylingPanel
        frameTextMap={applyLastTextFrameSettings(editor.getState(), text)}
        fonts={isLayflat ? editorFonts : photoBookFonts}
        colors={getColors(isCover, text.color)}
        minFontSize={MIN_FONT_SIZE}
        maxFontSize={MAX_FONT_SIZE}
        updateFrameTextMap={(change) => updateTextStylingFrameTextMap(editor, change)}
        onEditButtonPress={() => onEditSelectedTextFramePress(editor)}
        pageMode={isCover ? PhotobookEditorPageMode.COVER : PhotobookEditorPageMode.INNER}
        isTitleShownOnSpineHidden={isLayflat}
        isTitleShownOnSpine={isTitleShownOnSpine}
        canHaveTextOnSpine={canHaveTextOnSpine}
        toggleTitleOnSpine={(isShown) => editor.dispatch(toggleTitleOnSpine(isShown))}
      />
    </FloatingTrayContainer>
  );
}
