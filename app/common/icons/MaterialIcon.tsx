/*
 * Makes an icon component from a glyph table, whose keys are the names allowed.
 */
import { MATERIAL_ICONS } from '../../platform/icons/ICONS';
import { iconSet } from '../../platform/icons/iconSet';

export type MaterialIconName = keyof typeof MATERIAL_ICONS;

export const MaterialIcon = iconSet(MATERIAL_ICONS);
