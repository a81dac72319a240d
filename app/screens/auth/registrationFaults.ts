/*
 * Finds what is wrong with a registration, first on the device and then from the shop's refusal.
 * Both ways end in the same shape, a translated or ready text under the name of its field, so a
 * form can show them alike. What belongs to no field is kept apart as a message.
 */
import { tr } from '../../localisation/tr';
import { describeFailure } from '../../services/api/describeFailure';
import type { TextKey } from '../../translations/en-XX';
import { emailFault, passwordFault, repeatedFault } from './checkFields';

export interface RegistrationFields {
  firstName: string;
  lastName: string;
  /** Brazil's tax number. */
  cpf: string;
  email: string;
  password: string;
  repeatedPassword: string;
}

export type FieldName = keyof RegistrationFields;
export type Faults = Partial<Record<FieldName, string>>;

const required = (text: string, key: TextKey) => (text ? undefined : key);

/**
 * An empty result means that nothing was found. Without isCpfAsked an empty cpf is no fault.
 */
export function checkRegistration(fields: RegistrationFields, isCpfAsked: boolean): Faults {
  const { firstName, lastName, cpf, email, password, repeatedPassword } = fields;
  const found: Partial<Record<FieldName, TextKey>> = {
    firstName: required(firstName, 'auth.first_name_req'),
    lastName: required(lastName, 'auth.last_name_req'),
    cpf: isCpfAsked ? required(cpf, 'auth.cpf_req') : undefined,
    email: emailFault(email),
    password: passwordFault(password, 'change_password.error.password_req'),
    repeatedPassword: repeatedFault(repeatedPassword, password, 'auth.repeat_password_req'),
  };
  // Drops the fields without a fault, so that only real faults appear as keys, and translates the
  // rest.
  return Object.fromEntries(
    Object.entries(found).flatMap(([name, key]) => (key ? [[name, tr(key)]] : [])),
  );
}

interface Refusal {
  code?: string;
  message?: string;
  details?: { reference?: string; message?: string }[] | null;
}

export const isTokenRefused = (failure: unknown) => {
  const { code, details } = (failure ?? {}) as Refusal;
  // Details outweigh the code: once there are some, only a reference to the token counts, whatever
  // the code says.
  return details?.length
    ? details.some(({ reference }) => reference === 'token')
    : code === 'INVALID_RECAPTCHA_TOKEN';
};

interface Refused {
  faults: Faults;
  isEmailTaken?: boolean;
  /** What no field can say. */
  message?: string;
}

/**
 * The repeated password is not among them, so a detail that names it goes into the message.
 */
const FIELDS: string[] = ['firstName', 'lastName', 'cpf', 'email', 'password'];

/** What the customer is told, and where, when the shop refuses the registration. */
export function readRefusal(failure: unknown): Refused {
  const { code, message = '', details } = (failure ?? {}) as Refusal;
  if (details?.length) {
    const isKnown = ({ reference = '', message: text }: (typeof details)[number]) =>
      text && FIELDS.includes(reference);
    // A detail for a known field but without a text also lands here, as the field would have
    // nothing to show.
    const others = details.filter((detail) => !isKnown(detail));
    // If two details name the same field, the later text wins. The message is the first text among
    // the others, or a general description if none has one.
    return {
      faults: Object.fromEntries(
        details.filter(isKnown).map(({ reference, message: text }) => [reference, text]),
      ),
      message: others.length
        ? others.map((detail) => detail.message).find(Boolean) || describeFailure(failure)
        : undefined,
    };
  }
  // Reached only without details, when the code alone must tell which field is meant.
  switch (code) {
    case 'PASSWORD_NOT_MEET_SECURITY_POLICY':
      return { faults: { password: tr('registration.txt_password_not_meet_policy') } };
    case 'CPF_VALUE_IS_NOT_VALID':
      return { faults: { cpf: message } };
    case 'EMAIL_ALREADY_REGISTERED':
      return { faults: {}, isEmailTaken: true };
    default:
      return { faults: {}, message: describeFailure(failure) };
  }
}
