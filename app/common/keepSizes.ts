/** A line ends neither within "14 x 14 cm" or "256-bit" nor, at the end of a text, within "30 pages". */
export const keepSizes = (text: string) =>
  text
    .replace(
      /\d[\d.,]*(?: x \d[\d.,]*)+(?: (?:cm|mm|inch|in)\b)?|\d[\d.,]* [\p{L}']+$/gmu,
      (size) => size.replaceAll(' ', '\u00a0'),
    )
    .replace(/(\d-)(?=\p{L})/gu, '$1\u2060');
