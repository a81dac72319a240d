/*
 * Draws the heading of a day in the photo list, as plain text when one photo is wanted and
 * otherwise as a checkbox for the whole day. It is memoised on the mark and the section alone, so
 * a new handler or a change of mode does not redraw it by itself. Handlers passed in must
 * therefore stay valid after later renders.
 */
import { memo } from 'react';
import { Platform, Pressable, StyleSheet, View } from 'react-native';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { dateMmmmDdYyyy, parseLocalDay } from '../../../localisation/formatLocalizedDate';
import type { PhotoDaySection } from '../../../state/storagePhotoSelection';

interface DaySectionHeaderProps {
  section: PhotoDaySection;
  /**
   * The day in the form that parseLocalDay reads; it is turned into a localised date for display
   * and used unchanged in the test id.
   */
  title: string;
  /** Every photo of the day is. */
  isSelected: boolean;
  singlePhotoSelection?: boolean;
  /**
   * Receives the mark as it was before the tap, so true means that the day was fully selected.
   */
  onSectionPressed: (section: PhotoDaySection, isSelected: boolean) => void;
}

/**
 * The list multiplies this by the letter scale to place its rows, so the height drawn here and the
 * height reckoned there have to agree.
 */
export const DAY_HEADER_HEIGHT = 48;

/** The day of the photos below it; a tap selects them all. */
export const DaySectionHeader = memo(
  ({
    section,
    title,
    isSelected,
    singlePhotoSelection,
    onSectionPressed,
  }: DaySectionHeaderProps) => {
    // Only the plain form is announced as a heading; in the other form the text is the label of
    // the checkbox around it.
    const day = (
      <ThemeText bold role={singlePhotoSelection ? 'heading' : undefined} style={styles.day}>
        {dateMmmmDdYyyy(parseLocalDay(title))}
      </ThemeText>
    );
    if (singlePhotoSelection) return <View style={styles.row}>{day}</View>;
    return (
      <Pressable
        role="checkbox"
        aria-checked={isSelected}
        testID={`day.${title}`}
        onPress={() => onSectionPressed(section, isSelected)}
        style={styles.row}
      >
        {day}
        <MaterialCommunityIcon
          name={isSelected ? 'check-circle' : 'circle-outline'}
          size={24}
          color={isSelected ? colors.selectedBorder : colors.grey4}
        />
      </Pressable>
    );
  },
  (before, after) => before.isSelected === after.isSelected && before.section === after.section,
);

const styles = StyleSheet.create({
  row: {
    flex: 1,
    minHeight: DAY_HEADER_HEIGHT,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: colors.white,
  },
  day: { fontSize: Platform.OS === 'android' ? 20 : 16 },
});
