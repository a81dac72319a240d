/*
 * Draws a back arrow that leaves the current screen through the navigation of whichever navigator
 * it is rendered in.
 */
import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { NavBarButton } from '../../../common/header/NavBarButton';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { colors } from '../../../common/theme/colors';
import { tr } from '../../../localisation/tr';

export function StudioBackHeader() {
  const navigation = useNavigation();
  // A column stretches its children by default; flex-start keeps the button at its own width on
  // the left.
  return (
    <View style={{ alignItems: 'flex-start' }}>
      <NavBarButton
        accessibilityLabel={tr('common.back')}
        onPress={() => navigation.goBack()}
        iconMaterial={<MaterialIcon name="arrow-back" size={24} color={colors.fontPrimaryLight2} />}
      />
    </View>
  );
}
