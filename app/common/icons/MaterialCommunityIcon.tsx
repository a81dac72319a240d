import { COMMUNITY_ICONS } from '../../platform/icons/ICONS';
import { iconSet } from '../../platform/icons/iconSet';

export type MaterialCommunityIconName = keyof typeof COMMUNITY_ICONS;

/** Of the Material Design Icons of the community. */
export const MaterialCommunityIcon = iconSet(COMMUNITY_ICONS);
