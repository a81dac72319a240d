import { createRequire } from 'node:module';
import { GlobalFonts } from '@napi-rs/canvas';
import type { Font } from '../../catalogue/designs/sheet.ts';

const { resolve } = createRequire(import.meta.url);

/** Folder and file of each family's package, with the bold cut where there is one. */
const FILES: Record<Font, [family: string, regular: string, bold?: string]> = {
  'AmaticSC-Regular': ['amatic-sc', '400Regular/AmaticSC_400Regular', '700Bold/AmaticSC_700Bold'],
  'BerkshireSwash-Regular': ['berkshire-swash', 'BerkshireSwash_400Regular'],
  'Cinzel-Regular': ['cinzel', '400Regular/Cinzel_400Regular', '700Bold/Cinzel_700Bold'],
  'GreatVibes-Regular': ['great-vibes', '400Regular/GreatVibes_400Regular'],
  'JosefinSans-Regular': [
    'josefin-sans',
    '400Regular/JosefinSans_400Regular',
    '700Bold/JosefinSans_700Bold',
  ],
  'LibreBaskerville-Regular': [
    'libre-baskerville',
    '400Regular/LibreBaskerville_400Regular',
    '700Bold/LibreBaskerville_700Bold',
  ],
  'Lora-Regular': ['lora', '400Regular/Lora_400Regular', '700Bold/Lora_700Bold'],
  'Monoton-Regular': ['monoton', '400Regular/Monoton_400Regular'],
  'NixieOne-Regular': ['nixie-one', 'NixieOne_400Regular'],
  'OpenSans-Regular': ['open-sans', '400Regular/OpenSans_400Regular', '700Bold/OpenSans_700Bold'],
  'Pacifico-Regular': ['pacifico', '400Regular/Pacifico_400Regular'],
  'PlayfairDisplay-Black': ['playfair-display', '900Black/PlayfairDisplay_900Black'],
  'Sacramento-Regular': ['sacramento', '400Regular/Sacramento_400Regular'],
  'Teko-Regular': ['teko', '400Regular/Teko_400Regular', '700Bold/Teko_700Bold'],
};

export const isFont = (name: string): name is Font => Object.hasOwn(FILES, name);

const loaded = new Set<string>();

/** The family under which the canvas knows a cut; loads its file on first use. */
export function loadFont(font: Font, bold = false): string {
  const [folder, regular, heavy] = FILES[font];
  const family = bold && heavy ? `${font} bold` : font;
  if (!loaded.has(family)) {
    const file = `@expo-google-fonts/${folder}/${bold && heavy ? heavy : regular}.ttf`;
    GlobalFonts.registerFromPath(resolve(file), family);
    loaded.add(family);
  }
  return family;
}

/** Height of a line as a multiple of the font size, as the app draws texts. */
export function lineFactor(font: Font): number {
  const factors: Partial<Record<Font, number>> = {
    'OpenSans-Regular': 1.35,
    'PlayfairDisplay-Black': 1.33,
    'GreatVibes-Regular': 1.25,
    'AmaticSC-Regular': 1.25,
    'Pacifico-Regular': 1.75,
    'JosefinSans-Regular': 1,
  };
  return factors[font] ?? 1.3;
}
