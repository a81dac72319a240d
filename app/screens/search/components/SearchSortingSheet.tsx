/*
 * A bottom sheet with one radio choice for each entry of `sortingOptions`. It keeps no state: the
 * caller says whether it is shown and which value is ticked, and hears of a choice through
 * `applySortBy`.
 */
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { BottomSheet } from '../../../common/modals/BottomSheet';
import { CloseButton } from '../../../common/theme/CloseButton';
import { ChoiceControl } from '../../../components/catalogue/ChoiceControl';
import { tr } from '../../../localisation/tr';
import { sortingOptions } from '../sortingOptions';

interface SearchSortingSheetProps {
  isShown: boolean;
  /**
   * Ticks the option with the same `value`; a number that no option has leaves all of them
   * unticked.
   */
  sortBy: number;
  onClose: () => void;
  applySortBy: (sortBy: number) => void;
}

export const SearchSortingSheet = ({
  isShown,
  sortBy,
  onClose,
  applySortBy,
}: SearchSortingSheetProps) => (
  <BottomSheet
    isVisible={isShown}
    onClose={onClose}
    isTapBesideIgnored
    dimming={0.6}
    title={tr('search.sorting.title')}
    right={<CloseButton onPress={onClose} />}
  >
    <View role="radiogroup" aria-label={tr('search.sorting.title')} style={styles.options}>
      {sortingOptions.map(({ title, value }) => (
        <ChoiceControl
          key={value}
          isChecked={value === sortBy}
          label={
            <BMText fontStyle="bodyLarge" fontWeight="regular">
              {tr(title)}
            </BMText>
          }
          accessibilityLabel={tr(title)}
          onPress={() => {
            // Nothing here compares `value` with `sortBy`, so choosing the ticked option again is
            // passed on like any other choice.
            applySortBy(value);
            onClose();
          }}
          style={styles.option}
        />
      ))}
    </View>
  </BottomSheet>
);

const styles = StyleSheet.create({
  options: { paddingHorizontal: 20, paddingBottom: 8 },
  option: { minHeight: 48 },
});
