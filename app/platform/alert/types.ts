export type AlertButtonStyle = 'default' | 'cancel' | 'destructive';

export interface AlertButton {
  text: string;
  style?: AlertButtonStyle;
  /** Gets the typed text when the alert has a text field. */
  onPress?: (text?: string) => void;
}

export interface AlertOptions {
  /** False keeps the alert up until a button is pressed. */
  cancelable?: boolean;
  /** 1 asks for a text field. */
  numOfTextInputs?: number;
  placeholder?: string;
  defaultValue?: string;
  /** Anything else is handed to the platform as it is. */
  [option: string]: unknown;
}

export type ShowAlert = (
  title: string,
  message?: string | null,
  buttons?: AlertButton[],
  options?: AlertOptions,
) => void;

/** The shell's alert service on iOS. */
export interface NativeAlertManager {
  /** Answers the pressed button's text, followed at once by what was typed. */
  showAlert(
    title: string,
    message: string | null,
    buttonTexts: string[],
    buttonStyles: AlertButtonStyle[],
    hasTextField: boolean,
    placeholder: string,
    defaultValue: string,
  ): Promise<string>;
}
