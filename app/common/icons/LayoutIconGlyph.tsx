import { iconSet } from '../../platform/icons/iconSet';
import { LAYOUT_ICON_FONT, type LayoutIconName } from './LAYOUT_ICON_FONT';

export const hasLayoutGlyph = (name: string): name is LayoutIconName =>
  Object.hasOwn(LAYOUT_ICON_FONT, name);

/** A small picture of how a page's photos lie. What stands around it carries the name. */
export const LayoutIconGlyph = iconSet(LAYOUT_ICON_FONT);
