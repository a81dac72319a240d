/*
 * Checks how an answer is split into button and typed text.
 */
import { pressedButton } from './pressedButton';

/**
 * "A" comes first and begins "AB" too, so taking the first fit would misread "AB".
 */
const buttons = [{ text: 'A' }, { text: 'AB' }, { text: 'Apply' }];

it.each([
  ['A', 'A', ''],
  ['AB', 'AB', ''],
  ['ApplySUMMER25', 'Apply', 'SUMMER25'],
  ['Aha', 'A', 'ha'],
])('reads the answer %s', (answer, text, typed) => {
  expect(pressedButton(buttons, answer)).toEqual({ button: { text }, typed });
});

it('finds no button in an answer without one', () => {
  expect(pressedButton(buttons, '')).toBeUndefined();
});
