/*
 * Draws an arrow that leaves the current screen through the navigation it stands in.
 */
import { useNavigation } from '@react-navigation/native';
import { Pressable } from 'react-native';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { colors } from '../../common/theme/colors';
import { tr } from '../../localisation/tr';

export function BackArrow({ color = colors.fontPrimaryLight2 }: { color?: string }) {
  const navigation = useNavigation();
  // Without flex-start a column would stretch the button, and presses far beside the arrow would
  // go back too. The padding makes it 45 points wide: 25 + 2 * 10.
  return (
    <Pressable
      role="button"
      testID="common.Back"
      accessibilityLabel={tr('common.back')}
      onPress={() => navigation.goBack()}
      style={{ alignSelf: 'flex-start', padding: 10 }}
    >
      <MaterialCommunityIcon name="arrow-left" size={25} color={color} />
    </Pressable>
  );
}
