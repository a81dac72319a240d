/*
 * Draws an icon button that opens the filter screen and hands it each prop that is not about the
 * button's own looks. It keeps no state: the caller says whether the dot is shown.
 */
import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { colors } from '../../common/theme/colors';
import { tr } from '../../localisation/tr';
import type { RouteParams } from '../../navigation/RouteParams';

/**
 * The entry of a route may allow undefined, which an interface can't extend, hence NonNullable.
 */
type FiltersParams = NonNullable<RouteParams['AbstractDesignFamilyFilters']>;

/**
 * A prop added here for looks alone has to be taken out by name in the component as well, or it
 * travels to the filter screen among the params.
 */
export interface AbstractFiltersButtonProps extends FiltersParams {
  /** In a row above a list, instead of a header. */
  isInRow?: boolean;
  /** Some filter is chosen. */
  hasDot?: boolean;
}

/** Opens the filters: those of the list in front, or the caller's own. */
export function AbstractFiltersButton({
  isInRow = false,
  hasDot = false,
  ...params
}: AbstractFiltersButtonProps) {
  const navigation = useNavigation();
  return (
    <Pressable
      role="button"
      testID="abstract_filters.open"
      accessibilityLabel={tr('filters.title')}
      onPress={() => navigation.navigate('AbstractDesignFamilyFilters', params)}
      style={isInRow ? styles.inRow : styles.inHeader}
    >
      <MaterialIcon name="tune" size={isInRow ? 25 : 24} color={colors.fontPrimaryLight2} />
      {hasDot ? <View testID="abstract_filters.dot" style={styles.dot} /> : null}
    </Pressable>
  );
}

/**
 * The dot is positioned absolutely, so it lies over the icon and moves nothing when it appears.
 */
const styles = StyleSheet.create({
  inRow: { padding: 10, alignItems: 'center' },
  inHeader: { paddingVertical: 10, paddingLeft: 10, paddingRight: 16 },
  dot: {
    position: 'absolute',
    top: 6,
    right: 11,
    width: 14,
    height: 14,
    borderWidth: 2,
    borderRadius: 7,
    borderColor: colors.white,
    backgroundColor: colors.tertiary,
  },
});
