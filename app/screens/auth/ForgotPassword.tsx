/*
 * Takes an e-mail address, hands it to forgotPassword and moves on to ChangePassword. One error
 * text serves both an address refused by the local check and a failed request, and it is shown
 * under the single field.
 */
import { useState } from 'react';
import { BMTextBox } from '../../common/inputs/BMTextBox';
import { SendingScreen } from '../../common/loading/SendingScreen';
import { ConnectedHeaderIcon } from '../../components/HeaderIcon';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useStillShown } from '../../helpers/useStillShown';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { describeFailure } from '../../services/api/describeFailure';
import { forgotPassword } from '../../services/login/authRequests';
import { emailFault } from './checkFields';
import { AuthButton } from './components/AuthButton';
import { AuthForm } from './components/AuthForm';

export default function ForgotPassword({ navigation, route }: ScreenProps<'ForgotPassword'>) {
  const isShown = useStillShown();
  const [email, setEmail] = useState('');
  const [error, setError] = useState('');
  const [isLoading, setIsLoading] = useState(false);
  useScreenFrame({
    left: null,
    right: <ConnectedHeaderIcon isCloseButton shouldIgnoreProductCreateMode isRight />,
    tabBar: 'hidden',
  });

  // Shared by typing and the clear button, so either removes the error that belonged to the old
  // text.
  function change(text: string) {
    setEmail(text);
    setError('');
  }

  // Stops before any request when the address has a fault. Otherwise it first clears the error of
  // an earlier try.
  async function reset() {
    const fault = emailFault(email);
    setError(fault ? tr(fault) : '');
    if (fault) return;
    setIsLoading(true);
    try {
      await forgotPassword(email);
      // Passes the route's own params along, so a redirect given to the login is still known after
      // the password change. Login may pass undefined, and spreading that adds nothing.
      if (isShown.current) navigation.navigate('ChangePassword', { email, ...route.params });
    } catch (failure) {
      setError(describeFailure(failure));
    }
    // Runs after success, too: this screen stays in the stack below ChangePassword, and whoever
    // comes back must find the form and not the sending screen.
    setIsLoading(false);
  }

  if (isLoading) return <SendingScreen />;
  return (
    <AuthForm
      title={tr('auth.forgot_password.title')}
      subtitle={tr('auth.forgot_password.subtitle')}
    >
      <BMTextBox
        label={`${tr('auth.email')}*`}
        value={email}
        keyboardType="email-address"
        autoComplete="email"
        showError={!!error}
        supportingText={error}
        onChangeText={change}
        onClearClick={() => change('')}
        onSubmitEditing={reset}
        testID="forgot_password.email_address"
      />
      <AuthButton
        title={tr('auth.forgot_password.cta')}
        onPress={reset}
        testID="forgot_password.reset"
      />
    </AuthForm>
  );
}
