import type { TextKey } from '../../translations/en-XX';

/** A piece without blanks that reads "a@b.c", anywhere in the text. Takes no time with any text. */
export const isEmail = (text: string) =>
  text.split(/\s+/).some((piece) => {
    const at = piece.indexOf('@', 1);
    return at > 0 && piece.lastIndexOf('.', piece.length - 2) > at + 1;
  });

export const isStrongPassword = (text: string) => text.length >= 8 && /[0-9]/.test(text);

/** What is wrong with a field: a text's key. */
type Fault = TextKey | undefined;

export const emailFault = (text: string): Fault =>
  text ? (isEmail(text) ? undefined : 'auth.email_format') : 'auth.email_req';

export const passwordFault = (text: string, missing: TextKey): Fault =>
  text
    ? isStrongPassword(text)
      ? undefined
      : 'registration.txt_password_not_meet_policy'
    : missing;

export const repeatedFault = (text: string, password: string, missing: TextKey): Fault =>
  text ? (text === password ? undefined : 'forgot_password.error.password_not_match') : missing;

export const codeFault = (code: number | undefined): Fault =>
  code
    ? /\d{6}/.test(String(code))
      ? undefined
      : 'forgot_password.error.code_format'
    : 'forgot_password.error.code_req';
