import { StyleSheet } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { tr } from '../../localisation/tr';

interface MoreButtonProps {
  /** What it offers more for. */
  label: string;
  onPress: () => void;
  testID?: string;
}

/** Three dots that lead to what can be done with a thing. */
export const MoreButton = ({ label, onPress, testID }: MoreButtonProps) => (
  <TouchableOpacity
    accessibilityLabel={`${tr('more_options')}: ${label}`}
    onPress={onPress}
    testID={testID}
    style={styles.button}
  >
    <MaterialIcon name="more-vert" size={24} color={colors.fontPrimaryLight3} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
