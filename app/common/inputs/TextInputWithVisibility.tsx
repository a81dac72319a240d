/*
 * Both props follow the spread: the text starts hidden, whatever callers pass.
 */
import { LabelledTextInput, type LabelledTextInputProps } from './LabelledTextInput';

export const TextInputWithVisibility = (props: LabelledTextInputProps) => (
  <LabelledTextInput {...props} showPwdIcon secureTextEntry />
);
