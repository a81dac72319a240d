/*
 * Checks a code and a password typed twice, sends them with the e-mail of the route, then
 * refreshes the customer and leaves through goOnAfterLogin. Faults of the fields show under their
 * boxes, while failed requests pass through run, which gives askAgain both the text and the
 * function to repeat. SendingScreen replaces the form during a request, but the typed values are
 * state of this component and are still there when the form returns.
 */
import { StackActions } from '@react-navigation/native';
import { useRef, useState } from 'react';
import type { TextInputInstance } from 'react-native';
import { BMTextBox } from '../../common/inputs/BMTextBox';
import { SendingScreen } from '../../common/loading/SendingScreen';
import { ConnectedHeaderIcon } from '../../components/HeaderIcon';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useStillShown } from '../../helpers/useStillShown';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { describeFailure } from '../../services/api/describeFailure';
import { checkState } from '../../services/connectivity/networkDetector';
import { changePassword, forgotPassword } from '../../services/login/authRequests';
import { useDispatch } from '../../state/hooks';
import { askAgain } from './askAgain';
import { codeFault, passwordFault, repeatedFault } from './checkFields';
import { AuthButton } from './components/AuthButton';
import { AuthForm } from './components/AuthForm';
import { PasswordBox } from './components/PasswordBox';
import { goOnAfterLogin } from './goOnAfterLogin';
import { refreshCustomer } from './refreshCustomer';

/** Takes only digits: people paste the code with blanks and words around it. */
const readCode = (text: string) => Number(text.replace(/\D/g, '')) || undefined;

/** Takes the code of the letter and a new password, and logs the customer in. */
export default function ChangePassword({ navigation, route }: ScreenProps<'ChangePassword'>) {
  const { email } = route.params;
  const dispatch = useDispatch();
  // Read after each wait, because the customer can leave the screen while a request is under way.
  const isShown = useStillShown();
  const passwordBox = useRef<TextInputInstance>(null);
  const repeatedBox = useRef<TextInputInstance>(null);
  // The initialiser runs once, so later renders don't overwrite what was typed. A route code of
  // '123456' fills the box with 123456; without one, the empty string becomes 0 and then
  // undefined, which shows as an empty box.
  const [code, setCode] = useState(() => readCode(route.params.code ?? ''));
  const [password, setPassword] = useState('');
  const [repeated, setRepeated] = useState('');
  // Holds translated texts, not keys. An empty string means that the field has no fault.
  const [faults, setFaults] = useState({ code: '', password: '', repeated: '' });
  const [isLoading, setIsLoading] = useState(false);

  // To the screen below the one that asked for the e-mail, unless the login itself led here.
  const goBackToLogin = () => navigation.dispatch(StackActions.pop(route.params.code ? 1 : 2));
  useScreenFrame({
    right: (
      <ConnectedHeaderIcon
        isCloseButton
        shouldIgnoreProductCreateMode
        isRight
        onPress={goBackToLogin}
      />
    ),
    tabBar: 'hidden',
  });

  // Resolves to true when the work succeeded and to false when it failed, so callers test the
  // result instead of catching. The loading state is cleared in both cases. A failure is told only
  // while the screen is still shown.
  async function run(work: () => Promise<unknown>, again: () => void) {
    setIsLoading(true);
    try {
      await work();
    } catch (failure) {
      if (isShown.current) askAgain(describeFailure(failure), again);
      return false;
    } finally {
      setIsLoading(false);
    }
    return true;
  }

  // Runs all three checks before returning, so the customer sees every fault at once and not one
  // per try.
  async function submit() {
    const found = {
      code: codeFault(code),
      password: passwordFault(password, 'forgot_password.error.password_req'),
      repeated: repeatedFault(repeated, password, 'forgot_password.error.password_confirm_req'),
    };
    // Turns a key into its text and the lack of a fault into the empty string that the faults
    // state expects.
    const say = (key: (typeof found)[keyof typeof found]) => (key ? tr(key) : '');
    setFaults({
      code: say(found.code),
      password: say(found.password),
      repeated: say(found.repeated),
    });
    if (found.code || found.password || found.repeated) return;
    checkState();
    // The code may be undefined by its type; the assertion relies on codeFault having stopped a
    // missing one above. Passing submit as the second argument repeats the checks, too, on a new
    // try.
    const isChanged = await run(() => changePassword(email, code!, password), submit);
    if (!isChanged) return;
    // run has just cleared the loading state, so it is set again; otherwise the form would
    // reappear while the customer is refreshed.
    setIsLoading(true);
    const addresses = await dispatch(refreshCustomer());
    // The customer is logged in by now, but whoever has left the screen isn't moved to another
    // one.
    if (!isShown.current) return;
    await dispatch(goOnAfterLogin(route.params, { way: 'newPassword', addresses }));
  }

  // Names itself as the way to try again, so a failed resend can be repeated without touching the
  // typed passwords.
  const resend = () => run(() => forgotPassword(email), resend);

  // Must stay below the hooks, which React needs to run in the same order on each render.
  if (isLoading) return <SendingScreen />;
  return (
    <AuthForm
      title={tr('auth.change_password.title')}
      subtitle={tr('auth.change_password.subtitle', { email })}
    >
      <BMTextBox
        label={`${tr('auth.change_password.code')}*`}
        value={code ? String(code) : ''}
        keyboardType="numeric"
        showError={!!faults.code}
        supportingText={`${faults.code || tr('auth.change_password.code_supporting_text')}  `}
        supportingActionText={tr('auth.change_password.code_supporting_action')}
        supportingAction={resend}
        onChangeText={(text) => {
          // Typing '12a' stores 12, so the box never shows the letter. Each box clears only its
          // own fault, and the others stay until they are changed or sent again.
          setCode(readCode(text));
          setFaults((before) => ({ ...before, code: '' }));
        }}
        onClearClick={() => setCode(undefined)}
        onSubmitEditing={() => passwordBox.current?.focus()}
        testID="change_password.code_value"
      />
      <PasswordBox
        ref={passwordBox}
        label={`${tr('auth.change_password.password')}*`}
        value={password}
        showError={!!faults.password}
        supportingText={faults.password}
        onChangeText={(text) => {
          // Leaves the fault of the repeated password alone, even though that check compares the
          // two; it is judged anew on the next submit.
          setPassword(text);
          setFaults((before) => ({ ...before, password: '' }));
        }}
        onSubmitEditing={() => repeatedBox.current?.focus()}
        testID="change_password.password_value"
      />
      <PasswordBox
        ref={repeatedBox}
        label={`${tr('auth.change_password.password_confirm')}*`}
        value={repeated}
        showError={!!faults.repeated}
        supportingText={faults.repeated}
        onChangeText={(text) => {
          setRepeated(text);
          setFaults((before) => ({ ...before, repeated: '' }));
        }}
        onSubmitEditing={submit}
        testID="change_password.repeat_password"
      />
      <AuthButton
        title={tr('auth.change_password.reset_password')}
        onPress={submit}
        testID="change_password.reset"
      />
      <AuthButton
        isLink
        title={tr('auth.change_password.back_to_sign_in')}
        onPress={goBackToLogin}
        testID="change_password.back_to_sign_in"
      />
    </AuthForm>
  );
}
