/*
 * Draws one pressable row with a title and an optional subtitle, and decides on press where it
 * leads. Nested entries are handed to a new Support screen as route parameters, so depth lives in
 * the navigation stack and not in this row.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { MyAccountItem } from '../../../components/account/MyAccountItem';
import { links } from '../../../platform/links';
import { openWebPage } from '../../../services/links/openWebPage';
import type { SupportMenuEntry } from '../../../state/menu';

/** A row of the shop's menu. It leads to its link, else to its page, else to its own entries. */
export function SupportMenuItem({ item }: { item: SupportMenuEntry }) {
  const navigation = useNavigation();
  const { title, subTitle, deepLink, url, items } = item;

  function open() {
    // The catch keeps a link that fails to open from surfacing as an unhandled rejection; the url
    // is not tried in its place.
    if (deepLink) links.open(deepLink).catch(() => {});
    else if (url) openWebPage(url);
    else if (items?.length) {
      // A push stacks another Support screen even when one is already showing, so going back
      // climbs one level.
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
