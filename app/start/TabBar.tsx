import { BottomTabBar, type BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { Platform, useWindowDimensions } from 'react-native';

const HEIGHT = 49;
const LABEL_HEIGHT = 16;

/** The kit's bar has one height for all; this one grows with the customer's letters. */
export function TabBar({ descriptors, ...bar }: BottomTabBarProps) {
  const { fontScale } = useWindowDimensions();
  const { key } = bar.state.routes[bar.state.index]!;
  const shown = descriptors[key]!;
  const height =
    // Browsers don't tell how large the letters are, but follow them.
    Platform.OS === 'web'
      ? 'auto'
      : HEIGHT + bar.insets.bottom + LABEL_HEIGHT * Math.max(fontScale - 1, 0);
  const tabBarStyle = [{ height, minHeight: HEIGHT } as const, shown.options.tabBarStyle];
  return (
    <BottomTabBar
      {...bar}
      descriptors={{
        ...descriptors,
        [key]: { ...shown, options: { ...shown.options, tabBarStyle } },
      }}
    />
  );
}
