/*
 * Fixes the tags of `PlaceholderLinkText` to `link` and `end_link`, and hands all other props
 * through.
 */
import type { StyleProp, TextStyle } from 'react-native';
import { PlaceholderLinkText, type PlaceholderLinkTextProps } from './PlaceholderLinkText';

/**
 * Leaves out the three props that the component sets itself; `linkStyle` takes the place of the
 * last.
 */
type Shared = Omit<
  PlaceholderLinkTextProps,
  'placeholderStartTag' | 'placeholderEndTag' | 'placeholderTextStyle'
>;

export interface LinkTextProps extends Shared {
  linkStyle?: StyleProp<TextStyle>;
}

/** A text in which "{link}…{end_link}" can be pressed. */
export const LinkText = ({ linkStyle, ...rest }: LinkTextProps) => (
  <PlaceholderLinkText
    {...rest}
    placeholderStartTag="link"
    placeholderEndTag="end_link"
    placeholderTextStyle={linkStyle}
  />
);
