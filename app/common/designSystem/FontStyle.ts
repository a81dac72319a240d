/*
 * Lists the named text styles and the size, line height and letter spacing of each. Every one
 * starts from the same regular family at weight 300; what uses the table lays other weights over
 * it.
 */
import { StyleSheet, type TextStyle } from 'react-native';
import { scale } from './scale';

/**
 * Each value equals its own key, so the plain string 'bodyLarge' finds its entry in `typeScale` as
 * well as the member does.
 */
export enum FontStyle {
  displayLarge = 'displayLarge',
  displayMedium = 'displayMedium',
  displaySmall = 'displaySmall',
  headlineLarge = 'headlineLarge',
  headlineMedium = 'headlineMedium',
  headlineSmall = 'headlineSmall',
  titleLarge = 'titleLarge',
  titleMedium = 'titleMedium',
  titleSmall = 'titleSmall',
  bodyLarge = 'bodyLarge',
  bodyMedium = 'bodyMedium',
  bodySmall = 'bodySmall',
  labelLarge = 'labelLarge',
  labelMedium = 'labelMedium',
  labelSmall = 'labelSmall',
  bodySpecialLarge = 'bodySpecialLarge',
  bodySpecialMedium = 'bodySpecialMedium',
  bodySpecialSmall = 'bodySpecialSmall',
}

/**
 * The line height is scaled here, but the font size isn't: users must scale it themselves. At a
 * factor of 1.2, `bodyLarge` has a line height of 28.8 and still a size of 16, which `BMText`
 * turns into 19.2.
 */
const style = (fontSize: number, lineHeight: number, letterSpacing: number): TextStyle => ({
  fontFamily: 'VeltraSans-Regular',
  fontWeight: '300',
  fontSize,
  lineHeight: scale(lineHeight),
  letterSpacing,
});

export const typeScale: Record<FontStyle, TextStyle> = StyleSheet.create({
  displayLarge: style(58, 64, 0.96),
  displayMedium: style(44, 52, 0.64),
  displaySmall: style(36, 44, 0.64),
  headlineLarge: style(32, 40, 0.32),
  headlineMedium: style(28, 36, 0.32),
  headlineSmall: style(24, 32, 0.32),
  titleLarge: style(22, 28, 0.32),
  titleMedium: style(18, 24, 0.32),
  titleSmall: style(14, 20, 0.16),
  bodyLarge: style(16, 24, 0.16),
  bodyMedium: style(14, 20, 0.24),
  bodySmall: style(12, 16, 0.32),
  labelLarge: style(14, 20, 0.32),
  labelMedium: style(12, 16, 0.32),
  labelSmall: style(11, 16, 0.32),
  bodySpecialLarge: style(16, 24, 0.16),
  bodySpecialMedium: style(14, 20, 0.24),
  bodySpecialSmall: style(12, 16, 0.32),
});
