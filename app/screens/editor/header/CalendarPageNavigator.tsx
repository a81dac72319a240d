/*
 * Shows the name of the calendar page being edited, between two arrows that lead to the page
 * before and after. Names are worked out from the page index and the design's start date, while an
 * arrow only dispatches selectEditorPage; the new index then comes back from the store and
 * everything is named anew.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';
import { selectEditorPage } from '../../../services/design/editing/selectEditorPage';
import { currentPageIndexSelector } from '../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import type { TextKey } from '../../../translations/en-XX';
import { editedPagesCountSelector } from './editedPagesCountSelector';

/** The cover comes first; what follows the twelve months is called like it. */
export function getCalendarPageKey(pageIndex: number, calendarStartDate?: string): TextKey {
  // Page 0 gives -1 and page 13 gives 12, both outside the months; pages 1 to 12 give 0 to 11.
  const month = pageIndex - 1;
  if (month < 0 || month > 11) return 'common.cover';
  // From "2025-09-01" comes 9. A date that is missing or can't be read gives NaN, and the calendar
  // then starts in January.
  const startMonth = Number.parseInt(calendarStartDate?.split('-')[1] ?? '', 10) || 1;
  // The keys count months from 0. With a start in September, page 5 gives (8 + 4) % 12 = 0, which
  // is January.
  return `month.name_long_${(startMonth - 1 + month) % 12}` as TextKey;
}

/** With its year: one that is ordered again may be of last year. */
function getPageName(pageIndex: number, startDate?: string) {
  const name = tr(getCalendarPageKey(pageIndex, startDate));
  // Without a usable year and month, and on covers, the name stands alone.
  const [year, month] = startDate?.split('-').map(Number) ?? [];
  if (!year || !month || pageIndex < 1 || pageIndex > 12) return name;
  // Adds a year once the months run past December. From September 2025, page 4 gives 11 / 12,
  // rounded down to 0, so December 2025; page 5 gives 12 / 12 = 1, so January 2026.
  return `${name} ${year + Math.floor((month + pageIndex - 2) / 12)}`;
}

export function CalendarPageNavigator() {
  const dispatch = useDispatch();
  const pageIndex = useSelector(currentPageIndexSelector);
  const count = useSelector(editedPagesCountSelector);
  const startDate = useSelector(({ designStructure }) => designStructure.calendarStartDate);
  if (count === 0) return <View />;

  const way = (icon: 'chevron-left' | 'chevron-right', target: number) => {
    // The arrows stop at both ends and do not go round: on the first page the target is -1, on the
    // last it equals count.
    const isDisabled = target < 0 || target >= count;
    return (
      <Pressable
        role="button"
        accessibilityLabel={tr(getCalendarPageKey(target, startDate))}
        disabled={isDisabled}
        onPress={() => dispatch(selectEditorPage(target))}
        style={[styles.button, isDisabled && styles.disabled]}
      >
        <MaterialIcon name={icon} size={24} color={colors.primary} />
      </Pressable>
    );
  };
  return (
    <View style={styles.row}>
      {way('chevron-left', pageIndex - 1)}
      <ThemeText center numberOfLines={1} role="heading" aria-level={1} style={styles.name}>
        {getPageName(pageIndex, startDate)}
      </ThemeText>
      {way('chevron-right', pageIndex + 1)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.4 },
  name: { minWidth: 96, fontSize: 17 },
});
