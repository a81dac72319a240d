import { StyleSheet, View } from 'react-native';
import { HeaderTitle } from '../../common/header/ScreenHeader';
import { BackArrow } from './BackArrow';

/** Takes the place of a picture's title once that has scrolled away. */
export const StudioStickyHeader = ({ title }: { title: string }) => (
  <View style={styles.bar}>
    <BackArrow />
    <View style={styles.title}>
      <HeaderTitle>{title}</HeaderTitle>
    </View>
    <View style={styles.balance} />
  </View>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  // As wide as the arrow, so that the title stands in the middle.
  balance: { width: 45 },
});
