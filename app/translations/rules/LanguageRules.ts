import type { TextKey } from '../en-XX';

/** How a language's table may differ from the English one; the tests hold it to everything else. */
export interface LanguageRules {
  /** Words that would address the customer in the wrong way. */
  never: string[];
  /** The quotation marks and apostrophes that the language uses. */
  marks: string;
  /** Texts that read the same in English, so that an equal row is no forgotten one. */
  sameAsEnglish: string[];
  /** Rows with more or fewer line breaks than in English. */
  lineBreaks?: TextKey[];
  /** Rows with a blank at an end, or a no-break space, that English does not have. */
  blanks?: TextKey[];
  /** Rows left empty, so that the customer reads the English text. */
  empty?: TextKey[];
  /** Rows with a text although the English one is empty. */
  filled?: TextKey[];
}
