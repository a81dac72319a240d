/*
 * Puts a help icon at the right of a header, which opens the `Support` screen.
 */
import { useNavigation } from '@react-navigation/native';
import { NavBarButton } from '../../common/header/NavBarButton';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { colors } from '../../common/theme/colors';
import { tr } from '../../localisation/tr';

/**
 * `useNavigation` needs a navigator above it, so this has to be rendered inside one. The minimum
 * width of 44 keeps the target easy to hit around a 24 wide icon.
 */
export function HelpHeaderButton({ disabled = false }) {
  const navigation = useNavigation();
  return (
    <NavBarButton
      isRight
      disabled={disabled}
      iconMaterial={<MaterialIcon name="help-outline" size={24} color={colors.fontPrimaryLight2} />}
      accessibilityLabel={tr('my_account.support')}
      onPress={() => navigation.navigate('Support')}
      testID="header.help"
      style={{ minWidth: 44 }}
    />
  );
}
