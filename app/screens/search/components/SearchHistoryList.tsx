/*
 * Lists earlier searches from the store, and opens the results for one when it is pressed. The
 * heading contains a link that clears the whole list.
 */
import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { DesignSystemLinkText } from '../../../common/designSystem/DesignSystemLinkText';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { tr } from '../../../localisation/tr';
import { clearSearchHistory, searchHistorySelector } from '../../../state/globalTemporary';
import { useDispatch, useSelector } from '../../../state/hooks';

export function SearchHistoryList() {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  // The selector subscribes the list to the store, so it redraws when the history it selects
  // changes.
  const history = useSelector(searchHistorySelector);
  // A missing and an empty history both draw nothing, heading included. The hooks stand above this
  // return because they must run in the same order at each render.
  if (!history?.length) return null;
  // Entries serve as their own keys, so the history must not hold the same text twice. Passing
  // from: 'searchHistory' makes the results screen skip recording the search again.
  return (
    <View style={styles.block}>
      <DesignSystemLinkText
        text={tr('search.search_history_heading')}
        onPress={() => dispatch(clearSearchHistory())}
        style={styles.heading}
      />
      {history.map((entry) => (
        <Pressable
          key={entry}
          role="button"
          onPress={() =>
            navigation.navigate('SearchResults', { searchKeyword: entry, from: 'searchHistory' })
          }
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        >
          <MaterialIcon name="search" size={24} color={colors.neutral70} />
          <BMText fontStyle="bodyMedium" fontWeight="bold" numberOfLines={1} style={styles.entry}>
            {entry}
          </BMText>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * The negative outline offset draws a focus outline inside the row, where neighbours and edges
 * don't cover it.
 */
const styles = StyleSheet.create({
  block: { paddingBottom: 16 },
  // The link in it is a target for fingers, too.
  heading: { paddingHorizontal: 16, paddingVertical: 14 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    paddingHorizontal: 16,
    outlineOffset: -2,
  },
  pressed: { backgroundColor: colors.neutral10 },
  entry: { flexShrink: 1 },
});
