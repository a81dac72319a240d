import { AmaticSC_400Regular } from '@expo-google-fonts/amatic-sc/400Regular';
import { BerkshireSwash_400Regular } from '@expo-google-fonts/berkshire-swash';
import { Cinzel_400Regular } from '@expo-google-fonts/cinzel/400Regular';
import { GreatVibes_400Regular } from '@expo-google-fonts/great-vibes/400Regular';
import { JosefinSans_400Regular } from '@expo-google-fonts/josefin-sans/400Regular';
import { LibreBaskerville_400Regular } from '@expo-google-fonts/libre-baskerville/400Regular';
import { Lora_400Regular } from '@expo-google-fonts/lora/400Regular';
import { Monoton_400Regular } from '@expo-google-fonts/monoton/400Regular';
import { NixieOne_400Regular } from '@expo-google-fonts/nixie-one';
import { OpenSans_400Regular } from '@expo-google-fonts/open-sans/400Regular';
import { Pacifico_400Regular } from '@expo-google-fonts/pacifico/400Regular';
import { PlayfairDisplay_400Regular } from '@expo-google-fonts/playfair-display/400Regular';
import { PlayfairDisplay_900Black } from '@expo-google-fonts/playfair-display/900Black';
import { Sacramento_400Regular } from '@expo-google-fonts/sacramento/400Regular';
import { Teko_400Regular } from '@expo-google-fonts/teko/400Regular';
import { isLoaded, loadAsync } from 'expo-font';
import { useEffect, useReducer } from 'react';
import { Platform } from 'react-native';

/** The shop's renderer draws from the same files, so that a text and its picture look alike. */
const FILES: Record<string, number> = {
  'AmaticSC-Regular': AmaticSC_400Regular,
  'BerkshireSwash-Regular': BerkshireSwash_400Regular,
  'Cinzel-Regular': Cinzel_400Regular,
  'GreatVibes-Regular': GreatVibes_400Regular,
  'JosefinSans-Regular': JosefinSans_400Regular,
  'LibreBaskerville-Regular': LibreBaskerville_400Regular,
  'Lora-Regular': Lora_400Regular,
  'Monoton-Regular': Monoton_400Regular,
  'NixieOne-Regular': NixieOne_400Regular,
  'OpenSans-Regular': OpenSans_400Regular,
  'Pacifico-Regular': Pacifico_400Regular,
  // Only the sign of an empty text is drawn in it.
  'PlayfairDisplay-Regular': PlayfairDisplay_400Regular,
  'PlayfairDisplay-Black': PlayfairDisplay_900Black,
  'Sacramento-Regular': Sacramento_400Regular,
  'Teko-Regular': Teko_400Regular,
};

const NAMES_ON_IOS: Record<string, string | undefined> = {
  'JosefinSans-Regular': 'JosefinSans',
  'OpenSans-Regular': 'OpenSans',
};

export const getDeviceFontName = (fontFamily: string) =>
  (Platform.OS === 'ios' && NAMES_ON_IOS[fontFamily]) || fontFamily;

const loads = new Map<string, Promise<void>>();
const settled = new Set<string>();

function load(fontFamily: string) {
  let loading = loads.get(fontFamily);
  if (!loading) {
    loading = loadAsync(getDeviceFontName(fontFamily), FILES[fontFamily])
      // Rather another typeface than no text.
      .catch(() => {})
      .then(() => {
        settled.add(fontFamily);
      });
    loads.set(fontFamily, loading);
  }
  return loading;
}

/** The app may have been built with the typeface in it. One that is on its way is not there yet. */
const isThere = (fontFamily: string) =>
  settled.has(fontFamily) || (!loads.has(fontFamily) && isLoaded(getDeviceFontName(fontFamily)));

/** Loads a typeface of the designs when it is first needed. Until it is there, this is false. */
export function useDeviceFont(fontFamily: string) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const isReady = !Object.hasOwn(FILES, fontFamily) || isThere(fontFamily);
  useEffect(() => {
    if (!isReady) load(fontFamily).then(redraw);
  }, [fontFamily, isReady]);
  return isReady;
}
