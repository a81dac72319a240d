/*
 * Draws a square box of the given size with either a bundled picture or a warning glyph in it. The
 * issue type alone chooses between them: types listed in `PICTURES` get their image, and the
 * others fall back to the glyph, orange for placeholder text and red for the rest.
 */
import { Image, StyleSheet, View } from 'react-native';
import { MaterialCommunityIcon } from '../common/icons/MaterialCommunityIcon';
import { colors } from '../common/theme/colors';
import { DesignIssueType } from '../design/structure/issues/DesignIssueType';

/**
 * Partial on purpose: a type without an entry gives undefined, which selects the glyph.
 */
const PICTURES: Partial<Record<DesignIssueType, number>> = {
  [DesignIssueType.BAD_PHOTO_RESOLUTION]: require('../../image/ic_low_photo_density.png'),
  [DesignIssueType.EMPTY_PHOTO_FRAME]: require('../../image/ic_missing_photo.png'),
  [DesignIssueType.UPLOAD_FAILED]: require('../../image/ic_photo_not_uploaded.png'),
};

const WARNING_ORANGE = '#F5A623';

interface Props {
  type?: DesignIssueType;
  size?: number;
}

/** The round mark of something that would print badly. */
export function PhotoIssueIcon({ type = DesignIssueType.PLACEHOLDER_TEXT, size = 24 }: Props) {
  const picture = PICTURES[type];
  const box = { width: size, height: size };
  // Half the size makes the white ground round, 12 for the default 24. The failed-upload picture
  // goes without ground or clipping.
  const circle = type !== DesignIssueType.UPLOAD_FAILED && [
    styles.circle,
    { borderRadius: Math.round(size / 2) },
  ];
  return (
    <View style={[styles.icon, box, circle]}>
      {picture ? (
        <Image source={picture} style={box} resizeMode="contain" />
      ) : (
        <MaterialCommunityIcon
          name="alert-circle"
          size={size}
          color={type === DesignIssueType.PLACEHOLDER_TEXT ? WARNING_ORANGE : colors.alertRed}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  icon: { alignItems: 'center', justifyContent: 'center' },
  circle: { backgroundColor: '#ffffff', overflow: 'hidden' },
});
