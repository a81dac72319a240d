/*
 * Logs a customer in by e-mail and password or through Apple, Google or Facebook. All ways meet in
 * the same two functions: onSuccess refreshes the customer, starts loading the basket and profile
 * and navigates on, while fail brings the form back with a message. The e-mail lives in the store
 * and the password in this component. The sending screen replaces the form while showSpinner is
 * set.
 */
import { useRef, useState } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { MessageBanner } from '../../common/banners/MessageBanner';
import { TextInputWithClear } from '../../common/inputs/TextInputWithClear';
import { TextInputWithVisibility } from '../../common/inputs/TextInputWithVisibility';
import { SendingScreen } from '../../common/loading/SendingScreen';
import { ButtonRow } from '../../common/modals/ButtonRow';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useStillShown } from '../../helpers/useStillShown';
import { tr } from '../../localisation/tr';
import { NavigationService } from '../../navigation/NavigationService';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { whenStackIsMounted } from '../../navigation/whenStackIsMounted';
import { describeFailure } from '../../services/api/describeFailure';
import { isShopAway } from '../../services/api/isShopAway';
import { loadCustomerProfile } from '../../services/customerProfile/loadCustomerProfile';
import { type AuthAnswer, login } from '../../services/login/authRequests';
import { cartRelogin } from '../../state/cart';
import { updateForm } from '../../state/form';
import { useDispatch, useSelector } from '../../state/hooks';
import { AppleLoginButton } from './components/AppleLoginButton';
import { AuthForm } from './components/AuthForm';
import { FacebookLoginButton } from './components/FacebookLoginButton';
import { GoogleLoginButton } from './components/GoogleLoginButton';
import { goOnAfterLogin } from './goOnAfterLogin';
import { refreshCustomer } from './refreshCustomer';

/** A shop that is away has not found the password wrong. */
const sayWhy = (failure: unknown) =>
  failure instanceof Error || isShopAway(failure) ? describeFailure(failure) : tr('login.error');

export default function Login({ navigation, route }: ScreenProps<'Login'>) {
  const { params } = route;
  const dispatch = useDispatch();
  const isShown = useStillShown();
  const passwordField = useRef<TextInputInstance>(null);
  // It is there again for the next try in this run; the password never leaves the screen.
  const email = useSelector(({ form }) => String(form.login?.email ?? ''));
  const [password, setPassword] = useState('');
  const [error, setError] = useState('');
  const [showSpinner, setShowSpinner] = useState(false);
  useScreenFrame({ title: tr('login.log_in'), back: { isCloseButton: true }, tabBar: 'hidden' });

  // Both steps belong together: the message is part of the form, which stays hidden as long as the
  // spinner shows.
  function fail(message: string) {
    setError(message);
    setShowSpinner(false);
  }

  // Sets the spinner itself because the social buttons get here without performLogin. The customer
  // is refreshed first, as its addresses decide the way on. The basket and profile are not
  // awaited, so they don't hold up the navigation, and they are started even if the customer has
  // left the screen.
  async function onSuccess(answer: AuthAnswer) {
    setShowSpinner(true);
    const addresses = await dispatch(refreshCustomer());
    dispatch(cartRelogin());
    dispatch(loadCustomerProfile());
    // Whoever has left meanwhile stays where they went.
    if (!isShown.current) return;
    // Awaited so that ChangePassword, if it is needed, opens on top of the screen chosen here and
    // not beneath it.
    await dispatch(goOnAfterLogin(params, { way: 'login', addresses }));
    const { passwordResetInfo, customer } = answer;
    // Most logins can end here by the answer's shape: passwordResetInfo is optional, and only its
    // presence asks for a new password.
    if (!passwordResetInfo) return;
    await whenStackIsMounted(); // the intro makes way for the shop
    // Goes through the service and not the screen's own navigation, since this screen may have
    // made way for another by now. The code becomes a string because ChangePassword reads it as
    // text; having one also makes that screen's close button go back one step instead of two.
    NavigationService.navigate('ChangePassword', {
      redirect: params?.redirect,
      code: String(passwordResetInfo.code),
      email: String(customer.email),
    });
  }

  // Expects both fields to be filled: the button is disabled otherwise, and the keyboard's submit
  // key makes the same check itself.
  function performLogin() {
    setError('');
    setShowSpinner(true);
    // The second argument of then handles only a failed login. With a catch at the end, an error
    // thrown in onSuccess would be reported as if the login had failed.
    login(email, password).then(onSuccess, (failure) => fail(sayWhy(failure)));
  }

  // One set of callbacks for the three social buttons, so they share the spinner, the message and
  // the way on.
  const network = {
    activityIndicatorCallback: setShowSpinner,
    onSuccess,
    onError: fail,
    // The same text serves a cancelled login of all three networks, whatever its key says.
    onCancel: () => fail(tr('login.fb_cancelled')),
  };
  return (
    <OfflineBannerContainer isBelowHeader>
      {showSpinner ? (
        <SendingScreen />
      ) : (
        <AuthForm>
          <View style={styles.head}>
            {error ? (
              <MessageBanner error={error} testID="login.form_error" />
            ) : (
              <ThemeText base center testID="login.login_via_social_network">
                {tr('login.facebook_desc')}
              </ThemeText>
            )}
          </View>
          <AppleLoginButton {...network} />
          <GoogleLoginButton {...network} />
          <FacebookLoginButton {...network} />
          <View style={styles.fields}>
            <TextInputWithClear
              label={tr('login.enter_email')}
              value={email}
              keyboardType="email-address"
              autoComplete="email"
              returnKeyType="next"
              onChangeText={(text) => {
                // The field is controlled through the store: the text goes out here and returns by
                // the selector above. The message goes too, as it was about the old input.
                dispatch(updateForm({ form: 'login', email: text }));
                setError('');
              }}
              onSubmitEditing={() => passwordField.current?.focus()}
              testID="login.enter_email"
            />
            <TextInputWithVisibility
              label={tr('login.enter_password')}
              value={password}
              autoComplete="current-password"
              returnKeyType="go"
              getRef={(input) => {
                // Kept so that the submit key of the e-mail field can move the focus here.
                passwordField.current = input;
              }}
              onChangeText={(text) => {
                setPassword(text);
                setError('');
              }}
              onSubmitEditing={() => email && password && performLogin()}
              testID="login.enter_password"
            />
          </View>
          <ThemeButton
            title={tr('home.login')}
            disabled={!email || !password}
            onPress={performLogin}
            buttonStyle={styles.button}
            testID="home.login"
          />
          <ButtonRow>
            <ThemeButton
              secondary
              title={tr('login.create_account')}
              onPress={() => navigation.navigate('Registration', params)}
              testID="login.create_account"
            />
            <ThemeButton
              secondary
              title={tr('login.forgot_password')}
              onPress={() => navigation.navigate('ForgotPassword', params)}
              testID="login.forgot_password"
            />
          </ButtonRow>
        </AuthForm>
      )}
    </OfflineBannerContainer>
  );
}

const styles = StyleSheet.create({
  // Room for two lines of either: a message that comes late moves no button from under a finger.
  head: { minHeight: 48, justifyContent: 'center' },
  fields: { marginTop: 12, gap: 12 },
  button: { flexGrow: 0, marginTop: 4 },
});
