/*
 * Draws a pressable row for one language, named in the app's current language, with the English
 * name below for readers whose locale isn't English.
 */
import { BMText } from '../../common/designSystem/BMText';
import { getLocale } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import type { TextKey } from '../../translations/en-XX';
import { MyAccountItem, type MyAccountItemProps } from './MyAccountItem';

/** For those who landed in a language that they can't read. */
const MY_ACCOUNT_LANGUAGE_NAMES: Record<string, string> = {
  en: 'English',
  fr: 'French',
  sv: 'Swedish',
  no: 'Norwegian',
  dk: 'Danish',
  de: 'German',
  nl: 'Dutch',
  es: 'Spanish',
  pt: 'Portuguese',
  pl: 'Polish',
  cs: 'Czech',
  it: 'Italian',
};

export type MyAccountItemLanguageProps = MyAccountItemProps & { language: string };

export function MyAccountItemLanguage({ language, ...row }: MyAccountItemLanguageProps) {
  // Just the part before the hyphen counts: "sv-SE" gives "sv", and a bare "sv" stays as it is.
  const code = language.split('-')[0]!.toLowerCase();
  const name = tr(`language.${code}` as TextKey);
  // An English locale such as "en-GB" gives null, as the first line is English already. A code
  // that the table lacks gives undefined, and the second line is left out too.
  const englishName = getLocale().includes('en-') ? null : MY_ACCOUNT_LANGUAGE_NAMES[code];
  return (
    <MyAccountItem testID="country_and_language.language" {...row}>
      <BMText fontStyle="bodyLarge" fontWeight="regular">
        {name.charAt(0).toUpperCase() + name.slice(1)}
      </BMText>
      {englishName ? <BMText fontStyle="bodySmall">{englishName}</BMText> : null}
    </MyAccountItem>
  );
}
