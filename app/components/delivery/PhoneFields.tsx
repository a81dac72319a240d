/*
 * Shows a phone number as two controls in one wrapping row: a picker for the prefix and a text
 * input for the rest. It keeps no value of its own: both values and both errors come in as props,
 * and each change leaves through onPrefix or onNumber. The owner therefore has to pass the new
 * value back in before it shows, and can reach either control through the two ref callbacks.
 */
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { PickerField, type PickerFieldProps } from '../../common/inputs/PickerField';
import { TextInputWithClear } from '../../common/inputs/TextInputWithClear';
import { useHalf } from '../../common/inputs/useHalf';
import { getPhonePrefixesForList } from '../../localisation/locale';
import { tr } from '../../localisation/tr';

interface PhoneFieldsProps {
  prefix: string;
  number: string;
  prefixError?: string;
  /**
   * Also meant for the ear: with an error the input's accessibility label becomes the field's
   * name, a colon and this text. Without one no such label is passed.
   */
  numberError?: string;
  getPrefixRef?: PickerFieldProps['getRef'];
  getNumberRef?: (input: TextInputInstance | null) => void;
  onPrefix: (prefix: string) => void;
  onNumber: (number: string) => void;
}

export const PhoneFields = ({
  prefix,
  number,
  prefixError,
  numberError,
  getPrefixRef,
  getNumberRef,
  onPrefix,
  onNumber,
}: PhoneFieldsProps) => {
  const half = useHalf();
  return (
    <View style={styles.row}>
      <PickerField
        value={prefix}
        options={getPhonePrefixesForList()}
        onChoose={onPrefix}
        testID="address.phonePrefix"
        accessibilityLabel={tr('common.phone_number')}
        error={prefixError}
        getRef={getPrefixRef}
        style={[half, styles.prefix]}
      />
      <TextInputWithClear
        label={tr('common.phone_number')}
        value={number}
        accessibilityLabel={numberError && `${tr('common.phone_number')}: ${numberError}`}
        error={numberError}
        getRef={getNumberRef}
        autoCapitalize="words"
        keyboardType="phone-pad"
        autoComplete="tel-national"
        onChangeText={onNumber}
        testID="address.phoneNumber"
        style={[half, styles.number]}
      />
    </View>
  );
};

/**
 * The weights share out spare width one to two: of 30 spare points the prefix is due 10 and the
 * number 20.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  prefix: { flexGrow: 1 },
  number: { flexGrow: 2 },
});
