import { BottomTabBar, type BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { useLetterScale } from '../common/useLetterScale';

const HEIGHT = 49;
const LABEL_HEIGHT = 16;

/** The kit's bar has one height for all; this one grows with the customer's letters. */
export function TabBar({ descriptors, ...bar }: BottomTabBarProps) {
  const letterScale = useLetterScale();
  const { key } = bar.state.routes[bar.state.index]!;
  const shown = descriptors[key]!;
  const height = HEIGHT + LABEL_HEIGHT * Math.max(letterScale - 1, 0) + bar.insets.bottom;
  const tabBarStyle = [{ height }, shown.options.tabBarStyle];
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
