/*
 * Draws one page of the book for editing and connects its gestures to the store. The page record
 * is read by index; margin and scale follow from it, the window and the given height, and the same
 * scale goes to the page, its issue markers and the cover's sides. Moved or resized frames are
 * worked out from that record and stored as a whole new page, while presses and drags go to the
 * text, crop and drag operations. A drop target around the canvas takes photos meant for the page
 * as a whole.
 */
import { memo, useMemo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { DesignPage } from '../../../canvas/page/DesignPage';
import type { TextFrameOptions } from '../../../canvas/page/DesignPageProps';
import { getShadowRadius } from '../../../common/ShadowBox';
import { ThemeText } from '../../../common/theme/ThemeText';
import { DesignIssueMarkers } from '../../../components/DesignIssueMarkers';
import {
  resizeImageFrame,
  resizeTextFrame,
  scaleTextFrame,
} from '../../../design/structure/pages/frameChanges';
import { getMaxImageFramesCount } from '../../../design/structure/pages/layoutLookups';
import type { PageRecord } from '../../../design/structure/record/DesignStructure';
import { getImageFramesCount } from '../../../design/structure/record/frames';
import { mm2px } from '../../../design/structure/record/mm2px';
import { tr } from '../../../localisation/tr';
import { DropTarget } from '../../../platform/dragAndDrop';
import { updateTextFrameDimensions } from '../../../services/design/updateTextFrameDimensions';
import { setPage } from '../../../state/designStructure';
import {
  isLayflatDesignStructure,
  pagesSelector,
  productTypeIdSelector,
} from '../../../state/designStructureSelectors';
import { PhotoExchangeEvent } from '../../../state/editor';
import { useSelector } from '../../../state/hooks';
import { PhotobookEditorMode } from '../../../state/photobookEditor';
import {
  onDraggedOverPage,
  onDraggedOverPhotoFrame,
  onDroppedOnPage,
  onDroppedOnPhotoFrame,
} from '../drag/dragOperations';
import { PageHint } from '../text/PageHint';
import { onTextFramePress } from '../text/textOperations';
import type { PhotobookEditor } from '../usePhotobookEditor';
import { CoverSides } from './CoverSides';
import { onPhotoFramePress } from './crop';
import { getPageMargin, getPageScale } from './pageGeometry';

/** Before its frames, but only along its edges, where a photo gets a frame of its own. */
const DROP_PRIORITY = 100;
/**
 * Goes to the drop target while the page can take another photo; otherwise it gets 0.
 */
const EDGES = 0.3;
/**
 * Taken off the hint's space, so that the shadow isn't counted as free room. With a height of 500,
 * a page drawn 400 high and a shadow of 10, the hint gets (500 - 400) / 2 - 10 = 40.
 */
const SHADOW = getShadowRadius('cardEditor');

/**
 * Builds the handlers around the page of the current render. A frame change starts from that
 * record and replaces the stored page, so handlers kept from an older render would write old
 * content back.
 */
function getTextOptions(
  editor: PhotobookEditor,
  page: PageRecord,
  pageIndex: number,
  isMovable: boolean,
): TextFrameOptions {
  const store = (changed: PageRecord) => editor.dispatch(setPage(pageIndex, changed));
  return {
    enableServerSideRendering: true,
    enableClientSideRendering: true,
    isWidthFixed: true,
    isMovable,
    isMovableVerticalOnly: isMovable,
    onPress: (index) => onTextFramePress(editor, page, index),
    onFrameChange: (index, box) => store(resizeTextFrame(page, index, box)),
    onFrameScaled: (index, factor) => store(scaleTextFrame(page, index, factor)),
    // Measured sizes are passed on with the page's and the frame's index, not as a changed copy of
    // the page captured here.
    onLayout: (index, size, at) =>
      editor.dispatch(updateTextFrameDimensions(pageIndex, index, size, at, false, true)),
  };
}

interface BookPageProps {
  editor: PhotobookEditor;
  pageIndex: number;
  /**
   * Pages beside the one in front may be rendered, too; they show no selected text.
   */
  isCurrent: boolean;
  /** The room that the page has. */
  height: number;
  /** Of the page in front. */
  zoomScale: number;
}

/** A page as the customer works on it; beside the cover, the book's other sides. */
export const BookPage = memo(
  ({ editor, pageIndex, isCurrent, height, zoomScale }: BookPageProps) => {
    // Undefined once the index lies beyond the design's pages, for instance when the last page was
    // removed and the list hasn't moved on yet.
    const page = useSelector((state) => pagesSelector(state)[pageIndex]);
    const format = useSelector(({ designStructure }) => designStructure.format?.formatObject);
    const productTypeId = useSelector(productTypeIdSelector);
    const isLayflat = useSelector(isLayflatDesignStructure);
    const staticElements = useSelector(
      ({ designStructure }) => designStructure.staticElements?.[pageIndex],
    );
    // Here -1 stands for no selection. Pages that aren't in front get the same -1 whichever text
    // is selected, so a new selection doesn't render them again.
    const selectedText = useSelector(({ photobookEditor: { mode, textFrameIndex } }) =>
      isCurrent && mode === PhotobookEditorMode.TEXT_STYLING ? textFrameIndex : -1,
    );
    const showPostponedIssues = useSelector((state) => state.photobookEditor.showPostponedIssues);
    const window = useWindowDimensions();

    // Goes by position, not by the editor's mode: the first page of the design is the one that the
    // cover mode shows.
    const isCover = pageIndex === 0;
    // The limit for photo frames on this type of page in this format. It stays 0 until page and
    // format are there, so that the page offers no room for a further photo before that.
    const mostPhotos = useMemo(
      () =>
        page && format
          ? getMaxImageFramesCount(format, page.type, isLayflat, isCover ? page : undefined)
          : 0,
      [format, page, isLayflat, isCover],
    );
    // Has to come after the hooks: React needs the same hooks in the same order at each render,
    // also when the page is gone.
    if (!page) return null;

    // If the limit is 4, a page with 3 frames can take another and one with 4 can't; a layflat
    // cover can't at any count. This sets the page's own drop area alone, as the frames' drop
    // handlers don't ask for it.
    const canTakePhoto = getImageFramesCount(page.layout) < mostPhotos && !(isCover && isLayflat);
    const margin = getPageMargin(page, isCover, isLayflat);
    // Two fits are worked out, one from the window and the margin, one from the given height, and
    // the smaller counts. So the page shrinks to whichever room runs out first.
    const scale = getPageScale(page, margin, window, height);

    return (
      <View style={[styles.room, { height }]}>
        <View>
          {isCover && <CoverSides scale={scale} />}
          <DropTarget
            priority={DROP_PRIORITY}
            droppableFrameSize={canTakePhoto ? EDGES : 0}
            onDraggedOverTarget={({ nativeEvent }) => onDraggedOverPage(editor, nativeEvent)}
            onDroppedOnTarget={({ nativeEvent }) => onDroppedOnPage(editor, pageIndex, nativeEvent)}
          >
            <DesignPage
              pageData={page}
              pageIndex={pageIndex}
              scale={scale}
              isPhotoOutsideVisibleAreVisible
              nativeID="designEditorPage"
              designEditorMode
              showPlaceholderTexts
              showTextPlaceholderIcon={!isCover}
              showEmptyPhotoFrames={isCover}
              zoomScale={zoomScale}
              productTypeId={productTypeId}
              staticElements={staticElements}
              shadowMode="cardEditor"
              frameSettings={{
                text: {
                  ...getTextOptions(editor, page, pageIndex, isCover || isLayflat),
                  ...(isCover && { frameBackgroundColor: 'rgba(0,0,0,0.2)' }),
                  selectedTextFrameIndex: selectedText,
                },
              }}
              onPressPhoto={(index) => onPhotoFramePress(editor, index)}
              onImageFrameChange={(index, box) =>
                editor.dispatch(setPage(pageIndex, resizeImageFrame(page, index, box)))
              }
              getDragArgumentsForPhotoFrame={(index, uri) =>
                new PhotoExchangeEvent(index, uri ?? '', 'PagePhoto')
              }
              onDraggedOverPhotoFrame={(index, event) =>
                onDraggedOverPhotoFrame(editor, index, event)
              }
              onDroppedOnPhotoFrame={(index, _photo, event) =>
                onDroppedOnPhotoFrame(editor, pageIndex, index, event)
              }
            >
              <DesignIssueMarkers
                pageData={page}
                scale={scale}
                productTypeId={productTypeId ?? undefined}
                showPostponedIssues={showPostponedIssues}
                onIconPress={({ frameType, frameIndex }) =>
                  frameType === 'text'
                    ? onTextFramePress(editor, page, frameIndex)
                    : onPhotoFramePress(editor, frameIndex)
                }
              />
            </DesignPage>
          </DropTarget>
          <PageHint
            editor={editor}
            page={page}
            isCover={isCover}
            space={(height - mm2px(page.format.visible_height, scale)) / 2 - SHADOW}
          />
        </View>
        {!page.layout?.frames.length && (
          <ThemeText tiny center>
            {tr('card_editor.not_editable')}
          </ThemeText>
        )}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  room: { alignItems: 'center', justifyContent: 'center' },
});
