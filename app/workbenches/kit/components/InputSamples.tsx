/*
 * Lays out the app's text inputs in their usual states: filled, empty, disabled, with an error, as
 * a password. The BMTextBox samples go through a small wrapper that holds their state, so typing,
 * clearing and revealing work there. The other inputs are given fixed values and no handlers from
 * here.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { BMTextBox, type BMTextBoxProps } from '../../../common/inputs/BMTextBox';
import { FormTextInput } from '../../../common/inputs/FormTextInput';
import { LabelledTextInput } from '../../../common/inputs/LabelledTextInput';
import { TextInputButton } from '../../../common/inputs/TextInputButton';
import { TextInputWithClear } from '../../../common/inputs/TextInputWithClear';
import { TextInputWithVisibility } from '../../../common/inputs/TextInputWithVisibility';
import { Sample, Section } from './Section';

/**
 * Supplies the state that BMTextBox expects from its parent, separately for each sample. The
 * remaining properties are spread last, so a sample can replace any value or handler set here; one
 * that passes its own value would no longer follow what is typed.
 */
function Box({ start = '', ...props }: Partial<BMTextBoxProps> & { start?: string }) {
  // The start text is read on mount only; changing it later does not alter the box, and clearing
  // gives an empty text, not the start text.
  const [value, setValue] = useState(start);
  // Starts hidden, so the password sample first appears masked until its visibility button is
  // used.
  const [isVisible, setIsVisible] = useState(false);
  const [isFocused, setIsFocused] = useState(false);
  return (
    <BMTextBox
      value={value}
      onChangeText={setValue}
      onClearClick={() => setValue('')}
      passwordVisible={isVisible}
      onVisibilityClick={() => setIsVisible(!isVisible)}
      isFocused={isFocused}
      onFocus={() => setIsFocused(true)}
      onBlur={() => setIsFocused(false)}
      {...props}
    />
  );
}

export const InputSamples = () => (
  <Section title="Inputs">
    <Sample name="BMTextBox" style={styles.list}>
      <Box label="First name" supportingText="As on your passport" />
      <Box label="E-mail" start="ada@example.com" />
      <Box label="Password" start="secret" isFieldPassword />
      <Box
        label="E-mail"
        start="ada@example"
        showError
        supportingText="This address is already in use. "
        supportingActionText="Log in"
        supportingSecondText=" instead?"
      />
      <Box label="Country" start="Norway" disabled />
    </Sample>
    <Sample name="LabelledTextInput" style={styles.list}>
      <TextInputWithClear label="Street and number" />
      <TextInputWithClear label="City" value="Oslo" />
      <TextInputWithVisibility label="Current password" value="secret" />
      <LabelledTextInput label="Postal code" value="12" error="Too short" />
      <LabelledTextInput label="E-mail" value="ada@example.com" editable={false} />
      <LabelledTextInput placeholder="Without a label" />
    </Sample>
    <Sample name="TextInputButton" style={styles.list}>
      <TextInputButton label="Country" value="Norway" />
      <TextInputButton label="Country" value="Norway" disabled />
      <TextInputButton value="Choose a state" />
    </Sample>
    <Sample name="FormTextInput">
      <FormTextInput label="Title" value="Summer in Lofoten" />
      <FormTextInput label="Title" value="" error="Needed" />
      <FormTextInput horizontal label="Width" value="30" suffix="cm" keyboardType="numeric" />
      <FormTextInput multiline label="Message" value={'Dear grandma,\nthank you!'} />
      <FormTextInput disabled label="Format" value="A4" />
    </Sample>
  </Section>
);

/**
 * Spaces the stacked samples; the FormTextInput sample goes without it.
 */
const styles = StyleSheet.create({ list: { gap: 12 } });
