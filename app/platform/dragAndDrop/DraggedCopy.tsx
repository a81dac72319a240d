/*
 * Draws what is being dragged, made smaller and half transparent, with its centre under the
 * finger. The position comes from shared values, so the copy follows without being rendered again,
 * and it takes no touches itself.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { MATERIAL_ICONS } from '../icons/ICONS';
import { iconSet } from '../icons/iconSet';
import type { DraggedItem } from './DragArea';

const Icon = iconSet(MATERIAL_ICONS);

/** The dragged copy is no longer than this, so that one sees what lies under it. */
const LONGEST = 140;

const BADGES = {
  add: { name: 'add', color: '#2AAF63' },
  swap: { name: 'swap-horiz', color: '#5991DA' },
  remove: { name: 'close', color: '#A92222' },
} as const;

interface DraggedCopyProps {
  item: DraggedItem;
  /** Of the finger, from the corner of what holds the copy. */
  x: SharedValue<number>;
  y: SharedValue<number>;
  /** "add", "swap" or "remove". */
  badge?: string;
}

export function DraggedCopy({ item, x, y, badge: name }: DraggedCopyProps) {
  const { width, height, content } = item;
  // Only ever shrinks: 280 by 100 gives 140 / 280 = 0.5, while 100 by 50 stays at 1. The 1 among
  // the sides keeps an item without a size from dividing by zero. The badge is scaled by the
  // inverse, here 2, and so keeps its 24 pixels.
  const size = Math.min(1, LONGEST / Math.max(width, height, 1));
  // Scaling leaves the centre where it is, so half of the full width is taken off: with x at 300
  // and a width of 280 the corner goes to 160, and the centre to 300.
  const follow = useAnimatedStyle(() => ({
    transform: [
      { translateX: x.value - width / 2 },
      { translateY: y.value - height / 2 },
      { scale: size },
    ],
  }));
  const badge = BADGES[name as keyof typeof BADGES];
  return (
    <Animated.View style={[styles.copy, { width, height }, follow]} testID="drag.copy" aria-hidden>
      {content}
      {badge && (
        <View
          style={[styles.badge, { backgroundColor: badge.color, transform: [{ scale: 1 / size }] }]}
          testID={`drag.badge.${name}`}
        >
          <Icon name={badge.name} size={18} color="#fff" />
        </View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  copy: {
    position: 'absolute',
    left: 0,
    top: 0,
    zIndex: 2147483647,
    opacity: 0.85,
    pointerEvents: 'none',
  },
  badge: {
    position: 'absolute',
    right: -10,
    top: -10,
    width: 24,
    height: 24,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
