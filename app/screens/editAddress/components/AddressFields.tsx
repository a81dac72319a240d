/*
 * Draws the fields of the address form and leads the customer to the first one that is wrong. The
 * values and errors belong to useAddressForm; a field reports typing through change, and some also
 * drop their error through forgive. Inputs register themselves in one ref, which serves both the
 * return key, to focus the next text, and keepInSight, to focus the wrong one. The country decides
 * which state picker is shown, whether there is a codiceFiscale, and what the second address line
 * is called.
 */
import { type ComponentProps, type ReactNode, type RefObject, useRef } from 'react';
import {
  type LayoutChangeEvent,
  Platform,
  type ScrollViewInstance,
  StyleSheet,
  View,
  type ViewProps,
} from 'react-native';
import { PickerField } from '../../../common/inputs/PickerField';
import { TextInputWithClear } from '../../../common/inputs/TextInputWithClear';
import { useHalf } from '../../../common/inputs/useHalf';
import { FieldError } from '../../../components/delivery/FieldError';
import { PhoneFields } from '../../../components/delivery/PhoneFields';
import { tr } from '../../../localisation/tr';
import type { RouteParams } from '../../../navigation/RouteParams';
import {
  type AddressErrors,
  type AddressField,
  whatCanChange,
} from '../../../services/addresses/addressForm';
import { phonePrefixOf } from '../../../services/addresses/phonePrefixOf';
import { ADDRESS_LIMITATION_COUNTRIES } from '../../../state/global';
import { useSelector } from '../../../state/hooks';
import type { TextKey } from '../../../translations/en-XX';
import { type StateField, stateFieldOf } from '../stateFieldOf';
import type { useAddressForm } from '../useAddressForm';

/** Browsers and phones call a town by different words. */
const CITY: object = {
  autoComplete: Platform.OS === 'web' ? 'address-level2' : 'postal-address-locality',
};

/**
 * Here as const keeps the word itself as the type, where a plain object would widen it to string.
 */
const words = { autoCapitalize: 'words' } as const;
const sentences = { autoCapitalize: 'sentences' } as const;
const characters = { autoCapitalize: 'characters' } as const;

/**
 * The order of the keys is the order in which the return key walks through the texts, so it has to
 * match the order in which they are drawn below. What stands beside a label is handed to the input
 * as props.
 */
const TEXTS = {
  firstName: { label: 'common.first_name', ...words, autoComplete: 'given-name' },
  lastName: { label: 'common.last_name', ...words, autoComplete: 'family-name' },
  addressLine1: { label: 'common.address_1', ...sentences, autoComplete: 'address-line1' },
  addressLine2: { label: 'common.address_2', ...sentences, autoComplete: 'address-line2' },
  codiceFiscale: { label: 'common.codiceFiscale', ...characters },
  zip: { label: 'common.postcode', ...characters, autoComplete: 'postal-code' },
  city: { label: 'common.city', ...words, ...CITY },
} as const;
type TextField = keyof typeof TEXTS;

/**
 * Their labels go without the star that marks a field as required.
 */
const OPTIONAL: TextField[] = ['addressLine2', 'codiceFiscale'];

/**
 * The key is put together at run time, 'country.IT' for 'IT', which the type of the known keys can
 * not follow without the cast.
 */
const countryName = (code: string) => tr(`country.${code}` as TextKey);

interface FieldProps extends ViewProps {
  fields: AddressField[];
  errors: AddressErrors;
  children: ReactNode;
}

/** One field, or some that are one to the customer, with what is wrong below. */
const Field = ({ fields, errors, children, style, ...others }: FieldProps) => (
  <View style={[styles.field, style]} {...others}>
    {children}
    {fields.map((field) => (
      <FieldError key={field} message={errors[field]} testID={`${field}_error`} />
    ))}
  </View>
);

type StatePickerProps = Omit<StateField, 'testID'> &
  Pick<ComponentProps<typeof PickerField>, 'value' | 'onChoose' | 'disabled' | 'error' | 'getRef'>;

/**
 * The text is looked up by the key, and stays empty while the value is not among the options of
 * this country.
 */
const StatePicker = ({ field, label, ...picker }: StatePickerProps) => (
  <PickerField
    {...picker}
    label={`${tr(label)}*`}
    text={picker.options.find(({ key }) => key === picker.value)?.value ?? ''}
    testID={`address.${field}`}
  />
);

/**
 * An entry is missing until its input has mounted and may be null after that, so whoever reads one
 * has to allow for both.
 */
type Inputs = Partial<Record<AddressField, { focus(): void } | null>>;

/** Leads to the field with the first error, as soon as its place is known. */
const keepInSight =
  (
    inputs: RefObject<Inputs>,
    wrongField: RefObject<AddressField | undefined>,
    scrollView: RefObject<ScrollViewInstance | null>,
  ) =>
  (...fields: AddressField[]) =>
  ({ nativeEvent }: LayoutChangeEvent) => {
    // Layout events come for correct fields, too, and for the wrong one again once it has been
    // shown. Both end here.
    const field = wrongField.current;
    if (!field || !fields.includes(field)) return;
    // Emptied at the first hit, so that a later change of layout, such as an error text that goes
    // away, does not pull the customer back to this field.
    wrongField.current = undefined;
    inputs.current[field]?.focus();
    // A field at y = 300 is scrolled to 288, which leaves a little room above it. The place is
    // relative to the field's parent, so the handler belongs on direct children of the scrolled
    // form.
    scrollView.current?.scrollTo({ y: nativeEvent.layout.y - SPACE, animated: false });
  };

interface AddressFieldsProps {
  address: ReturnType<typeof useAddressForm>;
  params: RouteParams['EditAddress'];
  scrollView: RefObject<ScrollViewInstance | null>;
}

export function AddressFields({
  address: { form, errors, wrongField, change, forgive },
  params,
  scrollView,
}: AddressFieldsProps) {
  const shopCountry = useSelector(({ global }) => global.country);
  const supported = useSelector(({ global }) => global.supportedCountries);
  const inputs = useRef<Inputs>({});
  const { canChangeCountry, canChangeState, canChangeZip } = whatCanChange(params, shopCountry);
  const { countryId } = form;
  const state = stateFieldOf(countryId);
  // Outside Italy codiceFiscale is left out, or the return key would stop at an input that is not
  // there.
  const shown = (Object.keys(TEXTS) as TextField[]).filter(
    (field) => field !== 'codiceFiscale' || countryId === 'IT',
  );

  const halfOfRow = useHalf();
  const scrollTo = keepInSight(inputs, wrongField, scrollView);
  const keep = (field: AddressField) => (element: Inputs[AddressField]) => {
    inputs.current[field] = element;
  };
  // The props of a Field that stands directly in the form. With several names, an error in one of
  // them brings the whole group into sight.
  const group = (...fields: AddressField[]) => ({ fields, errors, onLayout: scrollTo(...fields) });

  function input(field: TextField) {
    const { label, ...kind } = TEXTS[field];
    // In Italy addressLine2 leads to codiceFiscale, elsewhere straight on to zip, past the state
    // picker, which is no text. After city there is nothing, so its key says 'done' and moves no
    // focus.
    const next = shown[shown.indexOf(field) + 1];
    const isSecondLine = field === 'addressLine2';
    const name = tr(isSecondLine && countryId === 'NZ' ? 'common.suburb_rd' : label);
    // An error of the second line appears below it through Field, but is not given to the input
    // itself.
    const error = isSecondLine ? null : errors[field];
    return (
      <TextInputWithClear
        {...kind}
        label={OPTIONAL.includes(field) ? name : `${name}*`}
        accessibilityLabel={error ? `${name}: ${error}` : undefined}
        value={form[field]}
        error={error}
        editable={field !== 'zip' || canChangeZip}
        onChangeText={(text) => {
          // The value is merged into the form, and the old error goes at once instead of staying
          // until the next save.
          change({ [field]: text });
          if (!isSecondLine) forgive(field);
        }}
        getRef={keep(field)}
        returnKeyType={next ? 'next' : 'done'}
        onSubmitEditing={next && (() => inputs.current[next]?.focus())}
        testID={`address.${field}`}
      />
    );
  }
  const line = (field: TextField) => <Field {...group(field)}>{input(field)}</Field>;
  // A half has no onLayout, since it would give its place within the row and not within the form.
  // The row itself reports for zip and city.
  const half = (field: TextField) => (
    <Field fields={[field]} errors={errors} style={[halfOfRow, field === 'zip' && styles.zip]}>
      {input(field)}
    </Field>
  );

  // The key on StatePicker makes a new one for a new country, so that nothing it keeps from the
  // former list stays. Choosing a country also sets the phone prefix that goes with it, in the
  // same change.
  return (
    <>
      {line('firstName')}
      {line('lastName')}
      {line('addressLine1')}
      {line('addressLine2')}
      {state ? (
        <Field {...group(state.field)} testID={`address.${state.testID}`}>
          <StatePicker
            key={countryId}
            {...state}
            value={form[state.field]}
            onChoose={(key) => change({ [state.field]: key })}
            disabled={!canChangeState}
            getRef={keep(state.field)}
            error={errors[state.field]}
          />
        </Field>
      ) : null}
      {countryId === 'IT' ? line('codiceFiscale') : null}
      <View style={styles.row} onLayout={scrollTo('zip', 'city')}>
        {half('zip')}
        {half('city')}
      </View>
      <Field {...group('countryId')} testID="address.country">
        <PickerField
          label={tr('common.country')}
          value={countryId}
          text={countryName(countryId)}
          options={supported
            .filter((code) => !ADDRESS_LIMITATION_COUNTRIES.includes(code))
            .map((code) => ({ key: code, value: countryName(code) }))}
          onChoose={(code) => change({ countryId: code, phonePrefix: phonePrefixOf(code) })}
          disabled={!canChangeCountry}
          getRef={keep('countryId')}
          error={errors.countryId}
          testID="address.countryId"
        />
      </Field>
      <Field {...group('phonePrefix', 'phoneNumber')}>
        <PhoneFields
          prefix={form.phonePrefix}
          number={form.phoneNumber}
          prefixError={errors.phonePrefix}
          numberError={errors.phoneNumber}
          getPrefixRef={keep('phonePrefix')}
          getNumberRef={keep('phoneNumber')}
          onPrefix={(phonePrefix) => change({ phonePrefix })}
          onNumber={(phoneNumber) => {
            change({ phoneNumber });
            forgive('phoneNumber');
          }}
        />
      </Field>
    </>
  );
}

/**
 * keepInSight stands above this constant but reads it only when a layout event comes, after the
 * module has run.
 */
const SPACE = 12;

const styles = StyleSheet.create({
  field: { gap: 4 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  // Its label may be longer than what is typed.
  zip: { minWidth: 148 },
});
