/*
 * Picks one of four views from the state of the list: a retry, a loading screen, a word on the
 * filters, or a page with a way back. The checks run in that order and the first that holds
 * decides.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { type AbstractList, isAnyFilterSelected } from '../../state/abstractCategory';
import { LoadFailed } from '../LoadFailed';
import { EmptyListView } from './EmptyListView';

interface AbstractListEmptyProps {
  list: AbstractList;
  onRetry: () => void;
}

/** What stands in a grid without designs: they are on their way, did not come, or there are none. */
export function AbstractListEmpty({ list, onRetry }: AbstractListEmptyProps) {
  const navigation = useNavigation();
  const { hasFailed, totalFamiliesCount, filters } = list;
  // Comes before the count, because a first load that failed may have left none, and the loading
  // screen would then stand there without a way to retry.
  if (hasFailed) {
    return <LoadFailed onRetry={onRetry} testID="abstract_list.failed" />;
  }
  // Only undefined means not yet known. A count of 0 must pass on to the answers below.
  if (totalFamiliesCount === undefined) return <LoadingScreen transparent />;
  if (isAnyFilterSelected(filters)) {
    return (
      <View style={styles.page}>
        <ThemeText base center color={colors.fontPrimaryLight3}>
          {tr('refine_results.no_designs')}
        </ThemeText>
      </View>
    );
  }
  return (
    <EmptyListView
      infoText={tr('select_design.no_designs')}
      buttonText={tr('common.back')}
      onButtonPress={() => navigation.goBack()}
      testID="abstract_list"
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', marginHorizontal: 15 },
});
