/*
 * Makes a grid cell out of a photo thumbnail: the cell adds presses, a spoken label and an
 * optional warning icon, and hands the remaining props on to the thumbnail untouched. Presses
 * report the photo's uri rather than its index, so a caller needs no list to look it up in.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CellPressable } from '../../common/lists/CellPressable';
import { DesignIssueType } from '../../design/structure/issues/DesignIssueType';
import { tr } from '../../localisation/tr';
import { PhotoIssueIcon } from '../PhotoIssueIcon';
import { PhotoThumbnail, type PhotoThumbnailProps } from './PhotoThumbnail';

export interface PhotoGridItemProps extends PhotoThumbnailProps {
  /**
   * Counted from 0: the first cell gets the test ID `local_image_0`, while its spoken place is
   * number 1.
   */
  index: number;
  showWarningIcon?: boolean;
  /** What one hears of the photo, where more is known than its place. */
  label?: string;
  onPressIn?: (uri: string) => void;
  onPress?: (uri: string) => void;
  onLongPress?: (uri: string) => void;
  /** Drawn over the photo. */
  children?: ReactNode;
}

const LONG_PRESS = 300;

export function PhotoGridItem({
  index,
  showWarningIcon,
  label,
  onPressIn,
  onPress,
  onLongPress,
  children,
  ...thumbnail
}: PhotoGridItemProps) {
  // Read from the rest object, not taken out of it in the parameters; otherwise the thumbnail
  // would no longer receive them.
  const { uri, selected, showCheckmark } = thumbnail;
  const testID = `local_image_${index}`;
  return (
    <CellPressable
      isChecked={showCheckmark ? !!selected : undefined}
      testID={testID}
      accessibilityLabel={label || tr('editor.photo_place', { number: index + 1 })}
      delayLongPress={LONG_PRESS}
      onPressIn={() => onPressIn?.(uri)}
      onPress={() => onPress?.(uri)}
      onLongPress={() => onLongPress?.(uri)}
    >
      <PhotoThumbnail {...thumbnail} />
      {showWarningIcon && (
        <View style={styles.warning}>
          <PhotoIssueIcon type={DesignIssueType.BAD_PHOTO_RESOLUTION} size={24} />
        </View>
      )}
      {children}
    </CellPressable>
  );
}

const styles = StyleSheet.create({
  warning: { position: 'absolute', top: 5, left: 5 },
});
