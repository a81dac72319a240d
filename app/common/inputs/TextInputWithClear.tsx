/*
 * `showRightIcon` follows the spread, so callers can't turn it off.
 */
import { LabelledTextInput, type LabelledTextInputProps } from './LabelledTextInput';

export const TextInputWithClear = (props: LabelledTextInputProps) => (
  <LabelledTextInput {...props} showRightIcon />
);
