/*
 * Writes a text in one of the named styles, with its size scaled to the screen. A string is
 * decoded from HTML entities first. Then it goes whole to `Letters`, or, when a flag asks for
 * tags, it is cut into pieces, each tagged one drawn as a nested text. The cutting is done by
 * plain functions that hold no state.
 */
import { StyleSheet, Text, type TextProps } from 'react-native';
import { decodeHTML } from '../../platform/decodeHTML';
import { evenLines } from '../evenLines';
import { Letters } from '../text/Letters';
import { colors } from './colors';
import { extractTagContent } from './extractTagContent';
import { type FontStyle, typeScale } from './FontStyle';
import { scale } from './scale';

export type FontWeight = 'light' | 'regular' | 'medium' | 'bold';

export interface BMTextProps extends TextProps {
  fontStyle: FontStyle | `${FontStyle}`;
  /** Both are the style's own when not given. */
  fontWeight?: FontWeight;
  /** In points, before it is scaled to the screen. */
  fontSize?: number;
  color?: string;
  /** See `WholeWords`, which headings are by themselves. */
  beside?: number;
  /**
   * Colours bold spans as well as "color" ones. Without it a "color" span loses its tags but looks
   * like the text around it.
   */
  highlightColor?: string;
  underline?: boolean;
  crossed?: boolean;
  center?: boolean;
  italic?: boolean;
  /** Either flag makes "<bold>…</bold>" and "<color>…</color>" in the text count. */
  checkForBold?: boolean;
  checkForHighlights?: boolean;
}

export function BMText({
  children,
  fontStyle,
  fontWeight,
  fontSize = typeScale[fontStyle].fontSize!,
  color,
  highlightColor,
  underline,
  crossed,
  center,
  italic,
  checkForBold = false,
  checkForHighlights = false,
  style,
  beside,
  ...rest
}: BMTextProps) {
  // Later entries win, so the order matters: the scaled size replaces the raw one of `typeScale`,
  // a given weight replaces both family and weight of the style, and the caller's `style` has the
  // last word. An underline is `neutral90` unless `color` is given, which it then follows.
  const textStyle = [
    weights.default,
    typeScale[fontStyle],
    { fontSize: scale(fontSize) },
    fontWeight && weights[fontWeight],
    underline && weights.underline,
    crossed && weights.crossed,
    center && weights.center,
    italic && weights.italic,
    color ? { color } : null,
    underline && color ? { textDecorationColor: color } : null,
    style,
  ];
  // Only a single string is decoded. Children with values in them, such as `Save {5}%`, come as an
  // array and are passed on as they are.
  const content = typeof children === 'string' ? decodeHTML(children) : children;

  if (!checkForBold && !checkForHighlights) {
    const isLarge = /^(display|headline)/.test(fontStyle);
    return (
      <Letters {...rest} isLarge={isLarge} beside={beside} style={textStyle}>
        {content}
      </Letters>
    );
  }

  const highlight = highlightColor ? { color: highlightColor } : null;
  return (
    <Text style={textStyle}>
      {splitTagged(asText(content)).map(({ tag, text }, index) =>
        tag ? (
          <Text key={index} style={[tag === 'bold' && weights.bold, highlight]}>
            {text}
          </Text>
        ) : (
          text
        ),
      )}
    </Text>
  );
}

/**
 * Joins an array without separators: 'Save ', 5 and '%' become 'Save 5%'. Null and undefined give
 * an empty text.
 */
const asText = (content: TextProps['children']) =>
  Array.isArray(content) ? content.join('') : String(content ?? '');

interface Piece {
  text: string;
  tag?: 'bold' | 'color';
}

/** The text in reading order, cut at its bold and its highlighted spans. */
export function splitTagged(text: string): Piece[] {
  // Starts as one untagged piece. The first pass cuts out the bold spans, the second looks for
  // "color" only in what is still untagged, so a piece never has two tags.
  let pieces: Piece[] = [{ text }];
  for (const tag of ['bold', 'color'] as const) {
    pieces = pieces.flatMap((piece) => (piece.tag ? piece : cutSpans(piece.text, tag)));
  }
  // A span at the very start or end, or two side by side, leave empty pieces between them.
  return pieces.filter((piece) => piece.text);
}

/** An empty span ends the search: it and what follows stay as they are, tags included. */
function cutSpans(text: string, tag: 'bold' | 'color'): Piece[] {
  const content = extractTagContent(text, tag);
  if (!content) return [{ text }];
  // The content found is the first span's, so putting its tags back gives the exact string to look
  // for. In 'Get <bold>5%</bold> back' it starts at 4, which gives 'Get ', the bold '5%', and '
  // back' for the next round.
  const span = `<${tag}>${content}</${tag}>`;
  const start = text.indexOf(span);
  return [
    { text: text.slice(0, start) },
    { text: content, tag },
    ...cutSpans(text.slice(start + span.length), tag),
  ];
}

const weights = StyleSheet.create({
  default: { color: colors.neutral90 },
  light: { fontFamily: 'VeltraSans-Light', fontWeight: '300' },
  regular: { fontFamily: 'VeltraSans-Regular', fontWeight: '400' },
  medium: { fontFamily: 'VeltraSans-Bold', fontWeight: '500' },
  bold: { fontFamily: 'VeltraSans-Bold', fontWeight: '700' },
  underline: {
    textDecorationLine: 'underline',
    textDecorationStyle: 'solid',
    textDecorationColor: colors.neutral90,
  },
  crossed: { textDecorationLine: 'line-through' },
  center: { textAlign: 'center', ...evenLines },
  italic: { fontStyle: 'italic' },
});
