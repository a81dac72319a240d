/*
 * Draws a vertical menu from an array of entries, with an optional heading, thin lines between the
 * rows and, on request, one below the last. An entry carries the props of its row, and
 * `AccountRow` picks the component for it: country, language or plain text. All three build on
 * `MyAccountItem`, which gets the remaining props, so presses are handled there.
 */
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import { getCountryFlag, getLocale } from '../../localisation/locale';
import { SHOP_HOSTS } from '../../localisation/shopHosts';
import { tr } from '../../localisation/tr';
import type { TextKey } from '../../translations/en-XX';
import { MyAccountItem, type MyAccountItemProps } from './MyAccountItem';
import { MyAccountItemTitle } from './MyAccountItemTitle';
import { toTitleCase } from './toTitleCase';

type MyAccountItemTextProps = MyAccountItemProps & { title?: string };

/**
 * A missing or empty title draws no row at all, so a caller can pass a text that may not exist.
 */
const MyAccountItemText = ({ title, ...row }: MyAccountItemTextProps) =>
  title ? (
    <MyAccountItem {...row}>
      <MyAccountItemTitle>{title}</MyAccountItemTitle>
    </MyAccountItem>
  ) : null;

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

type MyAccountItemLanguageProps = MyAccountItemProps & { language: string };

/**
 * A `testID` from the entry wins over the default here, because `row` is spread after it. Lists
 * with several languages can tell their rows apart that way.
 */
function MyAccountItemLanguage({ language, ...row }: MyAccountItemLanguageProps) {
  // "pt-PT" becomes "pt", the form that the translation keys and the table of English names share.
  const code = language.split('-')[0]!.toLowerCase();
  const name = tr(`language.${code}` as TextKey);
  // Null for English locales, undefined for a code outside the table: either way the row has one
  // line.
  const englishName = getLocale().includes('en-') ? null : MY_ACCOUNT_LANGUAGE_NAMES[code];
  return (
    <MyAccountItem testID="country_and_language.language" {...row}>
      <MyAccountItemTitle>{name.charAt(0).toUpperCase() + name.slice(1)}</MyAccountItemTitle>
      {englishName ? <BMText fontStyle="bodySmall">{englishName}</BMText> : null}
    </MyAccountItem>
  );
}

type MyAccountItemCountryProps = MyAccountItemProps & { country: string };

function MyAccountItemCountry({ country, ...row }: MyAccountItemCountryProps) {
  // Flag, translation and host are looked up by the upper-case code, so an entry may give it in
  // either case. For a host written as "name@host", just "host" is shown.
  const code = country.toUpperCase();
  return (
    <MyAccountItem testID="country_and_language.country" {...row}>
      <View style={styles.row}>
        <Image source={getCountryFlag(code)} style={styles.flag} />
        <View style={styles.texts}>
          <BMText fontStyle="bodyLarge" fontWeight="bold">
            {toTitleCase(tr(`country.${code}` as TextKey))}
          </BMText>
          <BMText fontStyle="bodySmall" color={colors.neutral70}>
            {/* A host may have a login before it. */}
            {SHOP_HOSTS[code]?.split('@').pop()}
          </BMText>
        </View>
      </View>
    </MyAccountItem>
  );
}

/** What an entry has decides how its row looks. */
export type AccountItem =
  MyAccountItemCountryProps | MyAccountItemLanguageProps | MyAccountItemTextProps;

/**
 * The checks ask whether the key exists, not whether it has a value, so `country: undefined` would
 * still choose the country row. Their order matters for an entry with both keys: country wins. An
 * entry with neither, such as `{ title, onPress }`, falls through to the text row.
 */
function AccountRow({ item }: { item: AccountItem }) {
  if ('country' in item) return <MyAccountItemCountry {...item} />;
  if ('language' in item) return <MyAccountItemLanguage {...item} />;
  return <MyAccountItemText {...item} />;
}

/**
 * Rows are keyed by their position in `data`, so state inside a row would stay with the position,
 * not the entry, if the order changed.
 */
interface MyAccountItemListProps {
  data: readonly AccountItem[];
  label?: string;
  renderBottomSeparator?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A menu of the account, of help, or of what can be chosen. Its screen scrolls it. */
export const MyAccountItemList = ({
  data,
  label,
  renderBottomSeparator = false,
  style,
}: MyAccountItemListProps) => (
  <View style={style}>
    {label ? (
      <BMText fontStyle="bodyLarge" fontWeight="bold" role="heading" style={styles.label}>
        {label}
      </BMText>
    ) : null}
    {data.map((item, index) => (
      <View key={index}>
        {index > 0 && <View style={styles.separator} />}
        <AccountRow item={item} />
      </View>
    ))}
    {renderBottomSeparator && <View style={styles.separator} />}
  </View>
);

const styles = StyleSheet.create({
  label: { paddingHorizontal: 20, paddingTop: 16, paddingBottom: 8 },
  separator: {
    height: StyleSheet.hairlineWidth,
    marginHorizontal: 20,
    backgroundColor: colors.neutral30,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  flag: { width: 32, height: 32 },
  texts: { flex: 1 },
});
