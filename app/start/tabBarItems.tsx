/*
 * Draws the tabs of the bottom bar: an icon, a title and, where something is to be counted, a
 * badge. makeTabBarLabel binds a title and an icon to a function that takes the focus and renders
 * the item; BasketTabBarItem can take the place of the plain item and adds the count from the
 * store. TabBarButton wraps such content and reports a press before it passes it on. The titles
 * share one font size, reckoned from the widest of them and the window's width.
 */
import type { BottomTabBarButtonProps } from '@react-navigation/bottom-tabs';
import { type ComponentType, memo, type ReactNode } from 'react';
import { Platform, Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { TabIcon, type TabIconName } from '../../image/bottomBarIcons/TabIcon';
import { colors as palette } from '../common/designSystem/colors';
import { longestWordOf } from '../common/text/widthOf';
import { FONT_SIZES } from '../common/theme/FONT_SIZES';
import { useLetterScale } from '../common/useLetterScale';
import { tr } from '../localisation/tr';
import { AnalyticsEvent } from '../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../services/analytics/trackAnalyticsEvent';
import { cartStateSelector } from '../state/cart';
import { languageSelector } from '../state/globalSelectors';
import { useSelector } from '../state/hooks';
import type { RootState } from '../state/types';
import type { TextKey } from '../translations/en-XX';
import { TabBarBadge } from './TabBarBadge';

/**
 * Keyed by the button's testID, which must be one of these names.
 */
const pressEvents: Record<string, string> = {
  HomeTab: AnalyticsEvent.NAVIGATION_HOME,
  DraftsTab: AnalyticsEvent.NAVIGATION_DRAFTS,
  MyAccountTab: AnalyticsEvent.NAVIGATION_MY_ACCOUNT,
  BasketTab: AnalyticsEvent.NAVIGATION_BASKET,
};

export function TabBarButton({
  onPress,
  testID,
  children,
  style,
  ...rest
}: BottomTabBarButtonProps) {
  // Only the props named here reach the Pressable. Whatever else the navigator hands over stays in
  // rest, so a further one has to be passed on explicitly.
  return (
    <Pressable
      testID={testID}
      role="tab"
      aria-selected={rest['aria-selected']}
      hitSlop={{ left: 15, right: 15, top: 5, bottom: 5 }}
      onLongPress={rest.onLongPress}
      onPress={(event) => {
        // Looked up before anything else: a tab without an entry throws here, and neither the
        // event nor the navigation follows. A new tab needs its line in pressEvents.
        const name = pressEvents[testID ?? ''];
        if (!name) {
          throw new Error(
            'Unrecognized tab key, please add a case handling tab press in TabNavigator',
          );
        }
        trackAnalyticsEvent(name);
        onPress?.(event);
      }}
      style={style}
    >
      {children}
    </Pressable>
  );
}

/**
 * Their number also divides the window's width in useTitleSize, so a fifth entry would make all
 * titles narrower.
 */
export const TAB_TITLES = {
  HomeTab: 'home.home',
  DraftsTab: 'drafts.products_status_draft',
  MyAccountTab: 'home.account',
  BasketTab: 'basket.title',
} as const satisfies Record<string, TextKey>;

/** Between two of them. */
const GAP = 4;

/** Browsers don't shrink a word to fit: all titles are as large as the longest one may be. */
function useTitleSize() {
  const { width } = useWindowDimensions();
  const letterScale = useLetterScale();
  const titles = Object.values(TAB_TITLES);
  const longest = Math.max(...titles.map((title) => longestWordOf(tr(title))));
  // With four titles and a window of 360, each has 360 / 4 - 4 = 86. If the widest word measures 8
  // and the letter scale is 1, the size is 86 / 8 = 10.75, or tiny where that is smaller.
  return Math.min(FONT_SIZES.tiny, (width / titles.length - GAP) / (longest * letterScale));
}

interface TabBarItemProps {
  title: TextKey;
  icon: ReactNode;
  count?: number;
  focused?: boolean;
}

const TabBarItemView = ({ count = 0, title, focused = true, icon }: TabBarItemProps) => {
  // The part before the dot names the badge: 'basket.title' gives 'numberInbasket'.
  const badge = `numberIn${title.split('.')[0]}`;
  // The value isn't used, but the subscription is needed: the comparison in TabBarItem knows
  // nothing of the language, so a change would otherwise leave the old title standing.
  useSelector(languageSelector); // in which the title is written
  const { width } = useWindowDimensions();
  const fontSize = useTitleSize();
  return (
    <View style={styles.item}>
      {icon}
      <Text
        numberOfLines={Platform.OS === 'web' ? 2 : 1}
        adjustsFontSizeToFit
        style={[
          styles.title,
          // The longest, "Winkelwagen", would touch the screen's edge.
          width < 350 && { letterSpacing: 0 },
          { fontSize, color: focused ? palette.neutral90 : palette.neutral60 },
        ]}
      >
        {tr(title)}
      </Text>
      {count !== 0 && <TabBarBadge count={count} testID={badge} />}
    </View>
  );
};

/** Icons are drawn afresh at each render of the bar; their name and state say whether they differ. */
export const TabBarItem = memo(
  TabBarItemView,
  (a, b) => a.title === b.title && a.count === b.count && a.focused === b.focused,
);

/**
 * Adds up the entries of all carts: carts with 2 and 1 items give 3. The result is a plain number,
 * so useSelector renders again only when it changes.
 */
const itemCountSelector = (state: RootState) =>
  cartStateSelector(state).carts.reduce((sum, cart) => sum + cart.items.length, 0);

export function BasketTabBarItem(props: TabBarItemProps) {
  // The count stands after the spread and so wins over one in the props.
  return <TabBarItem {...props} count={useSelector(itemCountSelector)} />;
}

/**
 * The same focus goes to the item and its icon, which lets TabBarItem compare focused and ignore
 * the icon. An icon that changed under the same title and focus would not be redrawn.
 */
export const makeTabBarLabel =
  (title: TextKey, icon: TabIconName, Item: ComponentType<TabBarItemProps> = TabBarItem) =>
  ({ focused }: { focused: boolean }) => (
    <Item focused={focused} title={title} icon={<TabIcon name={icon} active={focused} />} />
  );

const styles = StyleSheet.create({
  // All of the button's width: the kit leaves some at its sides.
  item: {
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'stretch',
    marginHorizontal: -8,
  },
  title: {
    fontFamily: 'VeltraSans-Regular',
    lineHeight: 16,
    minHeight: 20,
    letterSpacing: 0.4,
    textAlign: 'center',
  },
});
