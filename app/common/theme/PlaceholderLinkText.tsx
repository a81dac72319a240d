import { type StyleProp, Text, type TextStyle } from 'react-native';
import { linkTo } from '../linkTo';
import { namesOf } from '../namesOf';
import { ThemeText } from './ThemeText';

export interface PlaceholderLinkTextProps {
  text: string;
  placeholderStartTag: string;
  placeholderEndTag: string;
  onPress?: () => void;
  /** For the second link and those after it. */
  onPress2?: () => void;
  /** Of the plain pieces. */
  textStyle?: StyleProp<TextStyle>;
  /** Of the tagged pieces. */
  placeholderTextStyle?: StyleProp<TextStyle>;
  style?: StyleProp<TextStyle>;
  testID?: string;
  /** Tagged pieces take the look around them, and all of them call `onPress`. */
  inlineMode?: boolean;
}

/** A text in which "{start}…{end}" is a link, or only looks different. */
export function PlaceholderLinkText({
  text,
  placeholderStartTag,
  placeholderEndTag,
  onPress,
  onPress2,
  textStyle,
  placeholderTextStyle,
  style,
  testID,
  inlineMode,
}: PlaceholderLinkTextProps) {
  const Tagged = inlineMode ? Text : ThemeText;
  return (
    <Text accessible {...namesOf(testID)} style={style}>
      {splitPlaceholders(text, placeholderStartTag, placeholderEndTag).map((piece, index) => {
        if (!piece.text) return null;
        if (!piece.isTagged) {
          return (
            <Text key={index} style={textStyle}>
              {piece.text}
            </Text>
          );
        }
        const press = inlineMode || index < 2 ? onPress : onPress2;
        return (
          <Tagged key={index} style={placeholderTextStyle} {...linkTo(press)}>
            {piece.text}
          </Tagged>
        );
      })}
    </Text>
  );
}

/**
 * The pieces of a text, empty ones included. Line breaks of the text only divide it; a text that
 * wants a visible one writes a backslash and an n.
 */
export const splitPlaceholders = (text: string, startTag: string, endTag: string) =>
  text
    // A blank at the edge of a link would be underlined with it.
    .replace(new RegExp(` ?\\{${startTag}\\} +`, 'g'), ` {${startTag}}`)
    .replace(new RegExp(` +\\{${endTag}\\} ?`, 'g'), `{${endTag}} `)
    .replace(new RegExp(`(\\{${endTag}\\}) (?=[.,])`, 'g'), '$1')
    .replace(new RegExp(`\\{${startTag}\\}([^{}]*)\\{${endTag}\\}`, 'g'), '\n{{$1}}\n')
    .split('\n')
    .map((piece) => piece.replace('\\n', '\n'))
    .map((piece) =>
      piece.startsWith('{{') && piece.endsWith('}}')
        ? { text: piece.slice(2, -2), isTagged: true }
        : { text: piece, isTagged: false },
    );
