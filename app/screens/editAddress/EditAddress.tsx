import { useEffect, useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  Platform,
  type ScrollViewInstance,
  StyleSheet,
  type TextInputInstance,
  View,
} from 'react-native';
import { MessageBanner } from '../../common/banners/MessageBanner';
import { NavBarButton } from '../../common/header/NavBarButton';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { KeyboardAwareScrollContainer } from '../../common/inputs/KeyboardAwareScrollContainer';
import { PickerField } from '../../common/inputs/PickerField';
import { TextInputWithClear } from '../../common/inputs/TextInputWithClear';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { useInsets } from '../../common/useInsets';
import { FieldError } from '../../components/delivery/FieldError';
import { PhoneFields } from '../../components/delivery/PhoneFields';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import {
  ADDRESS_FIELDS,
  type AddressErrors,
  type AddressField,
  mapErrorToState,
  openAddressForm,
  whatCanChange,
} from '../../services/addresses/addressForm';
import { phonePrefixOf } from '../../services/addresses/phonePrefixOf';
import { saveAddress } from '../../services/addresses/saveAddress';
import { describeFailure } from '../../services/api/describeFailure';
import { getNamedLock } from '../../services/locks/getNamedLock';
import { ADDRESS_LIMITATION_COUNTRIES, setErrorText } from '../../state/global';
import { onlineStateSelector } from '../../state/globalSelectors';
import { useDispatch, useSelector, useStore } from '../../state/hooks';
import type { TextKey } from '../../translations/en-XX';
import { stateFieldOf } from './stateFieldOf';

/** Browsers and phones call a town by different words. */
const CITY: object = {
  autoComplete: Platform.OS === 'web' ? 'address-level2' : 'postal-address-locality',
};

const countryName = (code: string) => tr(`country.${code}` as TextKey);

/** Takes an address. The shop says what is wrong with it. */
export default function EditAddress({ route }: ScreenProps<'EditAddress'>) {
  const { params } = route;
  const dispatch = useDispatch();
  const { getState } = useStore();
  const { bottom } = useInsets();
  const isOnline = useSelector(onlineStateSelector);
  const errorText = useSelector(({ global }) => global.errorText);
  const shopCountry = useSelector(({ global }) => global.country);
  const supported = useSelector(({ global }) => global.supportedCountries);
  const [form, setForm] = useState(() => openAddressForm(params, getState()));
  const [errors, setErrors] = useState<AddressErrors>(() => mapErrorToState(params?.error));
  const [processing, setProcessing] = useState(false);
  const inputs = useRef<Partial<Record<AddressField, TextInputInstance | null>>>({});
  const scrollView = useRef<ScrollViewInstance>(null);
  /** The first field with an error, until it is in sight. */
  const wrongField = useRef(ADDRESS_FIELDS.find((field) => errors[field]));
  const { canChangeCountry, canChangeState, canChangeZip } = whatCanChange(params, shopCountry);

  useEffect(() => {
    dispatch(setErrorText(''));
  }, [dispatch]);

  async function submitData() {
    const lock = getNamedLock('edit-address');
    if (!lock.lock()) return;
    setErrors({});
    dispatch(setErrorText(''));
    setProcessing(true);
    try {
      await dispatch(saveAddress(form, params));
    } catch (error) {
      const found = mapErrorToState(error);
      setErrors(found);
      wrongField.current = ADDRESS_FIELDS.find((field) => found[field]);
      if (Object.keys(found).length === 0) dispatch(setErrorText(describeFailure(error)));
    } finally {
      lock.unlock();
      setProcessing(false);
    }
  }

  const from = params?.fromRouteName;
  useScreenFrame({
    title: tr(
      params?.shipmentAddress?.shipmentAddressId ? 'common.edit_address' : 'common.add_new_address',
    ),
    back: { backActionRoute: from === 'Registration' ? 'Basket' : from },
    right: (
      <NavBarButton
        isRight
        disabled={processing}
        iconMaterial={<MaterialIcon name="check" size={24} color={colors.fontPrimary} />}
        onPress={submitData}
        testID="common.done_icon"
        accessibilityLabel={tr('common.done')}
      />
    ),
    tabBar: 'hidden',
  });

  if (processing && isOnline) return <LoadingScreen />;

  const choose = (field: AddressField) => (value: string) =>
    setForm((before) => ({ ...before, [field]: value }));
  const type = (field: AddressField) => (value: string) => {
    choose(field)(value);
    if (field !== 'addressLine2') setErrors(({ [field]: _, ...others }) => others);
  };
  const goTo = (field: AddressField) => () => inputs.current[field]?.focus();
  const textField = (field: AddressField, label: string, next?: AddressField) => ({
    label,
    value: form[field],
    error: errors[field],
    onChangeText: type(field),
    getRef: (input: TextInputInstance | null) => {
      inputs.current[field] = input;
    },
    returnKeyType: next ? ('next' as const) : ('done' as const),
    onSubmitEditing: next && goTo(next),
    testID: `address.${field}`,
  });
  const errorOf = (field: AddressField) => (
    <FieldError message={errors[field]} testID={`${field}_error`} />
  );
  const keepInSight = (...fields: AddressField[]) => ({
    onLayout({ nativeEvent }: LayoutChangeEvent) {
      if (!wrongField.current || !fields.includes(wrongField.current)) return;
      wrongField.current = undefined;
      scrollView.current?.scrollTo({ y: nativeEvent.layout.y - SPACE, animated: false });
    },
  });
  const { countryId } = form;
  const isItaly = countryId === 'IT';
  const state = stateFieldOf(countryId);
  const countries = supported
    .filter((code) => !ADDRESS_LIMITATION_COUNTRIES.includes(code))
    .map((code) => ({ key: code, value: countryName(code) }));

  return (
    <OfflineBannerContainer isBelowHeader>
      <MessageBanner error={errorText} testID="edit_address.error" />
      <KeyboardAwareScrollContainer
        ref={scrollView}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.form, { paddingBottom: Math.max(20, bottom) }]}
      >
        <View style={styles.field} {...keepInSight('firstName')}>
          <TextInputWithClear
            {...textField('firstName', tr('common.first_name'), 'lastName')}
            autoCapitalize="words"
            autoComplete="given-name"
          />
          {errorOf('firstName')}
        </View>
        <View style={styles.field} {...keepInSight('lastName')}>
          <TextInputWithClear
            {...textField('lastName', tr('common.last_name'), 'addressLine1')}
            autoCapitalize="words"
            autoComplete="family-name"
          />
          {errorOf('lastName')}
        </View>
        <View style={styles.field} {...keepInSight('addressLine1')}>
          <TextInputWithClear
            {...textField('addressLine1', tr('common.address_1'), 'addressLine2')}
            autoCapitalize="sentences"
            autoComplete="address-line1"
          />
          {errorOf('addressLine1')}
        </View>
        <View style={styles.field} {...keepInSight('addressLine2')}>
          <TextInputWithClear
            {...textField(
              'addressLine2',
              tr(countryId === 'NZ' ? 'common.suburb_rd' : 'common.address_2'),
              isItaly ? 'codiceFiscale' : 'zip',
            )}
            error={null}
            autoCapitalize="sentences"
            autoComplete="address-line2"
          />
          {errorOf('addressLine2')}
        </View>
        {state ? (
          <View
            style={styles.field}
            testID={`address.${state.testID}`}
            {...keepInSight(state.field)}
          >
            <PickerField
              key={countryId}
              label={tr(state.label)}
              value={form[state.field]}
              text={state.options.find(({ key }) => key === form[state.field])?.value ?? ''}
              options={state.options}
              startKey={state.startKey}
              onChoose={choose(state.field)}
              disabled={!canChangeState}
              error={errors[state.field]}
              testID={`address.${state.field}`}
            />
            {errorOf(state.field)}
          </View>
        ) : null}
        {isItaly ? (
          <View style={styles.field} {...keepInSight('codiceFiscale')}>
            <TextInputWithClear
              {...textField('codiceFiscale', tr('common.codiceFiscale'), 'zip')}
              autoCapitalize="characters"
            />
            {errorOf('codiceFiscale')}
          </View>
        ) : null}
        <View style={styles.row} {...keepInSight('zip', 'city')}>
          <View style={[styles.field, styles.half]}>
            <TextInputWithClear
              {...textField('zip', tr('common.postcode'), 'city')}
              editable={canChangeZip}
              autoCapitalize="characters"
              autoComplete="postal-code"
            />
            {errorOf('zip')}
          </View>
          <View style={[styles.field, styles.half]}>
            <TextInputWithClear
              {...textField('city', tr('common.city'))}
              autoCapitalize="words"
              {...CITY}
            />
            {errorOf('city')}
          </View>
        </View>
        <View style={styles.field} testID="address.country" {...keepInSight('countryId')}>
          <PickerField
            label={tr('common.country')}
            value={countryId}
            text={countryName(countryId)}
            options={countries}
            onChoose={(code) =>
              setForm((before) => ({
                ...before,
                countryId: code,
                phonePrefix: phonePrefixOf(code),
              }))
            }
            disabled={!canChangeCountry}
            error={errors.countryId}
            testID="address.countryId"
          />
          {errorOf('countryId')}
        </View>
        <View style={styles.field} {...keepInSight('phonePrefix', 'phoneNumber')}>
          <PhoneFields
            prefix={form.phonePrefix}
            number={form.phoneNumber}
            prefixError={errors.phonePrefix}
            numberError={errors.phoneNumber}
            onPrefix={choose('phonePrefix')}
            onNumber={type('phoneNumber')}
          />
          {errorOf('phonePrefix')}
          {errorOf('phoneNumber')}
        </View>
      </KeyboardAwareScrollContainer>
    </OfflineBannerContainer>
  );
}

const SPACE = 12;

const styles = StyleSheet.create({
  form: { flexGrow: 1, padding: 20, gap: SPACE },
  field: { gap: 4 },
  row: { flexDirection: 'row', gap: 12 },
  half: { flex: 1 },
});
