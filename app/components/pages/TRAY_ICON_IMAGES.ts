/*
 * Keeps two bundled pictures under each tray icon's name, one for the plain state and one for the
 * selected state. The keys also serve as the type of allowed names, so a new entry here widens
 * what a tab accepts. Each path is a literal inside `require`, because Metro resolves images while
 * it bundles and can't follow a path put together at run time.
 */
import type { ImageSourcePropType } from 'react-native';

/**
 * The order is a contract: a reader takes 0 for plain and 1 for selected. `satisfies` checks each
 * entry against this pair but keeps the literal keys, which an annotation as Record<string,
 * Pictures> would widen to string.
 */
type Pictures = [plain: ImageSourcePropType, selected: ImageSourcePropType];

/** They are drawn in `image/vectors/icons/tray/`. */
export const TRAY_ICON_IMAGES = {
  foil: [
    require('../../../image/icons/tray/foil.png'),
    require('../../../image/icons/tray/foilSelected.png'),
  ],
  trim: [
    require('../../../image/icons/tray/trim.png'),
    require('../../../image/icons/tray/trimSelected.png'),
  ],
  mugFormat: [
    require('../../../image/icons/tray/mugFormat.png'),
    require('../../../image/icons/tray/mugFormatSelected.png'),
  ],
  size: [
    require('../../../image/icons/tray/size.png'),
    require('../../../image/icons/tray/sizeSelected.png'),
  ],
  thickness: [
    require('../../../image/icons/tray/thickness.png'),
    require('../../../image/icons/tray/thicknessSelected.png'),
  ],
  format: [
    require('../../../image/icons/tray/format.png'),
    require('../../../image/icons/tray/formatSelected.png'),
  ],
  color: [
    require('../../../image/icons/tray/color.png'),
    require('../../../image/icons/tray/colorSelected.png'),
  ],
  babyIllustration: [
    require('../../../image/icons/tray/babyIllustration.png'),
    require('../../../image/icons/tray/babyIllustrationSelected.png'),
  ],
  orientation: [
    require('../../../image/icons/tray/orientation.png'),
    require('../../../image/icons/tray/orientationSelected.png'),
  ],
  frames: [
    require('../../../image/icons/tray/frames.png'),
    require('../../../image/icons/tray/framesSelected.png'),
  ],
  type: [
    require('../../../image/icons/tray/type.png'),
    require('../../../image/icons/tray/type_selected.png'),
  ],
  apparelFormat: [
    require('../../../image/icons/tray/apparel_size.png'),
    require('../../../image/icons/tray/apparel_size.png'),
  ],
} satisfies Record<string, Pictures>;
