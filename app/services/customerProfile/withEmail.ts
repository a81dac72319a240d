import { CommunicationLevel } from '../../state/customerProfile';

const { SMS, EMAIL, EMAIL_SMS } = CommunicationLevel;

/** Letters by e-mail, beside the messages to which the customer agreed before. */
export const withEmail = (level?: number) =>
  level === SMS || level === EMAIL_SMS ? EMAIL_SMS : EMAIL;
