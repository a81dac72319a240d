import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { PickerModal } from '../modals/PickerModal';
import type { PickerOption } from '../modals/WheelPicker';
import { TextInputButton } from './TextInputButton';

interface PickerFieldProps {
  label?: string;
  /** The key of what is chosen. */
  value: string;
  /** What stands in the field, where it is not the key itself. */
  text?: string;
  options: readonly PickerOption[];
  /** Where the wheel starts while nothing is chosen. */
  startKey?: string;
  onChoose: (key: string) => void;
  disabled?: boolean;
  error?: unknown;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
}

/** A field of a form whose value is chosen from a list. */
export function PickerField({
  label,
  value,
  text = value,
  options,
  startKey,
  onChoose,
  disabled = false,
  error,
  style,
  testID,
  accessibilityLabel,
}: PickerFieldProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <TextInputButton
        label={label}
        value={text}
        disabled={disabled}
        error={error}
        onPress={() => {
          if (!disabled) setIsOpen(true);
        }}
        style={style}
        testID={testID}
        accessibilityLabel={accessibilityLabel && `${accessibilityLabel}: ${text}`}
      />
      {isOpen ? (
        <PickerModal
          visible
          label={label ?? accessibilityLabel ?? ''}
          options={options}
          selectedValue={value || startKey}
          onValueChange={onChoose}
          onHide={() => setIsOpen(false)}
        />
      ) : null}
    </>
  );
}
