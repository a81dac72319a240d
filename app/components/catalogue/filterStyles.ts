import { StyleSheet } from 'react-native';
import { colors } from '../../common/theme/colors';

/** What the filter sheets and the sheets of the product pages share. */
export const filterStyles = StyleSheet.create({
  headerRow: { minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  /** Left and right of the title, equally wide to keep it in the middle. */
  headerSide: { minWidth: 100, paddingHorizontal: 16 },
  headerTitle: { flex: 1, textAlign: 'center' },
  sectionTitle: {
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.grayD6,
    paddingHorizontal: 16,
    paddingTop: 16,
    paddingBottom: 10,
  },
  options: { flexDirection: 'row', paddingHorizontal: 16, paddingBottom: 16, gap: 16 },
  selectedFilter: { backgroundColor: colors.lightBlue2, borderColor: colors.primaryBlue },
});
