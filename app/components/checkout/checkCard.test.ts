/*
 * Tests the check of a typed card, the grouping of its number and the masking of a stored one. The
 * check gets a fixed time, so the results don't depend on the day they run.
 */
import { checkCard } from './checkCard';
import { formatCardNumber } from './formatCardNumber';
import { maskCardNumber } from './MaskedCardNumber';

/**
 * Valid at `now`; each row below changes only the fields it names.
 */
const card = {
  cardHolder: '',
  cardNumber: '4111 1111 1111 1111',
  cvv: '737',
  expMonth: '03',
  expYear: '27',
};
/**
 * Months count from 0, so this is 31 March 2027, 23:00. The card of 03/27 is good for one more
 * hour.
 */
const now = new Date(2027, 2, 31, 23);

test.each([
  ['right until its month is over', {}, []],
  ['of twelve digits', { cardNumber: '5018 0000 0009' }, []],
  ['of eleven digits', { cardNumber: '5018 0000 009' }, ['errorCreditCard']],
  ['of last month', { expMonth: '02' }, ['errorExpiryDate']],
  ['of last year', { expMonth: '12', expYear: '26' }, ['errorExpiryDate']],
  ['of month 13', { expMonth: '13', expYear: '30' }, ['errorExpiryDate']],
  ['of month 0', { expMonth: '00', expYear: '30' }, ['errorExpiryDate']],
  ['with a month of one digit', { expMonth: '4' }, ['errorExpiryDate']],
  ['with two digits of code', { cvv: '73' }, ['errorCvv']],
  [
    'of which nothing is right',
    { cardNumber: '', cvv: '12345', expYear: '' },
    ['errorCreditCard', 'errorCvv', 'errorExpiryDate'],
  ],
])('a card %s', (_, fields, errors) => {
  // Compares names in order, so the order in which `checkCard` adds its errors is tested too.
  expect(Object.keys(checkCard({ ...card, ...fields }, now))).toEqual(errors);
});

test.each([
  ['4111111111111111', '4111 1111 1111 1111'],
  ['123', '123'],
  ['4111-1111 x1', '4111 1111 1'],
  ['12345678901234567890', '1234 5678 9012 3456 789'],
])('the number %s stands as %s', (typed, shown) => {
  expect(formatCardNumber(typed)).toBe(shown);
});

// For amex that is 4 + 4 + 3 hidden signs and 4 digits, 15 in all.
test('a stored card shows as many signs as its number has digits', () => {
  expect(maskCardNumber('0002', 'amex')).toBe('•••• •••• ••• 0002');
  expect(maskCardNumber('', 'paypal')).toBeUndefined();
});
