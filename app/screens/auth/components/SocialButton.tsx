import { StyleSheet, View } from 'react-native';
import {
  MaterialCommunityIcon,
  type MaterialCommunityIconName,
} from '../../../common/icons/MaterialCommunityIcon';
import { namesOf } from '../../../common/namesOf';
import { TouchableOpacity } from '../../../common/TouchableOpacity';
import { ThemeText } from '../../../common/theme/ThemeText';

interface Props {
  title: string;
  icon: MaterialCommunityIconName;
  color: string;
  onPress: () => void;
  testID: string;
}

export const SocialButton = ({ title, icon, color, onPress, testID }: Props) => (
  <TouchableOpacity
    role="button"
    onPress={onPress}
    style={[styles.bar, { backgroundColor: color }]}
    {...namesOf(testID)}
  >
    <MaterialCommunityIcon name={icon} size={24} color="white" />
    <ThemeText strong white center style={styles.title}>
      {title}
    </ThemeText>
    <View style={styles.balance} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  bar: {
    minHeight: 50,
    borderRadius: 5,
    paddingHorizontal: 10,
    paddingVertical: 6,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  title: { flexShrink: 1, paddingLeft: 8 },
  // As wide as the icon and the room beside it, to keep the words in the middle, as long as they leave it the room.
  balance: { flexGrow: 1, flexBasis: 0, maxWidth: 32 },
});
