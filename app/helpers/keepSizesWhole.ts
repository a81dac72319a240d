/** No line ends within a size: "14 x 14 cm" stays together. */
export const keepSizesWhole = (text: string) =>
  text.replaceAll(/\d+(?:[,.]\d+)?(?: x \d+(?:[,.]\d+)?)+(?: (?:cm|mm|in)\b)?/g, (size) =>
    size.replaceAll(' ', '\u{A0}'),
  );
