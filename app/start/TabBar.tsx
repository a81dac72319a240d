import { BottomTabBar, type BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { useEffect, useState } from 'react';
import { Platform, StyleSheet, useWindowDimensions } from 'react-native';

const HEIGHT = 49;
const LABEL_HEIGHT = 16;
/** Milliseconds. */
const DOUBLE_TAP = 400;

/** The second tap on a button that has just made place for the bar opens no tab. */
function useIsPressable(isShown: boolean) {
  const [isPressable, setIsPressable] = useState(isShown);
  useEffect(() => {
    if (!isShown) return setIsPressable(false);
    const timer = setTimeout(() => setIsPressable(true), DOUBLE_TAP);
    return () => clearTimeout(timer);
  }, [isShown]);
  return isPressable;
}

/** The kit's bar has one height for all; this one grows with the customer's letters. */
export function TabBar({ descriptors, ...bar }: BottomTabBarProps) {
  const { fontScale } = useWindowDimensions();
  const { key } = bar.state.routes[bar.state.index]!;
  const shown = descriptors[key]!;
  const phoneHeight = HEIGHT + LABEL_HEIGHT * Math.max(fontScale - 1, 0) + bar.insets.bottom;
  const own = StyleSheet.flatten(shown.options.tabBarStyle) as { display?: string } | undefined;
  const isPressable = useIsPressable(own?.display !== 'none');
  const emit = ((event) =>
    isPressable
      ? bar.navigation.emit(event)
      : { ...event, defaultPrevented: true }) as typeof bar.navigation.emit;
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
      navigation={{ ...bar.navigation, emit }}
      descriptors={{
        ...descriptors,
        [key]: { ...shown, options: { ...shown.options, tabBarStyle } },
      }}
    />
  );
}
