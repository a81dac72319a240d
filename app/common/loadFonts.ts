import { Figtree_300Light } from '@expo-google-fonts/figtree/300Light';
import { Figtree_400Regular } from '@expo-google-fonts/figtree/400Regular';
import { Figtree_700Bold } from '@expo-google-fonts/figtree/700Bold';
import { FontDisplay, loadAsync } from 'expo-font';
import { loadIcons } from '../platform/icons/iconSet';

const display = FontDisplay.SWAP;

/** One face for every weight: these names say their weight, so no weight may thicken them again. */
const oneFace = (path: number) => [{ path, weight: '100 900', display }];

/**
 * Makes the app's typeface known under the names that styles use. The regular family holds all
 * three faces, because many styles ask for it together with a weight.
 */
export async function loadFonts() {
  await loadAsync([
    {
      fontFamily: 'VeltraSans-Regular',
      fontDefinitions: [
        { path: Figtree_300Light, weight: '300', display },
        { path: Figtree_400Regular, weight: '400', display },
        { path: Figtree_700Bold, weight: '700', display },
      ],
    },
    { fontFamily: 'VeltraSans-Light', fontDefinitions: oneFace(Figtree_300Light) },
    { fontFamily: 'VeltraSans-Bold', fontDefinitions: oneFace(Figtree_700Bold) },
  ]);
  // A screen may show its words before its icons are there.
  loadIcons().catch(() => {});
}
