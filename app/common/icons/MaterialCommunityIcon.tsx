import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ComponentProps } from 'react';

export type MaterialCommunityIconName = ComponentProps<typeof MaterialCommunityIcons>['name'];

/** A glyph of the Material Design Icons set of the community, otherwise as `MaterialIcon`. */
export function MaterialCommunityIcon(props: ComponentProps<typeof MaterialCommunityIcons>) {
  return (
    <MaterialCommunityIcons
      aria-hidden
      importantForAccessibility="no"
      selectable={false}
      {...props}
    />
  );
}
