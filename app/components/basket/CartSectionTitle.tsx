import { StyleSheet } from 'react-native';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';

/** Tells the products of a basket from the membership in it. */
export const CartSectionTitle = ({ title }: { title: string }) => (
  <ThemeText small bold role="heading" aria-level={2} style={styles.title}>
    {title.toUpperCase()}
  </ThemeText>
);

const styles = StyleSheet.create({
  title: {
    marginHorizontal: 20,
    marginTop: 4,
    marginBottom: 10,
    letterSpacing: 0.6,
    color: colors.fontPrimaryLight3,
  },
});
