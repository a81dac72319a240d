import type MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { type ComponentProps, lazy, Suspense } from 'react';
import { View } from 'react-native';

type IconProps = ComponentProps<typeof MaterialCommunityIcons>;

export type MaterialCommunityIconName = IconProps['name'];

/** The names of its 7,400 glyphs are a tenth of what a start would load, and no first screen has one. */
const Icon = lazy(() => import('@expo/vector-icons/MaterialCommunityIcons'));

export function MaterialCommunityIcon(props: IconProps) {
  const { size = 12, style } = props;
  return (
    <Suspense fallback={<View style={[style, { width: size, height: size }]} />}>
      <Icon aria-hidden importantForAccessibility="no" selectable={false} {...props} />
    </Suspense>
  );
}
