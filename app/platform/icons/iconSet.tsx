import createIconSet from '@expo/vector-icons/createIconSet';
import { loadAsync } from 'expo-font';
import type { ComponentProps } from 'react';
import { iconFont } from '../../../image/iconFont/iconFont';

const NAME = 'icons';

/** Ahead of the first icon, which would else ask for it when it is shown. */
export const loadIcons = () => loadAsync({ [NAME]: iconFont });

/** Draws the glyphs of a table. They are pictures: the control around one carries the name. */
export function iconSet<Name extends string>(glyphs: Record<Name, number>) {
  const Glyph = createIconSet(glyphs, NAME, iconFont);
  return (props: ComponentProps<typeof Glyph>) => (
    <Glyph aria-hidden importantForAccessibility="no" selectable={false} {...props} />
  );
}
