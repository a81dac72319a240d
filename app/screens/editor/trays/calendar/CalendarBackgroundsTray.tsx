/*
 * Lists the backgrounds for the current calendar page in a horizontal row, with the page's
 * original background in front. The selectors supply the listed backgrounds and a function that
 * tells whether one is selected. A press dispatches the background together with the page index,
 * and the mark follows from the store.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { PreloadableImage } from '../../../../common/images/PreloadableImage';
import { HorizontalItemList } from '../../../../common/lists/HorizontalItemList';
import { namesOf } from '../../../../common/namesOf';
import { colors } from '../../../../common/theme/colors';
import { ThemeText } from '../../../../common/theme/ThemeText';
import { tr } from '../../../../localisation/tr';
import { setCalendarPageBackground } from '../../../../services/design/calendarThunks';
import {
  isBackgroundSelectedSelector,
  ORIGINAL_BACKGROUND,
} from '../../../../state/calendarPageSelectors';
import { calendarBackgroundsListSelector } from '../../../../state/designOptionSelectors';
import { currentPageIndexSelector } from '../../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../../state/hooks';

/**
 * The list is told that an item takes SIZE + GAP, here 80. That has to match the left margin and
 * the square in the styles below, or the list would reckon with wrong positions.
 */
const SIZE = 70;
const GAP = 10;

export function CalendarBackgroundsTray() {
  const dispatch = useDispatch();
  // Used for the press and also given to the list as extraData, so that the items are drawn again
  // when the page changes.
  const pageIndex = useSelector(currentPageIndexSelector);
  const isSelected = useSelector(isBackgroundSelectedSelector);
  const listed = useSelector(calendarBackgroundsListSelector);
  // The original takes index 0, so the first listed background has index 1 and its spoken name
  // ends in 1 without any adding. The selected flag is worked out here, which puts a change of
  // selection into the items themselves.
  const items = [ORIGINAL_BACKGROUND, ...listed].map((background, index) => ({
    background,
    index,
    selected: isSelected(background),
  }));
  return (
    <HorizontalItemList
      items={items}
      itemWidth={SIZE + GAP}
      extraData={pageIndex}
      renderItem={({ item: { background, index, selected } }) => {
        // Tells the two kinds of item apart by the property alone. It also narrows the type: pid
        // and thumbnailUrl are read just on the branch where isOriginal is false.
        const isOriginal = 'isOriginal' in background;
        const id = isOriginal ? 'orginal' : background.pid;
        const name = isOriginal
          ? tr('calendar_editor.original_background')
          : `${tr('calendar_editor.backgrounds')} ${index}`;
        return (
          <Pressable
            role="radio"
            aria-checked={selected}
            {...namesOf(`calendar_editor.background.item.${id}`, name)}
            onPress={() => dispatch(setCalendarPageBackground(pageIndex, background))}
            style={styles.item}
          >
            <View
              style={[styles.square, isOriginal && styles.original, selected && styles.selected]}
            >
              {isOriginal ? (
                <ThemeText center style={styles.text}>
                  {name}
                </ThemeText>
              ) : (
                <PreloadableImage
                  source={background.thumbnailUrl ? { uri: background.thumbnailUrl } : null}
                  resizeMode="cover"
                  style={styles.picture}
                />
              )}
            </View>
          </Pressable>
        );
      }}
    />
  );
}

/**
 * The item sets no width: its 70 come from the square and the other 10 from the margin. Since
 * selected is applied after original, the blue border replaces the black one when the original is
 * chosen.
 */
const styles = StyleSheet.create({
  item: { height: 95, marginLeft: GAP, justifyContent: 'center' },
  square: {
    width: SIZE,
    height: SIZE,
    overflow: 'hidden',
    justifyContent: 'center',
    borderRadius: 2,
    backgroundColor: colors.white,
  },
  original: { borderWidth: 1, borderColor: colors.black },
  selected: { borderWidth: 1, borderColor: colors.primaryBlue },
  text: { fontSize: 10 },
  picture: { width: '100%', height: '100%' },
});
