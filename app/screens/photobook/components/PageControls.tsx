import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { colors } from '../../../common/theme/colors';
import { LayoutSelector } from '../../../components/LayoutSelector';
import type { FormatObject, PageRecord } from '../../../design/structure/record/DesignStructure';
import { tr } from '../../../localisation/tr';
import {
  type GridGeometry,
  getOuterSide,
  getPageNumber,
  PAGE_PADDING,
  pageItemPosition,
} from './gridGeometry';
import type { GridActions } from './useGridActions';

interface PageControlsProps {
  page: PageRecord;
  pageIndex: number;
  geometry: GridGeometry;
  format: FormatObject;
  isActive: boolean;
  actions: GridActions;
}

/** Around a page: the button that removes it, and below it the layouts that it can take. */
export const PageControls = memo(
  ({ page, pageIndex, geometry, format, isActive, actions }: PageControlsProps) => {
    const { isLayflat, pageWidth, pageHeight } = geometry;
    const { left, top } = pageItemPosition(geometry, pageIndex);
    return (
      <>
        {page.type !== 'cover' && (
          <Pressable
            role="button"
            aria-label={tr('view_book.remove_page', { page: getPageNumber(pageIndex, isLayflat) })}
            onPress={() => actions.current.removePage(pageIndex)}
            style={[styles.delete, { top: top - 22, [getOuterSide(pageIndex, isLayflat)]: 6 }]}
          >
            <View style={styles.deleteIcon}>
              <MaterialIcon name="close" size={18} color={colors.white} />
            </View>
          </Pressable>
        )}
        <LayoutSelector
          page={page}
          format={format}
          isEnabled={isActive}
          isLayflat={isLayflat}
          onPressLeft={() => actions.current.stepLayout(pageIndex, -1)}
          onPressRight={() => actions.current.stepLayout(pageIndex, 1)}
          style={{
            position: 'absolute',
            left: isLayflat ? pageWidth / 2 + PAGE_PADDING - 1 : left,
            top: top + pageHeight + 4,
            width: pageWidth,
          }}
        />
      </>
    );
  },
);

const styles = StyleSheet.create({
  delete: {
    position: 'absolute',
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  deleteIcon: {
    width: 24,
    height: 24,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.fontPrimaryLight3,
  },
});
