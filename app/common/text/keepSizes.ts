/** "14 x 14 cm" and "30 pages", at the end of a line, are not torn apart. */
export const keepSizes = (text: string) =>
  text.replace(/(?:[\d.,]+ x )?[\d.,]+ [\p{L}']+$/gmu, (size) => size.replaceAll(' ', '\u00a0'));
