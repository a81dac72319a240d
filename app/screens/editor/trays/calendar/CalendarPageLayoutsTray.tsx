/*
 * Lists the layouts for the current calendar page as small outlines in a horizontal row. The
 * selectors supply the layouts and a function that tells which one is selected. A press dispatches
 * the layout with the page index, and the border colour follows from the store.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { LayoutIcon } from '../../../../common/icons/LayoutIcon';
import { HorizontalItemList } from '../../../../common/lists/HorizontalItemList';
import { namesOf } from '../../../../common/namesOf';
import { colors } from '../../../../common/theme/colors';
import { tr } from '../../../../localisation/tr';
import { setCalendarPageLayout } from '../../../../services/design/calendarThunks';
import {
  isPageLayoutSelectedSelector,
  pageLayoutsSelector,
} from '../../../../state/calendarPageSelectors';
import { currentPageIndexSelector } from '../../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../../state/hooks';

/**
 * Item width and left margin together make the 80 that the list is given as itemWidth. If one of
 * them changes, the styles and the list must stay in step.
 */
const SIZE = 70;
const GAP = 10;

export function CalendarPageLayoutsTray() {
  const dispatch = useDispatch();
  const pageIndex = useSelector(currentPageIndexSelector);
  const isSelected = useSelector(isPageLayoutSelectedSelector);
  // The index serves the spoken name, where 1 is added so that counting starts at 1.
  const items = useSelector(pageLayoutsSelector).map((layout, index) => ({
    layout,
    index,
    selected: isSelected(layout),
  }));
  // The longer side of an outline gets SIZE. A layout of 300 by 200 is drawn 70 * 200 / 300, about
  // 47 high, and one of 200 by 300 is drawn 70 high.
  return (
    <HorizontalItemList
      items={items}
      itemWidth={SIZE + GAP}
      extraData={pageIndex}
      renderItem={({ item: { layout, index, selected } }) => (
        <Pressable
          role="radio"
          aria-checked={selected}
          {...namesOf(
            `calendar_editor.background.item.${layout.name}`,
            `${tr('calendar_editor.layouts')} ${index + 1}`,
          )}
          onPress={() => dispatch(setCalendarPageLayout(pageIndex, layout))}
          style={styles.item}
        >
          <View style={[styles.layout, selected && styles.selected]}>
            <LayoutIcon
              layout={layout}
              height={(SIZE * layout.height) / Math.max(layout.width, layout.height)}
              color={colors.layoutPreviewFrameBackground}
            />
          </View>
        </Pressable>
      )}
    />
  );
}

/**
 * The width is fixed because outlines differ in width. A narrow one is centred in its 70 and does
 * not pull the next items closer.
 */
const styles = StyleSheet.create({
  item: {
    width: SIZE,
    height: 95,
    marginLeft: GAP,
    alignItems: 'center',
    justifyContent: 'center',
  },
  layout: {
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: colors.layoutPreviewBorder,
    backgroundColor: colors.white,
  },
  selected: { borderColor: colors.selectedBorder },
});
