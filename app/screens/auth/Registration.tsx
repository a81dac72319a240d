/*
 * Registers a new customer with a form drawn from one ordered list of field names. submit checks
 * the fields, send makes the request with the token of the bot check, and a refusal by the shop
 * returns to the form as faults of the same shape as the local ones. After success the country,
 * profile, basket and addresses are brought in line with the new account, and goOnAfterLogin
 * chooses the next screen.
 */
import { useRef, useState } from 'react';
import { Keyboard, type TextInputInstance, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { NavBarButton } from '../../common/header/NavBarButton';
import { BMTextBox, type BMTextBoxProps } from '../../common/inputs/BMTextBox';
import { SendingScreen } from '../../common/loading/SendingScreen';
import { ChoiceControl } from '../../components/catalogue/ChoiceControl';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useStillShown } from '../../helpers/useStillShown';
import { getCountry } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { loadCustomerProfile } from '../../services/customerProfile/loadCustomerProfile';
import { detectCountryId } from '../../services/global/detectCountryId';
import { register } from '../../services/login/authRequests';
import { cartRelogin } from '../../state/cart';
import { IS_OPT_IN_BY_DEFAULT } from '../../state/global';
import { useDispatch } from '../../state/hooks';
import * as shipmentAddresses from '../../state/shipmentAddresses';
import type { TextKey } from '../../translations/en-XX';
import { askAgain } from './askAgain';
import { AuthButton } from './components/AuthButton';
import { AuthForm } from './components/AuthForm';
import { PasswordBox } from './components/PasswordBox';
import { RegistrationOptInText } from './components/RegistrationOptInText';
import { goOnAfterLogin } from './goOnAfterLogin';
import {
  checkRegistration,
  type Faults,
  type FieldName,
  isTokenRefused,
  type RegistrationFields,
  readRefusal,
} from './registrationFaults';
import { useBotCheck } from './useBotCheck';

/**
 * The order of these keys matters: the list of names is taken from it, and with that the order on
 * the screen, the focus after each field and which fault counts as the first.
 */
const empty: RegistrationFields = {
  firstName: '',
  lastName: '',
  cpf: '',
  email: '',
  password: '',
  repeatedPassword: '',
};

/**
 * Typed as a Record over FieldName, so a new field without a label doesn't compile; the same goes
 * for the test IDs below.
 */
const labels: Record<FieldName, TextKey> = {
  firstName: 'auth.create_account.first_name',
  lastName: 'auth.create_account.last_name',
  cpf: 'auth.create_account.cpf',
  email: 'auth.create_account.email',
  password: 'auth.create_account.password',
  repeatedPassword: 'auth.create_account.password_confirm',
};

const testIDs: Record<FieldName, string> = {
  firstName: 'create_account.first_name',
  lastName: 'create_account.last_name',
  cpf: 'create_account.cpf',
  email: 'create_account.email',
  password: 'create_account.password',
  repeatedPassword: 'create_account.repeat_password',
};

export default function Registration({ navigation, route }: ScreenProps<'Registration'>) {
  const dispatch = useDispatch();
  const isShown = useStillShown();
  const botCheck = useBotCheck();
  // The mounted inputs by field name, kept in a ref because changing them needs no new render.
  const inputs = useRef<Partial<Record<FieldName, TextInputInstance | null>>>({});
  const [fields, setFields] = useState(empty);
  const [faults, setFaults] = useState<Faults>({});
  // Not one of the faults, since the e-mail box then shows a link to sign in along with its text.
  const [isEmailTaken, setIsEmailTaken] = useState(false);
  // The checkbox shows the opposite: ticking it sets this to false. Where the box isn't drawn, the
  // value stays true.
  const [optIn, setOptIn] = useState(true);
  const [isLoading, setIsLoading] = useState(false);

  const isCpfAsked = getCountry() === 'BR';
  // Outside Brazil the cpf is neither drawn nor focused, which leaves five names; with BR there
  // are six, and it stands third.
  const names = (Object.keys(empty) as FieldName[]).filter((name) => name !== 'cpf' || isCpfAsked);
  const goBack = () => navigation.goBack();
  useScreenFrame({
    left: null,
    right: <NavBarButton isRight title={tr('onboarding.button.skip')} onPress={goBack} />,
    tabBar: 'hidden',
  });

  // Makes two requests at most. A refused token is renewed and the call repeated with isSecondTry
  // set; a second refusal is thrown to submit, as any other failure is at once.
  async function send(isSecondTry = false): Promise<void> {
    // Leaves out the repeated password, which only serves the check on this screen.
    const { repeatedPassword: _, ...given } = fields;
    const token = botCheck.getToken();
    try {
      await register({ ...given, optInEmail: optIn, token });
    } catch (failure) {
      if (!isTokenRefused(failure)) throw failure;
      // Comes before the test for the second try, so a repeated refusal is tracked as well.
      trackAnalyticsEvent(AnalyticsEvent.INVALID_CAPTCHA_TOKEN, { token: token ?? 'undefined' });
      if (isSecondTry) throw failure;
      // Whoever takes their time with the form has an old one.
      await botCheck.renew();
      return send(true);
    }
  }

  // Used by the button, by the submit key of the last field and by askAgain, so each new try
  // checks the fields again and starts without old faults.
  async function submit() {
    const found = checkRegistration(fields, isCpfAsked);
    setFaults(found);
    setIsEmailTaken(false);
    // Searches in the order of the form: with faults in both email and lastName, the focus goes to
    // lastName.
    const wrong = names.find((name) => found[name]);
    // The button stands far below the first field.
    if (wrong) return inputs.current[wrong]?.focus();
    setIsLoading(true);
    Keyboard.dismiss();
    try {
      await send();
    } catch (failure) {
      if (!isShown.current) return;
      const refused = readRefusal(failure);
      // The shop's faults replace the local ones and appear under the same boxes. Clearing the
      // loading state then mounts the form anew, with the focus on the first wrong field.
      setFaults(refused.faults);
      setIsEmailTaken(!!refused.isEmailTaken);
      setIsLoading(false);
      // Gets a token for the next try. It isn't awaited, so the form is back at once.
      botCheck.renew();
      // A refusal that concerns only fields has no message and needs no question; the boxes
      // already say it.
      if (refused.message) askAgain(refused.message, submit);
      return;
    }
    // Awaited before the profile and basket are loaded. All of this runs even if the screen was
    // left, because the account exists by now; only the navigation below depends on the screen.
    await dispatch(detectCountryId());
    dispatch(loadCustomerProfile());
    dispatch(cartRelogin());
    // Goes with the empty list handed to goOnAfterLogin: a new account starts without addresses.
    dispatch(shipmentAddresses.reset());
    if (!isShown.current) return;
    await dispatch(goOnAfterLogin(route.params, { way: 'registration', addresses: [] }));
  }

  // Both updates build on the previous state, so the other fields and their faults are kept. A new
  // e-mail also withdraws the hint that the old one was taken.
  function change(name: FieldName, text: string) {
    setFields((before) => ({ ...before, [name]: text }));
    setFaults((before) => ({ ...before, [name]: undefined }));
    if (name === 'email') setIsEmailTaken(false);
  }

  // The form is drawn anew when the shop refuses it.
  const wrongField = names.find((name) => faults[name] || (name === 'email' && isEmailTaken));

  /** On to the next field, or to the shop, unless this one is filled in wrongly. */
  function leave(name: FieldName) {
    // An empty field counts as no fault here, so passing over it only moves the focus; submit is
    // what reports it. The check covers the whole form, but only this field's result is used.
    const fault = fields[name] && checkRegistration(fields, isCpfAsked)[name];
    if (fault) return setFaults((before) => ({ ...before, [name]: fault }));
    // Past the last name the index finds nothing. With six names, repeatedPassword is at 5,
    // names[6] is undefined, and the form is sent.
    const next = names[names.indexOf(name) + 1];
    if (!next) return submit();
    inputs.current[next]?.focus();
  }

  // Spread last onto each box, so for a taken e-mail showError and supportingText win over the
  // values from faults. While it isn't taken, spreading false adds nothing.
  const looks: Partial<Record<FieldName, Partial<BMTextBoxProps>>> = {
    firstName: { autoCapitalize: 'words', autoComplete: 'given-name' },
    lastName: { autoCapitalize: 'words', autoComplete: 'family-name' },
    email: {
      autoComplete: 'email',
      keyboardType: 'email-address',
      ...(isEmailTaken && {
        showError: true,
        supportingText: `${tr('auth.create_account.email_supporting_text')} `,
        supportingActionText: tr('auth.create_account.sign_in'),
        supportingAction: goBack,
        supportingSecondText: ` ${tr('auth.create_account.email_supporting_second_text')}`,
      }),
    },
  };

  const form = (
    <AuthForm title={tr('auth.create_account.title')}>
      {names.map((name) => {
        // Picks between two components defined outside the render, so a box keeps its type, and
        // with it its focus, while the customer types.
        const Box = name === 'password' || name === 'repeatedPassword' ? PasswordBox : BMTextBox;
        return (
          <Box
            key={name}
            ref={(input) => {
              // React calls this with null when the box goes away, which is why focus is called
              // with a question mark elsewhere.
              inputs.current[name] = input;
            }}
            label={`${tr(labels[name])}*`}
            value={fields[name]}
            showError={!!faults[name]}
            autoFocus={name === wrongField}
            supportingText={faults[name]}
            onChangeText={(text) => change(name, text)}
            onClearClick={() => change(name, '')}
            onSubmitEditing={() => leave(name)}
            testID={testIDs[name]}
            {...looks[name]}
          />
        );
      })}
      <AuthButton
        title={tr('auth.create_account.cta')}
        onPress={submit}
        testID="create_account.sign_up"
      />
      {IS_OPT_IN_BY_DEFAULT.includes(getCountry()) ? null : (
        <ChoiceControl
          type="checkbox"
          isChecked={!optIn}
          onPress={(isChecked) => setOptIn(!isChecked)}
          accessibilityLabel={tr('auth.create_account.checkbox_label')}
          label={
            <BMText fontStyle="bodySmall" fontWeight="regular" style={{ flex: 1 }}>
              {tr('auth.create_account.checkbox_label')}
            </BMText>
          }
          testID="create_account.checkbox"
        />
      )}
      <AuthButton
        isLink
        title={`${tr('auth.create_account.have_account')} ${tr('auth.create_account.sign_in')}`}
        onPress={goBack}
        testID="create_account.sign_in"
      />
      <RegistrationOptInText />
    </AuthForm>
  );

  // The view of the bot check stands outside the switch, so it stays mounted while the sending
  // screen shows; send asks for tokens and renews them during that time.
  return (
    <View style={{ flex: 1 }}>
      {isLoading ? <SendingScreen /> : form}
      {botCheck.view}
    </View>
  );
}
