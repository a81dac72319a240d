import { Children, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface ButtonRowProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A dialog's buttons: side by side as long as their words fit, else one above the other. */
export const ButtonRow = ({ style, children }: ButtonRowProps) => (
  <View style={[styles.row, style]}>
    {Children.map(children, (button) => button && <View style={styles.place}>{button}</View>)}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  place: { flexGrow: 1, minWidth: '40%', maxWidth: '100%' },
});
