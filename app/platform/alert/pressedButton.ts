import type { AlertButton } from './types';

/**
 * The shell's alert answers with the pressed button's text and the typed text in one. The longest
 * fitting button is meant: with "A" and "AB", "AB" is not "A" with a "B" typed.
 */
export function pressedButton(buttons: readonly AlertButton[], answer: string) {
  const [button] = buttons
    .filter(({ text }) => answer.startsWith(text))
    .sort((a, b) => b.text.length - a.text.length);
  return button && { button, typed: answer.slice(button.text.length) };
}
