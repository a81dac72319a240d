/*
 * Draws a view with a shadow that is picked by mode. Styles are laid over each other, the later
 * ones winning: the base shadow, the mode, the caller's style, the radius and, on Android, a black
 * shadow colour.
 */
import { Platform, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { colors } from './theme/colors';

const shadow = (y: number, radius: number, shadowOpacity: number, shadowColor: string) => ({
  shadowOffset: { width: 0, height: y },
  shadowRadius: radius,
  elevation: radius,
  shadowOpacity,
  shadowColor,
});

const base = shadow(9, 18, 1, colors.shadow2);

/**
 * A mode sets the same five shadow values as base, so nothing of base shows through; 'none' needs
 * its zeros for that reason.
 */
const modes = StyleSheet.create({
  none: shadow(0, 0, 0, 'transparent'),
  spread: shadow(4, 10, 1, colors.shadow2),
  libraryPreview: shadow(9, 10, 1, 'rgba(0, 56, 74, 0.35)'),
  myOrders: shadow(5, 10, 1, colors.shadow2),
  cardEditor: shadow(2, 10, 1, colors.semiTransparentGrey),
  draftsList: {
    ...shadow(2, 5, 0.5, colors.semiTransparentGrey),
    alignItems: 'center',
    justifyContent: 'center',
  },
  orderDetailsList: shadow(0, 6, 0.5, colors.shadow),
});

export type ShadowBoxMode = keyof typeof modes | '';

/**
 * Unknown modes and '' give undefined, which a style list skips, so the base shadow stays.
 */
const styleOf = (mode: string): ViewStyle | undefined =>
  Object.hasOwn(modes, mode) ? modes[mode as keyof typeof modes] : undefined;

/** How far the shadow of a mode reaches: the room to leave around the box. */
export const getShadowRadius = (mode?: string) => Number(styleOf(mode ?? '')?.shadowRadius ?? 0);

export interface ShadowBoxProps extends ViewProps {
  /** The list in which the box stands. */
  mode?: ShadowBoxMode;
  borderRadius?: number;
}

/**
 * A borderRadius of 0 is left out, so that a radius in style survives; any other value overrides
 * it.
 */
export function ShadowBox({ mode = '', borderRadius = 0, style, ...view }: ShadowBoxProps) {
  return (
    <View
      {...view}
      style={[
        base,
        styleOf(mode),
        style,
        borderRadius !== 0 && { borderRadius },
        Platform.OS === 'android' && { shadowColor: 'black' },
      ]}
    />
  );
}
