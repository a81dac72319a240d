import { type Ref, useState } from 'react';
import type { HostInstance, StyleProp, ViewStyle } from 'react-native';
import { PickerModal } from '../modals/PickerModal';
import type { PickerOption } from '../modals/WheelPicker';
import { TextInputButton } from './TextInputButton';

export interface PickerFieldProps {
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
  /** What is wrong, in words, or only that something is. */
  error?: unknown;
  getRef?: Ref<HostInstance>;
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
  getRef,
  style,
  testID,
  accessibilityLabel,
}: PickerFieldProps) {
  const [isOpen, setIsOpen] = useState(false);
  const said = [accessibilityLabel ?? label, text, typeof error === 'string' && error];
  return (
    <>
      <TextInputButton
        ref={getRef}
        label={label}
        value={text}
        disabled={disabled}
        error={error}
        onPress={() => {
          if (!disabled) setIsOpen(true);
        }}
        style={style}
        testID={testID}
        accessibilityLabel={
          accessibilityLabel || error ? said.filter(Boolean).join(': ') : undefined
        }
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
