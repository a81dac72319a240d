import { tr } from '../../localisation/tr';

/** As it stands in the form: the number in groups, month and year with two digits. */
export interface TypedCard {
  cardHolder: string;
  cardNumber: string;
  expMonth: string;
  expYear: string;
  cvv: string;
}

export type CardErrors = Partial<
  Record<'errorCreditCard' | 'errorCvv' | 'errorExpiryDate', string>
>;

function isExpiryDate({ expMonth, expYear }: TypedCard, now: Date) {
  if (!/^\d\d$/.test(expMonth) || !/^\d\d$/.test(expYear)) return false;
  const month = Number(expMonth);
  if (month < 1 || month > 12) return false;
  // It is good until its month is over.
  return new Date(2000 + Number(expYear), month) > now;
}

/** What can't be right, by field, in the order in which it is told. The bank decides on the rest. */
export function checkCard(card: TypedCard, now = new Date()): CardErrors {
  const errors: CardErrors = {};
  if (!/^\d{12,19}$/.test(card.cardNumber.replace(/\s/g, ''))) {
    errors.errorCreditCard = tr('edit_credit_card.incorrect_credit_number');
  }
  if (!/^\d{3,4}$/.test(card.cvv)) errors.errorCvv = tr('edit_credit_card.incorrect_cvv_number');
  if (!isExpiryDate(card, now)) {
    errors.errorExpiryDate = tr('edit_credit_card.incorrect_expiry_date');
  }
  return errors;
}
