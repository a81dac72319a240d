/*
 * Draws one page of the book, or one whole sheet of a layflat book, as an item that the platform's
 * grid can move. From the page record it works out where the photos lie and whether another one
 * fits, and hands both to GridPage together with the position for the page's index. The drawn
 * content is memoised apart from that position, so a page that merely changes places is not drawn
 * anew.
 */
import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getFrameBox } from '../../../canvas/frames/frameBox';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { colors } from '../../../common/theme/colors';
import { frameWithoutBleed } from '../../../design/structure/issues/createFrameIssue';
import { getMaxImageFramesCount } from '../../../design/structure/pages/layoutLookups';
import type { FormatObject, PageRecord } from '../../../design/structure/record/DesignStructure';
import { getImageFrames } from '../../../design/structure/record/frames';
import { isRealImage } from '../../../design/structure/record/images';
import { tr } from '../../../localisation/tr';
import { GridPage, HANDLE, type PhotoBox } from '../../../platform/photobookGrid';
import { type GridGeometry, getPageNumber, pageItemPosition } from './gridGeometry';
import { getPreviewScale, PagePreview } from './PagePreview';

/** Takes the page along. */
const PageHolder = ({ centre }: { centre: number }) => (
  <View nativeID="holder" style={[styles.holder, { left: Math.round(centre - HANDLE.width / 2) }]}>
    <MaterialIcon
      name="open-with"
      size={18}
      color={colors.fontPrimaryLight3}
      style={styles.handle}
    />
  </View>
);

/**
 * Gives one box for each image frame, in the frames' order and in the preview's pixels. The bleed
 * is taken off first, so a box covers what is left of the frame without it.
 */
function getPhotoBoxes(page: PageRecord, scale: number): PhotoBox[] {
  return getImageFrames(page).map((frame, index) => {
    const box = getFrameBox(frameWithoutBleed(frame, page.format.bleed), scale);
    // The frame's position in the list is also its place in frameImageMap. Without an entry there,
    // index -1 finds no image instead of that of another frame.
    const isFilled = isRealImage(page.images[page.frameImageMap[index]?.imageIdx ?? -1]);
    return { ...(box as PhotoBox), isFilled };
  });
}

interface AnimatedPhotobookPageProps {
  page: PageRecord;
  pageIndex: number;
  geometry: GridGeometry;
  format: FormatObject;
  productTypeId?: number;
  showPostponedIssues: boolean;
  /**
   * Passed as isEditable by the rows, so a book that cannot be edited shows no handle.
   */
  shouldShowPageHolder: boolean;
}

/** A page of the grid. It draws when it has changed itself, and glides when it moves. */
export const AnimatedPhotobookPage = memo(
  ({
    page,
    pageIndex,
    geometry,
    format,
    productTypeId,
    showPostponedIssues,
    shouldShowPageHolder,
  }: AnimatedPhotobookPageProps) => {
    const { isLayflat, pageWidth, pageHeight } = geometry;
    // A layflat item spans both halves of the sheet: a pageWidth of 150 gives 300.
    const width = pageWidth * (isLayflat ? 2 : 1);
    // Must get the same page, width and product type as PagePreview below, or the photo boxes
    // would not lie over the drawn photos.
    const scale = getPreviewScale(page, width - 1, productTypeId);
    const photos = useMemo(() => getPhotoBoxes(page, scale), [page, scale]);
    // Counts images, not frames: a page with three empty frames and one photo counts as 1 against
    // the maximum for its format and type.
    const allowFrameAddition = useMemo(
      () =>
        page.images.filter(isRealImage).length <
        getMaxImageFramesCount(format, page.type, isLayflat, page),
      [page, format, isLayflat],
    );
    // Moved, the page keeps its picture.
    const content = useMemo(
      () => (
        <>
          <PagePreview
            page={page}
            width={width - 1}
            productTypeId={productTypeId}
            showPostponedIssues={showPostponedIssues}
          />
          {shouldShowPageHolder && <PageHolder centre={width / 2} />}
        </>
      ),
      [page, productTypeId, showPostponedIssues, shouldShowPageHolder, width],
    );
    // After a move from index 4 to 6, the index, the label and the box are new, while photos and
    // content stay the same objects.
    return (
      <GridPage
        nativeID="photobookPage"
        testID={`photobook.page.${pageIndex}`}
        accessibilityLabel={tr('view_book.page', { page: getPageNumber(pageIndex, isLayflat) })}
        index={pageIndex}
        allowFrameAddition={allowFrameAddition}
        photos={photos}
        box={{ ...pageItemPosition(geometry, pageIndex), width, height: pageHeight }}
      >
        {content}
      </GridPage>
    );
  },
);

/**
 * The holder's size comes from HANDLE, whose width PageHolder also halves to centre it. The icon
 * inside is a disc: 28 wide and high, with a radius of 14.
 */
const styles = StyleSheet.create({
  holder: {
    position: 'absolute',
    ...HANDLE,
    alignItems: 'center',
    justifyContent: 'center',
    zIndex: 51,
  },
  handle: {
    width: 28,
    borderRadius: 14,
    lineHeight: 28,
    textAlign: 'center',
    backgroundColor: colors.white,
    boxShadow: '0 1px 4px rgba(0, 57, 75, 0.35)',
  },
});
