/** Signs that some emoji tables list, but that people write as text. */
const KEPT = /[™√∆©®\u20A0-\u20CF]/u;
/** The last range joins, tints and frames the emoji before it, and means nothing without it. */
const EMOJI =
  /\p{Extended_Pictographic}|\p{Regional_Indicator}|\p{Emoji_Modifier}|[\u200D\u20E3\uFE0F]/u;

export const removeEmojis = (text?: string | null) =>
  Array.from(text ?? '')
    .filter((character) => KEPT.test(character) || !EMOJI.test(character))
    .join('');
