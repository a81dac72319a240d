/*
 * Surrounds a print, given as children, with its number and a layout picker. The picker finds its
 * page in the store by the index and dispatches a step of -1 or 1 for it, so the wrapper needs no
 * more than that index.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { wholeWords } from '../../../common/wholeWords';
import { LayoutSelector } from '../../../components/LayoutSelector';
import { stepPrintLayout } from '../../../services/design/photoPrints';
import { currentPageIndexSelector } from '../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import { EDITOR_VERTICAL_PAGE_MARGIN } from '../pageList/EditorPage';

function PhotoPrintLayoutPicker({ pageIndex }: { pageIndex: number }) {
  const dispatch = useDispatch();
  const page = useSelector(({ designStructure }) => designStructure.pages[pageIndex]);
  const format = useSelector(({ designStructure }) => designStructure.format?.formatObject);
  // Yields only true or false, so a change of the current page redraws just the pickers for which
  // the answer turns.
  const isCurrent = useSelector((state) => currentPageIndexSelector(state) === pageIndex);
  // Nothing is shown for a page that is gone or while the format is unknown; the print and its
  // number stay.
  if (!page || !format) return null;
  return (
    <LayoutSelector
      page={page}
      format={format}
      isEnabled={isCurrent}
      onPressLeft={() => dispatch(stepPrintLayout(pageIndex, -1))}
      onPressRight={() => dispatch(stepPrintLayout(pageIndex, 1))}
      style={styles.picker}
    />
  );
}

interface PhotoPrintPageWrapperProps {
  pageIndex: number;
  children: ReactNode;
}

/** A print with its number at the outer side of its column, and its layouts below. */
export const PhotoPrintPageWrapper = ({ pageIndex, children }: PhotoPrintPageWrapperProps) => (
  <View style={styles.print}>
    {children}
    <ThemeText
      center
      size={12}
      color={colors.grey3}
      maxFontSizeMultiplier={1.3}
      style={[styles.number, pageIndex % 2 === 0 ? styles.left : styles.right]}
    >
      {pageIndex + 1}
    </ThemeText>
    <PhotoPrintLayoutPicker pageIndex={pageIndex} />
  </View>
);

/**
 * The picker is drawn up by the page margin and 23 more, so it follows when that margin changes.
 * Both sides share one style for the number and differ only in the edge.
 */
const styles = StyleSheet.create({
  // Each page brings margins along, which one alone on the screen needs.
  print: { marginTop: -24 },
  picker: { marginTop: -EDITOR_VERTICAL_PAGE_MARGIN - 23 },
  number: { position: 'absolute', bottom: 60, width: 20, ...wholeWords },
  left: { left: 0 },
  right: { right: 0 },
});
