/** "14 x 14 cm" stays on one line. */
export const keepSizes = (text: string) =>
  text.replace(/[\d.,]+ x [\d.,]+(?: [cm]m)?/g, (size) => size.replaceAll(' ', '\u00a0'));
