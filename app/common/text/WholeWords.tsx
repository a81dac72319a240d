import { StyleSheet, Text, type TextProps, useWindowDimensions } from 'react-native';
import { useLetterScale } from '../useLetterScale';
import { longestWordOf } from './widthOf';

/** Of a page, to both sides of what stands on it. */
const SIDES = 40;

interface WholeWordsProps extends TextProps {
  /** How much of the window's width is taken by what stands beside it. */
  beside?: number;
}

/**
 * A text whose letters grow with the customer's only until its longest word fills the line: browsers would cut
 * it, and phones break it.
 */
export function WholeWords({ beside = SIDES, style, children, ...text }: WholeWordsProps) {
  const { width } = useWindowDimensions();
  const letterScale = useLetterScale();
  function getStyle() {
    if (letterScale <= 1 || typeof children !== 'string') return style;
    const { fontSize = 14 } = StyleSheet.flatten(style) ?? {};
    const fitting = (width - beside) / (longestWordOf(children) * letterScale);
    return fitting < fontSize ? [style, { fontSize: fitting }] : style;
  }
  return (
    <Text {...text} style={getStyle()}>
      {children}
    </Text>
  );
}
