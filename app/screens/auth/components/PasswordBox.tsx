import { useState } from 'react';
import { BMTextBox, type BMTextBoxProps } from '../../../common/inputs/BMTextBox';

/** A box that hides what is typed until its eye is pressed. */
export function PasswordBox(props: BMTextBoxProps) {
  const [isVisible, setIsVisible] = useState(false);
  return (
    <BMTextBox
      {...props}
      isFieldPassword
      passwordVisible={isVisible}
      onVisibilityClick={() => setIsVisible(!isVisible)}
    />
  );
}
