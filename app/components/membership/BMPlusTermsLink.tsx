/*
 * Draws a link to the membership terms and opens them in the modal route. The address is the
 * caller's uri, or else the help centre page built from the store's language and the system name.
 */
import { useNavigation } from '@react-navigation/native';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { colors } from '../../common/designSystem/colors';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { getSystemName } from '../../services/api/getSystemName';
import { brightmoorFAQ } from '../../services/support/supportLinks';
import { languageSelector } from '../../state/globalSelectors';
import { useSelector } from '../../state/hooks';

interface BMPlusTermsLinkProps {
  /** Without it the help centre explains the membership. */
  uri?: string;
  /**
   * Replaces the default text style as a whole and is not merged with it: a caller that passes one
   * must also bring font size, colour and alignment.
   */
  style?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Just before the terms open. */
  onNavigate?: () => void;
}

export function BMPlusTermsLink({ uri, style, containerStyle, onNavigate }: BMPlusTermsLinkProps) {
  const navigation = useNavigation();
  const language = useSelector(languageSelector);
  return (
    <TouchableOpacity
      role="link"
      hitSlop={12}
      style={containerStyle}
      onPress={() => {
        // Runs before the navigation, so a caller can for instance close its own sheet first. It
        // is not awaited: the terms open straight after the call returns, even if it started
        // something asynchronous.
        onNavigate?.();
        navigation.navigate('TermsAndConditionsModal', {
          uri: uri ?? brightmoorFAQ(language, getSystemName()),
        });
      }}
    >
      <ThemeText bold style={style ?? styles.text}>
        {tr('plus_terms_and_conditions')}
      </ThemeText>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  text: {
    width: '100%',
    paddingTop: 16,
    fontSize: 12,
    textAlign: 'center',
    color: colors.bmPlus90,
  },
});
