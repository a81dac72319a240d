import { type ReactNode, useRef, useState } from 'react';
import { PanResponder, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useLatest } from '../../helpers/useLatest';
import { BMText } from '../designSystem/BMText';
import { colors } from '../designSystem/colors';
import { MotionView, motion } from '../motion/motion';
import { useInsets } from '../useInsets';
import { Modal } from './Modal';
import { TapCatcher } from './TapCatcher';

export interface BottomSheetProps {
  isVisible: boolean;
  /** By a tap beside the sheet, its grip pulled down, or the way back: the owner hides it. */
  onClose: () => void;
  /** It is gone. iPhones open nothing else above the screen before that. */
  onClosed?: () => void;
  title?: string;
  /** Beside the title: a cross, a tick. */
  left?: ReactNode;
  right?: ReactNode;
  /** How dark the screen behind it gets, from 0 to 1. */
  dimming?: number;
  /** Only the sheet's own controls, its grip and the way back close it. */
  isTapBesideIgnored?: boolean;
  /** Of the sheet. It is as high as its content, and never higher than the screen allows. */
  style?: StyleProp<ViewStyle>;
  /** What may get long scrolls by itself: a `ScrollView` or a list. */
  children?: ReactNode;
  testID?: string;
}

/** A finger that rests moves a little; this is meant. */
const MEANT = 4;
/** The share of its height by which the sheet must be pulled, or points in a millisecond. */
const ENOUGH = 0.3;
const FAST = 0.5;

const gliding = motion({ transitionProperty: 'transform', transitionDuration: 250 });

/** Slides up from the bottom over the dimmed screen. */
export function BottomSheet({
  isVisible,
  onClose,
  onClosed,
  title,
  left,
  right,
  dimming = 0.4,
  isTapBesideIgnored = false,
  style,
  children,
  testID,
}: BottomSheetProps) {
  const { top, bottom } = useInsets();
  const height = useRef(0);
  /** How far the finger has pulled it down; null while there is none. */
  const [pull, setPull] = useState<number | null>(null);
  const latestOnClose = useLatest(onClose);

  // On the header alone: a list in the sheet goes on scrolling.
  const { panHandlers } = useRef(
    PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dy }) => Math.abs(dy) > MEANT,
      onPanResponderMove: (_event, { dy }) => setPull(Math.max(dy, 0)),
      onPanResponderRelease: (_event, { dy, vy }) => {
        setPull(null);
        if (dy > ENOUGH * height.current || (dy > 0 && vy > FAST)) latestOnClose.current();
      },
      onPanResponderTerminate: () => setPull(null),
    }),
  ).current;

  return (
    <Modal
      visible={isVisible}
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
      onDismiss={onClosed}
      aria-label={title}
    >
      <View style={[styles.page, { paddingTop: top + 24 }]}>
        <TapCatcher
          onTap={isTapBesideIgnored ? undefined : onClose}
          style={[StyleSheet.absoluteFill, { backgroundColor: `rgba(0, 0, 0, ${dimming})` }]}
        />
        <MotionView
          testID={testID}
          onLayout={({ nativeEvent }) => {
            height.current = nativeEvent.layout.height;
          }}
          style={[
            styles.sheet,
            { paddingBottom: Math.max(bottom, 16) },
            style,
            pull === null && gliding,
            { transform: [{ translateY: isVisible ? (pull ?? 0) : height.current }] },
          ]}
        >
          <View {...panHandlers} style={styles.handle}>
            <View style={styles.grip} />
            {title || left || right ? (
              <View style={styles.header}>
                <View style={styles.side}>{left}</View>
                {title ? (
                  <BMText
                    fontStyle="titleMedium"
                    fontWeight="bold"
                    center
                    role="heading"
                    style={styles.title}
                  >
                    {title}
                  </BMText>
                ) : (
                  <View style={styles.title} />
                )}
                <View style={[styles.side, styles.right]}>{right}</View>
              </View>
            ) : null}
          </View>
          {children}
        </MotionView>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'flex-end' },
  sheet: {
    width: '100%',
    flexShrink: 1,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: colors.white,
    ...motion({
      animationName: { from: { transform: [{ translateY: '100%' }] } },
      animationDuration: 250,
      animationTimingFunction: 'ease-out',
    }),
  },
  // Else a browser takes the pull for its own.
  handle: { ...({ touchAction: 'none', userSelect: 'none' } as object) },
  grip: {
    width: 40,
    height: 4,
    marginTop: 8,
    marginBottom: 12,
    alignSelf: 'center',
    borderRadius: 2,
    backgroundColor: colors.neutral40,
  },
  header: { flexDirection: 'row', alignItems: 'center', paddingBottom: 12 },
  side: { minWidth: 56 },
  right: { alignItems: 'flex-end' },
  title: { flex: 1 },
});
