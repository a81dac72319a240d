/*
 * Puts a page together with the tools that add, style, type, place and delete its texts. The
 * design, the selected text and whether it is being styled or typed come from the store; the form,
 * the bin and the drag state are local. A press on a text is dispatched, and the state that
 * follows decides whether the styling panel or the typing window shows. Their changes return to
 * the store as a new page record or through a thunk of the design services.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import type { Rectangle } from '../../canvas/frames/movableGeometry';
import { DesignPageView } from '../../canvas/page/DesignPageView';
import { CardTextFieldsModal } from '../../canvas/text/CardTextFieldsModal';
import { EditTextModal } from '../../canvas/text/EditTextModal';
import { editorFonts } from '../../canvas/text/editorFonts';
import { TextStylingPanel } from '../../canvas/text/TextStylingPanel';
import { textColors } from '../../canvas/text/textColors';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { updatePageLayoutFrame } from '../../design/structure/pages/pageUpdates';
import { updatePageFrameText } from '../../design/structure/pages/updateFrameText';
import type { PageRecord, TextFrameSettings } from '../../design/structure/record/DesignStructure';
import { getTextFrames } from '../../design/structure/record/frames';
import { INNER_PAGE_TEXT_COLOR } from '../../helpers/constants';
import { tr } from '../../localisation/tr';
import { addTextFrame } from '../../services/design/addTextFrame';
import { cancelTextTyping } from '../../services/design/cancelTextTyping';
import { removeTextFrame } from '../../services/design/removeTextFrame';
import { updateTextFrameDimensions } from '../../services/design/updateTextFrameDimensions';
import * as designStructure from '../../state/designStructure';
import { setPage, setTextFields } from '../../state/designStructure';
import { designStructureSelector } from '../../state/designStructureSelectors';
import {
  applyTextTypingChangesButtonPressed,
  resetMode,
  setEditedTextFrameIndex,
  textEditButtonPressed,
  textFramePressed,
} from '../../state/editor';
import {
  currentPageIndexSelector,
  currentPageSelector,
  editorStateSelector,
  isEditingTextSelector,
  isStylingTextSelector,
} from '../../state/editorSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { isAddingTextBoxSelector, textFrameCountSelector } from '../../state/textEditingSelectors';
import { openTemplate } from '../openTemplate';

const COLORS = [INNER_PAGE_TEXT_COLOR, ...textColors];
/**
 * The template that opens when the query names no design.
 */
const CARD = 'thanks-photo-landscape-stone';

/** The texts of a page with all that changes them, as the editors put them together. */
export function TextWorkbench() {
  const dispatch = useDispatch();
  // Two bare words switch a way of rendering off: "?pictures" leaves only the server side for
  // texts and "?letters" only the client side. With neither word both are on.
  const query = new URLSearchParams(location.search);
  const id = query.get('design') ?? CARD;
  // Opens the template on mounting and again only for another id, so that a mere render does not
  // replace the edits made since.
  useEffect(() => {
    dispatch(openTemplate(id, true));
  }, [dispatch, id]);

  const design = useSelector(designStructureSelector);
  const page = useSelector(currentPageSelector);
  const pageIndex = useSelector(currentPageIndexSelector);
  // The page, the panel and the typing window share this index, so they all speak of the same
  // text. It counts texts, not all frames of the layout.
  const { textFrameIndex } = useSelector(editorStateSelector);
  const isTyping = useSelector(isEditingTextSelector);
  const isStyling = useSelector(isStylingTextSelector);
  const isAdding = useSelector(isAddingTextBoxSelector);
  const textFramesCount = useSelector(textFrameCountSelector);
  // Styling and typing have their flags in the store; the form has none there, so it is opened and
  // closed here.
  const [hasForm, setHasForm] = useState(false);
  const [isMoving, setIsMoving] = useState(false);
  const [isOverBin, setIsOverBin] = useState(false);
  const bin = useRef<ViewInstance>(null);
  const [binArea, setBinArea] = useState<Rectangle>();
  const { top, bottom } = useInsets();

  // Undefined without a page or without a text at the index; the panel and the typing window
  // receive it as it is.
  const text = page?.frameTextMap?.[textFrameIndex];
  // Writes to the text that was selected in the render that made this function, which the handlers
  // of the typing window rely on. Without a page it does nothing.
  const update = (change: Partial<TextFrameSettings>) => {
    if (page) dispatch(setPage(pageIndex, updatePageFrameText(page, textFrameIndex, change)));
  };
  // The index counts texts, but updatePageLayoutFrame needs the position among all frames. In a
  // layout of photo, text, photo, text, index 1 is the second text, found at position 3. Because
  // indexOf compares by identity, getTextFrames has to return the layout's own objects and not
  // copies.
  const place = (shown: PageRecord, index: number, change: object) => {
    const frameIndex = shown.layout?.frames.indexOf(getTextFrames(shown)[index]!);
    dispatch(setPage(pageIndex, updatePageLayoutFrame(shown, frameIndex, change)));
  };
  // Gets the moving flag of the page and measures the bin on each call. The measurement arrives in
  // a callback, so binArea can be a moment behind isMoving.
  const showBin = (isShown: boolean) => {
    setIsMoving(isShown);
    // The panel below may have moved it since it was laid out.
    bin.current?.measureInWindow((x, y, width, height) => setBinArea({ x, y, width, height }));
  };
  // Serves both the bin and the panel's delete button. The index is a parameter because the text
  // dropped into the bin need not be the selected one. The mode is reset after the removal because
  // the index may now belong to no text, or to the one that followed.
  const remove = (index: number) => {
    dispatch(removeTextFrame(pageIndex, index));
    dispatch(resetMode());
  };

  // While a text is being added, the typing window has no selector for other texts. The form is
  // mounted only once the design has pages, and its key makes a new one for each draft, so that
  // entries typed for one design do not stay for the next.
  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom }]}>
      <View style={styles.tools}>
        <ThemeButton
          shrink
          secondary
          noBorder
          title={tr('photobook.undo')}
          testID="undo"
          onPress={() => dispatch(designStructure.undo())}
        />
        <ThemeButton
          shrink
          secondary
          noBorder
          title={tr('editor.add_text')}
          testID="add"
          onPress={() => dispatch(addTextFrame(pageIndex))}
        />
        <ThemeButton
          shrink
          secondary
          noBorder
          title={tr('card_editor.text_fields_modal.title')}
          testID="form"
          onPress={() => setHasForm(true)}
        />
      </View>
      <View style={styles.page}>
        <DesignPageView
          pageData={page}
          pageIndex={pageIndex}
          productTypeId={design.productTypeId}
          spotFinishId={design.spotFinishId}
          padding={16}
          shadowMode="cardEditor"
          showSamplePhotos
          showPlaceholderTexts
          frameSettings={{
            text: {
              selectedTextFrameIndex: textFrameIndex,
              enableClientSideRendering: !query.has('pictures'),
              enableServerSideRendering: !query.has('letters'),
              isMovable: true,
              isResizeable: true,
              // Sets nothing locally: the new index comes back through editorStateSelector.
              onPress: (index) => dispatch(textFramePressed(index)),
              // The page view is rendered even when there is no page, while place needs one, hence
              // the check.
              onFrameChange: (index, change) => page && place(page, index, change),
              // The view knows only the text's own index, so the page index is added here.
              onLayout: (index, size, scale) =>
                dispatch(updateTextFrameDimensions(pageIndex, index, size, scale)),
            },
          }}
          textBoxDeletionAreaLayout={binArea}
          onTextFrameDeleted={remove}
          isMovingTextFrame={showBin}
          isMovingTextFrameInDeletionArea={setIsOverBin}
        />
      </View>
      <View
        ref={bin}
        testID="bin"
        style={[styles.bin, isMoving && styles.binShown, isOverBin && styles.binOpen]}
      >
        <ThemeText small color={colors.white}>
          {tr('common.delete')}
        </ThemeText>
      </View>
      {isStyling && (
        <TextStylingPanel
          frameTextMap={text}
          fonts={editorFonts}
          colors={COLORS}
          minFontSize={7}
          maxFontSize={240}
          updateFrameTextMap={update}
          onApplyButtonPress={() => dispatch(resetMode())}
          onEditButtonPress={() => dispatch(textEditButtonPressed(textFrameIndex))}
          showDeleteTextBoxButton
          onDeleteButtonPress={() => remove(textFrameIndex)}
        />
      )}
      <EditTextModal
        visible={isTyping}
        frameTextMap={text}
        textFrameIndex={textFrameIndex}
        textFramesCount={textFramesCount}
        showTextFrameSelector={!isAdding}
        showAsHint={isAdding}
        onApplyButtonPress={(change) => {
          // The typed change is stored before typing ends, so the page behind the closing window
          // already has the new text.
          update(change);
          dispatch(applyTextTypingChangesButtonPressed());
        }}
        onCancelButtonPress={() => dispatch(cancelTextTyping())}
        onSelectTextFrame={(index, change) => {
          // The change belongs to the text being left, not to the one chosen. Since update still
          // holds the old textFrameIndex, it lands there; only then does the selection move on to
          // index.
          update(change);
          dispatch(setEditedTextFrameIndex(index));
        }}
      />
      {design.pages.length > 0 && (
        <CardTextFieldsModal
          key={design.draftId}
          visible={hasForm}
          designStructure={design}
          onRequestClose={() => setHasForm(false)}
          onApply={(pages) => dispatch(setTextFields(pages))}
        />
      )}
    </View>
  );
}

/**
 * The hidden bin keeps its 56 points of height below the page, so it can be measured before it is
 * seen and the page does not jump when a drag starts. It is faint during a drag and opaque once a
 * text is over it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.homeBackground },
  tools: { height: 50, flexDirection: 'row', justifyContent: 'space-between' },
  // A text that is thrown away lies over the bin.
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', zIndex: 1 },
  bin: {
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.alertRed,
    opacity: 0,
  },
  binShown: { opacity: 0.6 },
  binOpen: { opacity: 1 },
});
