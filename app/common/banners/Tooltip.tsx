/*
 * Draws a dark bubble with a short text and, if wanted, an arrow above or below it. The outer
 * component only decides whether the bubble is mounted; the bubble itself remembers that it was
 * dismissed, by its timer or by a tap. It is laid out in the flow, where the bubble itself takes
 * the tap, or over its parent, where a layer as large as the parent does.
 */
import { type ReactNode, useEffect, useState } from 'react';
import {
  type DimensionValue,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { ThemeText } from '../theme/ThemeText';

export interface TooltipProps {
  visible?: boolean;
  text?: string;
  /** Where the arrow is; anything else draws none. */
  arrowDirection?: 'up' | 'down' | (string & {});
  left?: number;
  /**
   * Counts only with `rightPosition`, and `left` is then left out.
   */
  right?: number;
  /** Counts from the right edge instead of the left one. */
  rightPosition?: boolean;
  top?: number;
  maxWidth?: DimensionValue;
  /** Lies over its parent, where a tap anywhere counts. */
  absolutePosition?: boolean;
  paddingVertical?: number;
  paddingHorizontal?: number;
  /** Milliseconds. */
  autoDismissTimeout?: number | null;
  hideOnTap?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  tooltipStyle?: StyleProp<ViewStyle>;
  arrowStyle?: StyleProp<ViewStyle>;
}

/** A dismissed tooltip comes back when its owner hides and shows it again. */
export function Tooltip({ visible = true, ...bubble }: TooltipProps) {
  // Hiding unmounts the bubble, and its dismissed flag, its kept time and its running timer go
  // with it. The next showing therefore starts afresh.
  return visible ? <Bubble {...bubble} /> : <View />;
}

function Bubble({
  text = '',
  arrowDirection = 'up',
  left = 0,
  right = 0,
  rightPosition = false,
  top = 0,
  maxWidth = '100%',
  absolutePosition = false,
  paddingVertical = 8,
  paddingHorizontal = 15,
  autoDismissTimeout = null,
  hideOnTap = false,
  onPress,
  style,
  tooltipStyle,
  arrowStyle,
}: Omit<TooltipProps, 'visible'>) {
  const [isDismissed, setIsDismissed] = useState(false);

  // The time is the one given when the tooltip appeared.
  const [timeout] = useState(autoDismissTimeout ?? 0);
  useEffect(() => {
    // Null has become 0 by now, and 0 or less means that the tooltip stays until it is tapped or
    // hidden.
    if (timeout <= 0) return;
    const timer = setTimeout(() => setIsDismissed(true), timeout);
    return () => clearTimeout(timer);
  }, [timeout]);

  // Must stay below the hooks, which have to run in the same order on every render.
  if (isDismissed) return <View />;

  // `onPress` is called whether or not the tap also hides the tooltip.
  const tap = () => {
    if (hideOnTap) setIsDismissed(true);
    onPress?.();
  };

  const column = (children: ReactNode) => {
    const columnStyle = [
      styles.column,
      rightPosition ? { right } : { left },
      { top, maxWidth },
      absolutePosition && styles.absolute,
      style,
    ];
    // The column is passive when there is nothing to press, so touches go through to what lies
    // beneath, and also when the layer around it takes the tap. Otherwise it is the button itself.
    return absolutePosition || !(onPress || hideOnTap) ? (
      <View style={[columnStyle, styles.passive]}>{children}</View>
    ) : (
      <Pressable role="button" onPress={tap} style={columnStyle}>
        {children}
      </Pressable>
    );
  };

  const bubble = column(
    <>
      {arrowDirection === 'up' ? <View style={[styles.arrow, styles.up, arrowStyle]} /> : null}
      <View style={[styles.bubble, { paddingVertical, paddingHorizontal }, tooltipStyle]}>
        <ThemeText tiny white center>
          {text}
        </ThemeText>
      </View>
      {arrowDirection === 'down' ? <View style={[styles.arrow, styles.down, arrowStyle]} /> : null}
    </>,
  );
  // The layer belongs to the bubble, so a dismissed tooltip no longer covers its parent.
  if (!absolutePosition) return bubble;
  return (
    <Pressable role="button" aria-label={text} onPress={tap} style={StyleSheet.absoluteFill}>
      {bubble}
    </Pressable>
  );
}

const color = 'rgba(0, 0, 0, 0.8)';

/**
 * An arrow is a box without size: its two transparent side borders of 5 cut the one coloured
 * border into a triangle 10 wide and 5 high.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'center', borderRadius: 27 },
  absolute: { position: 'absolute' },
  passive: { pointerEvents: 'none' },
  bubble: {
    borderRadius: 27,
    backgroundColor: color,
    shadowColor: 'black',
    shadowOffset: { width: 0, height: 2 },
    shadowRadius: 6,
    shadowOpacity: 0.15,
  },
  arrow: {
    width: 0,
    height: 0,
    borderLeftWidth: 5,
    borderRightWidth: 5,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  up: { borderBottomWidth: 5, borderBottomColor: color },
  down: { borderTopWidth: 5, borderTopColor: color },
});
