import { BottomTabBar, type BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { memo, useSyncExternalStore } from 'react';
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { tabBar } from '../navigation/tabBar';

const HEIGHT = 49;
const LABEL_HEIGHT = 16;

/** The kit's bar has one height for all; this one grows with the customer's letters. */
const GrowingBar = memo(({ descriptors, ...bar }: BottomTabBarProps) => {
  const { fontScale } = useWindowDimensions();
  const { key } = bar.state.routes[bar.state.index]!;
  const shown = descriptors[key]!;
  const phoneHeight = HEIGHT + LABEL_HEIGHT * Math.max(fontScale - 1, 0) + bar.insets.bottom;
  const tabBarStyle = [
    // Phones shrink a long label to one line; a browser gives it two. What the last label has beyond
    // its tab would make the whole page wider than the screen.
    Platform.OS === 'web'
      ? ({ height: 'auto', minHeight: HEIGHT, overflow: 'hidden' } as const)
      : { height: phoneHeight },
    shown.options.tabBarStyle,
  ];
  return (
    <BottomTabBar
      {...bar}
      descriptors={{
        ...descriptors,
        [key]: { ...shown, options: { ...shown.options, tabBarStyle } },
      }}
    />
  );
});

/** The tabs, unless the screen in front wants their room. */
export function TabBar(bar: BottomTabBarProps) {
  const tab = bar.state.routes[bar.state.index]!.name;
  const isHidden = useSyncExternalStore(tabBar.subscribe, tabBar.hidden).has(tab);
  return (
    <View style={isHidden && styles.hidden}>
      <GrowingBar {...bar} />
    </View>
  );
}

const styles = StyleSheet.create({ hidden: { display: 'none' } });
