import createIconSet from '@expo/vector-icons/createIconSet';
import type { ComponentProps } from 'react';
import { LAYOUT_ICON_FONT, type LayoutIconName } from './LAYOUT_ICON_FONT';

const Glyph = createIconSet(
  LAYOUT_ICON_FONT,
  'layoutIcons',
  require('../../../image/layoutIcons/layoutIcons.ttf'),
);

export const hasLayoutGlyph = (name: string): name is LayoutIconName =>
  Object.hasOwn(LAYOUT_ICON_FONT, name);

/** A small picture of how a page's photos lie. What stands around it carries the name. */
export function LayoutIconGlyph(props: ComponentProps<typeof Glyph>) {
  return <Glyph aria-hidden importantForAccessibility="no" selectable={false} {...props} />;
}
