/**
 * Named font sizes, from which `ThemeText` builds its base, heading and small styles.
 */
export const FONT_SIZES = {
  base: 16.67,
  h1: 100,
  h2: 63,
  h3: 50,
  h4: 35.4,
  h5: 25,
  h6: 20.84,
  small: 14.6,
  tiny: 12.5,
} as const;
