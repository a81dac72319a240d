/*
 * Text styles with one font and colour, which differ in weight, size and line height.
 */
import { StyleSheet, type TextStyle } from 'react-native';

/**
 * `more` is spread last, so it can add to the shared values or replace them: `title2` is `title`
 * with wider spacing and capitals.
 */
const style = (
  fontWeight: TextStyle['fontWeight'],
  fontSize: number,
  lineHeight: number,
  more?: TextStyle,
): TextStyle => ({
  fontFamily: 'VeltraSans-Regular',
  color: '#333333',
  fontWeight,
  fontSize,
  lineHeight,
  ...more,
});

export const textStyles = StyleSheet.create({
  display: style('700', 36, 44),
  headline: style('700', 28, 38),
  title: style('700', 20, 28),
  title2: style('700', 20, 28, { letterSpacing: 2.56, textTransform: 'uppercase' }),
  title3: style('700', 18, 28),
  header: style('700', 18, 24),
  subheader: style('400', 16, 24),
  subheader2: style('700', 14, 20),
  body: style('400', 14, 18),
  body2: style('300', 16, 24),
  label: style('400', 11, 14, { letterSpacing: 0.64, textTransform: 'uppercase' }),
  button: style('700', 14, 20, { letterSpacing: 1.28, textTransform: 'uppercase' }),
});
