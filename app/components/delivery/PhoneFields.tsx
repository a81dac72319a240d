import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { PickerField, type PickerFieldProps } from '../../common/inputs/PickerField';
import { TextInputWithClear } from '../../common/inputs/TextInputWithClear';
import { getPhonePrefixesForList } from '../../localisation/locale';
import { tr } from '../../localisation/tr';

interface PhoneFieldsProps {
  prefix: string;
  number: string;
  prefixError?: string;
  numberError?: string;
  getPrefixRef?: PickerFieldProps['getRef'];
  getNumberRef?: (input: TextInputInstance | null) => void;
  onPrefix: (prefix: string) => void;
  onNumber: (number: string) => void;
}

/** A phone number with the prefix of its country. */
export const PhoneFields = ({
  prefix,
  number,
  prefixError,
  numberError,
  getPrefixRef,
  getNumberRef,
  onPrefix,
  onNumber,
}: PhoneFieldsProps) => (
  <View style={styles.row}>
    <PickerField
      value={prefix}
      options={getPhonePrefixesForList()}
      onChoose={onPrefix}
      testID="address.phonePrefix"
      accessibilityLabel={tr('common.phone_number')}
      error={prefixError}
      getRef={getPrefixRef}
      style={styles.prefix}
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
      style={styles.number}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  prefix: { width: '35%', minWidth: 104 },
  number: { flex: 1 },
});
