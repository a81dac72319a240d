/** Whether a parcel arrives before Christmas. */
export const LOD_ICONS = {
  green: require('../../../image/icons/lod/lod_green.png'),
  yellow: require('../../../image/icons/lod/lod_yellow.png'),
  red: require('../../../image/icons/lod/lod_red.png'),
  modalHeader: require('../../../image/icons/lod/lod_modal_header.png'),
} as const;

/**
 * The three colours in smaller files. There is no small modalHeader, so not every key of LOD_ICONS
 * fits here. The paths are spelled out because the bundler resolves require only from a literal.
 */
export const LOD_ICONS_SMALL = {
  green: require('../../../image/icons/lod/lod_green_small.png'),
  yellow: require('../../../image/icons/lod/lod_yellow_small.png'),
  red: require('../../../image/icons/lod/lod_red_small.png'),
} as const;
