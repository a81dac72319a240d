import { Pressable, StyleSheet, View } from 'react-native';
import { colors as palette } from '../../../common/designSystem/colors';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { colors } from '../../../common/theme/colors';
import { tr } from '../../../localisation/tr';

interface AddNewPageButtonProps {
  top: number;
  onPress: () => void;
}

const HEIGHT = 44;

/** Between two rows. */
export const AddNewPageButton = ({ top, onPress }: AddNewPageButtonProps) => (
  <Pressable
    role="button"
    aria-label={tr('view_book.add_page')}
    onPress={onPress}
    style={[styles.row, { top: top - HEIGHT / 2 }]}
  >
    <View style={styles.line} />
    <MaterialIcon name="add-circle" size={24} color={colors.primary} />
    <View style={styles.line} />
  </Pressable>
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
