/*
 * Turns a table of glyphs into an icon component whose names are the table's keys.
 */
import { COMMUNITY_ICONS } from '../../platform/icons/ICONS';
import { iconSet } from '../../platform/icons/iconSet';

export type MaterialCommunityIconName = keyof typeof COMMUNITY_ICONS;

export const MaterialCommunityIcon = iconSet(COMMUNITY_ICONS);
