/*
 * Builds four pairs of styles from one shared frame, two whose picture covers the frame and two
 * whose padding leaves a white margin around it. Every pair has the keys `container` and `item`,
 * so a thumbnail can switch pairs without other changes.
 */
import { Platform, StyleSheet, type ViewStyle } from 'react-native';

/**
 * `elevation` draws the shadow on Android, where the offset and radius have no effect.
 */
const frame: ViewStyle = {
  width: '100%',
  marginBottom: 8,
  backgroundColor: 'white',
  shadowColor: 'black',
  shadowOpacity: 0.4,
  ...Platform.select({
    ios: { shadowOffset: { width: 1, height: 1 }, shadowRadius: 5 },
    default: { shadowOffset: { width: 2, height: 2 }, shadowRadius: 10, elevation: 5 },
  }),
};

/** Wallpaper fills its frame. */
const filled = (height: number) =>
  StyleSheet.create({
    container: { ...frame, height },
    item: { width: '100%', height: '100%', resizeMode: 'cover' },
  });

/** All else hangs in it, with a white border around the whole picture. */
const hung = (height: number, paddingVertical: number, paddingHorizontal: number) =>
  StyleSheet.create({
    container: { ...frame, height, paddingVertical, paddingHorizontal },
    item: { width: '100%', height: '100%', resizeMode: 'contain' },
  });

export const wallpaperStyles = filled(105);
/**
 * Padding counts within the height: the picture gets 206 - 2 * 25 = 156.
 */
export const wallArtStyles = hung(206, 25, 20);
export const wallpaperPremiumStyles = filled(386);
export const wallArtPremiumStyles = hung(386, 30, 37);
