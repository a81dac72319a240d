import { useState } from 'react';
import { BMTextBox, type BMTextBoxProps } from '../../../common/inputs/BMTextBox';

/** For a new password: a box that hides what is typed until its eye is pressed. */
export function PasswordBox(props: BMTextBoxProps) {
  const [isVisible, setIsVisible] = useState(false);
  return (
    <BMTextBox
      autoComplete="new-password"
      {...props}
      isFieldPassword
      passwordVisible={isVisible}
      onVisibilityClick={() => setIsVisible(!isVisible)}
    />
  );
}
