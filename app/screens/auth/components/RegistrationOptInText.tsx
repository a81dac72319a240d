/*
 * Shows the translated text about the terms, centred, with two press handlers: the first opens the
 * terms and conditions, the second the privacy policy, both through the navigation that surrounds
 * it.
 */
import { useNavigation } from '@react-navigation/native';
import { DesignSystemLinkText } from '../../../common/designSystem/DesignSystemLinkText';
import { evenLines } from '../../../common/evenLines';
import { tr } from '../../../localisation/tr';

export function RegistrationOptInText() {
  const navigation = useNavigation();
  return (
    <DesignSystemLinkText
      text={tr('auth.create_account.terms_of_services')}
      onPress={() => navigation.navigate('TermsAndConditions')}
      onPress2={() => navigation.navigate('PrivacyPolicy')}
      style={{ textAlign: 'center', ...evenLines }}
      testID="registration_opt_in_text"
    />
  );
}
