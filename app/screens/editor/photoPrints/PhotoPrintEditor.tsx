/*
 * Edits photo prints on the common editor screen, as a list of pages that scrolls down in two
 * columns. The wrapper around each page adds its number and a picker that steps through the
 * layouts of that page in the store. Before the customer goes on, the number of pages is held
 * against the minimum, and an alert tells how many photos are missing.
 */
import { type ReactNode, useMemo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { wholeWords } from '../../../common/wholeWords';
import { LayoutSelector } from '../../../components/LayoutSelector';
import { trCount } from '../../../localisation/trCount';
import type { ScreenProps } from '../../../navigation/ScreenProps';
import { BMAlert } from '../../../platform/alert';
import { ProductType } from '../../../products/ProductType';
import { MIN_PHOTO_PRINT_PAGES } from '../../../products/pageCounts';
import { duplicatePage, stepPrintLayout } from '../../../services/design/photoPrints';
import { pagesCountSelector } from '../../../state/designStructureSelectors';
import { currentPageIndexSelector } from '../../../state/editorSelectors';
import { useDispatch, useSelector, useStore } from '../../../state/hooks';
import { EditorScreen } from '../EditorScreen';
import { EDITOR_VERTICAL_PAGE_MARGIN } from '../pageList/EditorPage';
import { EditImagesButton } from './EditImagesButton';

function PhotoPrintLayoutPicker({ pageIndex }: { pageIndex: number }) {
  const dispatch = useDispatch();
  const page = useSelector(({ designStructure }) => designStructure.pages[pageIndex]);
  const format = useSelector(({ designStructure }) => designStructure.format?.formatObject);
  // Selecting the comparison instead of the index spares redraws: when the current page goes from
  // 2 to 5, the answer changes only for the pickers of those two.
  const isCurrent = useSelector((state) => currentPageIndexSelector(state) === pageIndex);
  // Without the page or its format there is nothing to choose from. The return stands below the
  // selectors because hooks must run on each render.
  if (!page || !format) return null;
  return (
    <LayoutSelector
      page={page}
      pageNumber={pageIndex + 1}
      format={format}
      isEnabled={isCurrent}
      onPressLeft={() => dispatch(stepPrintLayout(pageIndex, -1))}
      onPressRight={() => dispatch(stepPrintLayout(pageIndex, 1))}
      style={styles.picker}
    />
  );
}

/** Beside each column. */
const GUTTER = 20;

interface PhotoPrintPageWrapperProps {
  pageIndex: number;
  children: ReactNode;
}

/**
 * The index counts from 0: page 0 shows 1 at the left edge, page 1 shows 2 at the right. That is
 * the outer side only while there are two columns. The window width is read by a hook inside the
 * markup, so that part must not become conditional.
 */
const PhotoPrintPageWrapper = ({ pageIndex, children }: PhotoPrintPageWrapperProps) => (
  <View style={styles.print}>
    <ThemeText
      center
      size={12}
      color={colors.grey3}
      beside={useWindowDimensions().width - GUTTER}
      style={[styles.number, pageIndex % 2 === 0 ? styles.left : styles.right]}
    >
      {String(pageIndex + 1)}
    </ThemeText>
    {children}
    <PhotoPrintLayoutPicker pageIndex={pageIndex} />
  </View>
);

/**
 * Kept outside the component, so that the list gets the same object on each render.
 */
const twoInARow = {
  verticalScroll: true,
  numColumns: 2,
  interRowSpacing: 25,
  pageWrapper: PhotoPrintPageWrapper,
};

export default function PhotoPrintEditor({ route }: ScreenProps<'PhotoPrintEditor'>) {
  const { dispatch, getState } = useStore();
  // The route comes last, so an editedDesignType in its params wins over the photo print. The memo
  // keeps one object until the params change.
  const params = useMemo(
    () => ({ editedDesignType: ProductType.PhotoPrint, ...route.params }),
    [route.params],
  );

  function areEnough() {
    // Counted when asked, not when drawn. With a minimum of 10, 7 pages would give 3 missing and
    // the alert, while 12 would give -2 and let the customer go on.
    const missingPhotosCount = MIN_PHOTO_PRINT_PAGES - pagesCountSelector(getState());
    if (missingPhotosCount <= 0) return true;
    const counts = { minimalPhotosCount: MIN_PHOTO_PRINT_PAGES, missingPhotosCount };
    BMAlert(
      '',
      trCount('change_photos.not_enough_photos_warning.message', missingPhotosCount, counts),
    );
    return false;
  }

  return (
    <EditorScreen
      params={params}
      testID="photoPrintEditor"
      pageList={twoInARow}
      headerButton={!params.preview && <EditImagesButton />}
      canProceed={areEnough}
      onDuplicatePage={(pageIndex) => dispatch(duplicatePage(pageIndex))}
    />
  );
}

const styles = StyleSheet.create({
  // Each page brings margins along, which one alone on the screen needs.
  print: { marginTop: -24 },
  picker: { marginTop: -EDITOR_VERTICAL_PAGE_MARGIN - 23 },
  number: { position: 'absolute', bottom: 60, width: GUTTER, ...wholeWords },
  left: { left: 0 },
  right: { right: 0 },
});
