import { StyleSheet, View } from 'react-native';
import { Spinner } from '../../common/loading/Spinner';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { tr } from '../../localisation/tr';
import type { AbstractList } from '../../state/abstractCategory';

interface AbstractListFooterProps {
  list: Pick<AbstractList, 'isFetching' | 'hasFailed'> & { items: readonly unknown[] };
  onRetry: () => void;
}

/** Below the designs that are there: the next ones are on their way, or did not come. */
export function AbstractListFooter({
  list: { items, isFetching, hasFailed },
  onRetry,
}: AbstractListFooterProps) {
  if (items.length === 0) return null;
  return (
    <View style={styles.footer}>
      {isFetching ? <Spinner color={colors.grey4} /> : null}
      {hasFailed ? (
        <ThemeButton secondary shrink title={tr('common.try_again')} onPress={onRetry} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  // As high as the spinner, so that nothing moves when it comes and goes.
  footer: { minHeight: 60, alignItems: 'center', justifyContent: 'center' },
});
