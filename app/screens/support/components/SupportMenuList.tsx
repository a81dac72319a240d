/*
 * Lays out a list of menu entries either as plain rows or as titled sections, depending on whether
 * an entry has children. A press on a row is resolved by the row itself, and a row that has
 * nothing but children sends them on to a new Support screen. No state is held here, so the layout
 * follows entirely from the entries passed in.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { MyAccountItem } from '../../../components/account/MyAccountItem';
import { links } from '../../../platform/links';
import { openWebPage } from '../../../services/links/openWebPage';
import type { SupportMenuEntry } from '../../../state/menu';

/** A row of the shop's menu. It leads to its link, else to its page, else to its own entries. */
function SupportMenuItem({ item }: { item: SupportMenuEntry }) {
  const navigation = useNavigation();
  const { title, subTitle, deepLink, url, items } = item;

  function open() {
    // A rejected link is swallowed, so the user stays where they are without a message, and the
    // url is not tried afterwards.
    if (deepLink) links.open(deepLink).catch(() => {});
    else if (url) openWebPage(url);
    else if (items?.length) {
      // With navigate, a Support screen that is already open could be reused; push keeps each
      // level as its own step back.
      navigation.dispatch(StackActions.push('Support', { supportItems: items, title }));
    }
  }

  return (
    <MyAccountItem iconName="chevron-right" onPress={open}>
      <BMText fontStyle="bodyLarge" fontWeight="regular">
        {title}
      </BMText>
      {subTitle ? (
        <BMText fontStyle="bodySmall" fontWeight="regular" color={colors.neutral70}>
          {subTitle}
        </BMText>
      ) : null}
    </MyAccountItem>
  );
}

const SupportSectionHeader = ({ title }: { title: string }) => (
  <BMText fontStyle="bodyLarge" fontWeight="bold" role="heading" style={styles.title}>
    {title}
  </BMText>
);

interface SupportMenuListProps {
  items: SupportMenuEntry[];
  /**
   * Placed above the sections only; the plain list of rows leaves it out.
   */
  header: ReactNode;
}

/** As sections, when an entry has some of its own; a page further down has rows alone. */
export function SupportMenuList({ items, header }: SupportMenuListProps) {
  // One entry with children is enough to turn the whole list into sections. An empty array counts
  // as no children, since its length is 0.
  if (!items.some((entry) => entry.items?.length)) {
    return items.map((item, index) => <SupportMenuItem key={index} item={item} />);
  }
  // An entry without children still gets its heading here, with no rows below. Separators go
  // before each row but the first, so three rows have two lines between them.
  return (
    <>
      {header}
      {items.map(({ title, items: rows = [] }, section) => (
        <View key={section}>
          <SupportSectionHeader title={title} />
          {rows.map((item, index) => (
            <View key={index}>
              {index > 0 && <View style={styles.separator} />}
              <SupportMenuItem item={item} />
            </View>
          ))}
        </View>
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  title: { paddingHorizontal: 20, paddingTop: 16, paddingBottom: 8, backgroundColor: 'white' },
  separator: {
    height: StyleSheet.hairlineWidth,
    marginHorizontal: 20,
    backgroundColor: colors.neutral30,
  },
});
