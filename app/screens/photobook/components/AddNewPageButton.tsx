/*
 * Draws a line with a plus sign across the gap below a row of the grid, and asks the grid's
 * actions to add a page there when it is pressed.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { colors as palette } from '../../../common/designSystem/colors';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { colors } from '../../../common/theme/colors';
import { tr } from '../../../localisation/tr';
import type { GridActions } from './useGridActions';

interface AddNewPageButtonProps {
  row: number;
  rowHeight: number;
  /** Before it the new page comes. */
  nextPageIndex: number;
  /**
   * Read through current at the moment of the press, so new handlers do not force the memoised
   * button to draw again.
   */
  actions: GridActions;
}

/**
 * Half of it is subtracted from top, which puts the middle 10 below the row's end: row 0 with a
 * rowHeight of 200 gives a top of 188 and a middle of 210.
 */
const HEIGHT = 44;

/** Between a row and the next one. */
export const AddNewPageButton = memo(
  ({ row, rowHeight, nextPageIndex, actions }: AddNewPageButtonProps) => (
    <Pressable
      role="button"
      aria-label={tr('view_book.add_page')}
      onPress={() => actions.current.addPage(nextPageIndex)}
      style={[styles.row, { top: rowHeight * (row + 1) + 10 - HEIGHT / 2 }]}
    >
      <View style={styles.line} />
      <MaterialIcon name="add-circle" size={24} color={colors.primary} />
      <View style={styles.line} />
    </Pressable>
  ),
);

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: HEIGHT,
    paddingHorizontal: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
  },
  line: { flex: 1, height: 1, backgroundColor: palette.neutral20 },
});
