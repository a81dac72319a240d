/*
 * Draws a row with a chevron at each end and one dot per text between them, the current one in
 * full strength. A chevron reports the index to go to; the host must pass that index back for the
 * dots to move. With fewer than two texts there is nothing to step through, and an empty view is
 * drawn.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { colors } from '../../common/theme/colors';
import { tr } from '../../localisation/tr';

export interface TextFrameDotsNavigatorProps {
  textFramesCount: number;
  /**
   * Counted from 0, as are the indexes handed to `onSelectTextFrame`.
   */
  textFrameIndex: number;
  onSelectTextFrame: (textFrameIndex: number) => void;
}

/** Goes to the page's text before or after this one. */
export function TextFrameDotsNavigator({
  textFramesCount,
  textFrameIndex,
  onSelectTextFrame,
}: TextFrameDotsNavigatorProps) {
  if (textFramesCount <= 1) return <View />;
  const renderChevron = (side: 'left' | 'right', target: number) => {
    // There is no wrapping round. With three texts, the first has -1 on its left and the last has
    // 3 on its right; both lie outside 0 to 2, so that chevron is faint and can't be pressed.
    const isEnabled = target >= 0 && target < textFramesCount;
    return (
      <Pressable
        role="button"
        testID={`text_frames.${side}`}
        accessibilityLabel={tr(side === 'left' ? 'common.back' : 'common.next')}
        aria-disabled={!isEnabled}
        disabled={!isEnabled}
        onPress={() => onSelectTextFrame(target)}
        style={[styles.chevron, !isEnabled && styles.faint]}
      >
        <MaterialIcon name={`chevron-${side}`} size={28} color={colors.fontPrimaryLight2} />
      </Pressable>
    );
  };
  return (
    <View style={styles.row}>
      {renderChevron('left', textFrameIndex - 1)}
      <View style={styles.dots}>
        {Array.from({ length: textFramesCount }, (_, index) => (
          <View key={index} style={[styles.dot, index !== textFrameIndex && styles.faint]} />
        ))}
      </View>
      {renderChevron('right', textFrameIndex + 1)}
    </View>
  );
}

/**
 * Only the dots shrink and wrap, so many texts make the row higher and leave the chevrons their 44
 * points. `faint` serves both the disabled chevrons and the dots of the other texts.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.border,
  },
  chevron: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  faint: { opacity: 0.3 },
  dots: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: colors.fontPrimaryLight2 },
});
