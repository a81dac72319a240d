import { StyleSheet, TouchableOpacity } from 'react-native';
import {
  MaterialCommunityIcon,
  type MaterialCommunityIconName,
} from '../../../common/icons/MaterialCommunityIcon';
import { testNames } from '../../../common/namesOf';
import { ThemeText } from '../../../common/theme/ThemeText';

interface Props {
  title: string;
  icon: MaterialCommunityIconName;
  color: string;
  onPress: () => void;
  testID: string;
}

/** A bar in the colour of a network. */
export const SocialButton = ({ title, icon, color, onPress, testID }: Props) => (
  <TouchableOpacity
    role="button"
    onPress={onPress}
    style={[styles.bar, { backgroundColor: color }]}
    {...testNames(testID)}
  >
    <MaterialCommunityIcon name={icon} size={24} color="white" />
    <ThemeText base bold white center style={styles.title}>
      {title}
    </ThemeText>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  bar: {
    minHeight: 50,
    borderRadius: 5,
    paddingHorizontal: 16,
    paddingVertical: 6,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
  },
  // The icon's width on the other side, too, or the words would stand off the middle.
  title: { flex: 1, paddingRight: 32 },
});
