/*
 * Pins down the field checks and the sorting of the shop's refusals, as plain function calls
 * without a screen.
 */
import { codeFault, isEmail, isStrongPassword } from './checkFields';
import { readRefusal } from './registrationFaults';

test.each([
  ['a@b.c', true],
  ['my address: anna@example.com!', true],
  ['@@b.c', true],
  ['a@b@c.de', true],
  ['@b.c', false],
  ['a@.c', false],
  ['a@b.', false],
  ['a@b .c', false],
  ['a.b@c', false],
])('%s is an e-mail address: %s', (text, expected) => {
  expect(isEmail(text)).toBe(expected);
});

test('passwords and codes', () => {
  // The second has a digit but only seven characters.
  expect(['holidays', 'holida7', 'holiday7'].map(isStrongPassword)).toEqual([false, false, true]);
  expect([undefined, 12345, 1234567].map(codeFault)).toEqual([
    'forgot_password.error.code_req',
    'forgot_password.error.code_format',
    undefined,
  ]);
});

test('what the shop says of a field stands there, and the rest is told', () => {
  const details = [
    { reference: 'lastName', message: 'Too long' },
    { reference: 'countryId', message: 'No shop there' },
  ];
  // No field is called countryId, so its text becomes the general message.
  expect(readRefusal({ code: 'BAD_REQUEST', details })).toEqual({
    faults: { lastName: 'Too long' },
    message: 'No shop there',
  });
  expect(readRefusal({ code: 'CPF_VALUE_IS_NOT_VALID', message: 'CPF inválido' }).faults).toEqual({
    cpf: 'CPF inválido',
  });
});
