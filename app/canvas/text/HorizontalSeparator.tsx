import { StyleSheet, View } from 'react-native';
import { colors } from '../../common/theme/colors';

export const HorizontalSeparator = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  line: { height: 1, marginHorizontal: 10, backgroundColor: colors.border },
});
