import { type ReactNode, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { colors } from '../theme/colors';
import { ThemeText } from '../theme/ThemeText';
import { useInsets } from '../useInsets';
import { useLetterScale } from '../useLetterScale';
import { wholeWords } from '../wholeWords';

const HEIGHT = 56;

export interface ScreenHeaderProps {
  /** A text takes two lines when it must, and with large letters four. */
  title?: ReactNode;
  left?: ReactNode;
  right?: ReactNode;
  backgroundColor?: string;
  /** An iPhone's sheet begins below the notch. */
  isInSheet?: boolean;
}

/** For titles that are more than a text of their own. */
export const HeaderTitle = ({ children, beside = 130 }: { children: string; beside?: number }) => (
  <ThemeText
    base
    bold
    center
    role="heading"
    aria-level={1}
    beside={beside}
    numberOfLines={useLetterScale() > 1 ? 4 : 2}
    maxFontSizeMultiplier={1.5}
    style={styles.title}
  >
    {children}
  </ThemeText>
);

/** As high as the bar of a screen that doesn't say yet what stands in it. */
export const HeaderRoom = () => (
  <View style={{ height: HEIGHT + useInsets().top, backgroundColor: colors.white }} />
);

/** The bar above a screen. Its title stands in the middle while the buttons leave it the room. */
export function ScreenHeader({
  title,
  left,
  right,
  backgroundColor = colors.white,
  isInSheet = false,
}: ScreenHeaderProps) {
  const insets = useInsets();
  const [widths, setWidths] = useState({ left: 0, right: 0 });
  const measure =
    (side: 'left' | 'right') =>
    ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      setWidths((before) => ({ ...before, [side]: layout.width }));
  const balance = (width: number) => (
    <View style={[styles.balance, { width: Math.max(0, width) }]} />
  );

  return (
    <View
      style={{
        backgroundColor,
        paddingTop: isInSheet ? 0 : insets.top,
        paddingLeft: insets.left,
        paddingRight: insets.right,
      }}
    >
      <View style={styles.bar}>
        <View onLayout={measure('left')} style={styles.side}>
          {left}
        </View>
        {balance(widths.right - widths.left)}
        <View style={styles.middle}>
          {title && typeof title === 'string' ? (
            <HeaderTitle beside={widths.left + widths.right + 8}>{title}</HeaderTitle>
          ) : (
            title
          )}
        </View>
        {balance(widths.left - widths.right)}
        <View onLayout={measure('right')} style={styles.side}>
          {right}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', minHeight: HEIGHT },
  // Shrinks when the title is down to its longest word.
  side: { flexShrink: 0.01, minWidth: 16 },
  middle: { flexGrow: 1, flexShrink: 1, ...wholeWords },
  title: { paddingVertical: 4, color: colors.fontPrimaryLight1 },
  // Gives way to a long title before that is cut.
  balance: { flexShrink: 1000 },
});
