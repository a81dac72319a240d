/*
 * Finds font files inside installed packages and registers them with the canvas the first time
 * they are needed. Each loader goes through one shared cache and hands back the family name to
 * write into a canvas font string, so asking again costs no file access. Text that may hold emoji
 * or rare characters gets a list of families instead of one. The line heights at the end are a
 * plain lookup and load nothing.
 */
import { readdirSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { GlobalFonts } from '@napi-rs/canvas';

/**
 * An ES module has no `require` of its own; this one looks packages up from where this module
 * lies.
 */
const { resolve } = createRequire(import.meta.url);

/**
 * Where each typeface of the designs comes from: a package and, unless it is the regular one, the
 * cut. Those that are for sale only have a free one of the same character in their place.
 */
const FILES: Record<string, string> = {
  'AbrilFatface-Regular': 'abril-fatface',
  'AlegreyaSansSC-Regular': 'alegreya-sans-sc',
  Allexis: 'sacramento',
  'AmaticSC-Regular': 'amatic-sc',
  'Arapey-Regular': 'arapey',
  'BallantinesScrEF-Med': 'great-vibes',
  'BauerBodoniEF-Regular': 'bodoni-moda',
  'BerkshireSwash-Regular': 'berkshire-swash',
  'BernhardSchoenEF-Regular': 'italianno',
  BillyOhio: 'mr-dafoe',
  'CaesarDressing-Regular': 'caesar-dressing',
  'Cinzel-Regular': 'cinzel',
  'Cookie-Regular': 'cookie',
  'Courgette-Regular': 'courgette',
  'DancingScript-Regular': 'dancing-script',
  'DidactGothic-Regular': 'didact-gothic',
  Esteh: 'kaushan-script',
  'EuropaGroSBOP-Reg': 'hanken-grotesk',
  'Federo-Regular': 'federo',
  'FiraSans-Light': 'fira-sans 300Light',
  'FiraSans-Regular': 'fira-sans',
  'FiraSans-Thin': 'fira-sans 100Thin',
  'FuturaEF-Medium': 'jost 500Medium',
  'GaramontAmstEFOP-Rom': 'eb-garamond',
  'GreatVibes-Regular': 'great-vibes',
  HogarthScriptEFOP: 'herr-von-muellerhoff',
  'JosefinSans-Regular': 'josefin-sans',
  'JotiOne-Regular': 'joti-one',
  'KaffeesatzEF-Schwarz': 'yanone-kaffeesatz 700Bold',
  LaBelleAurore: 'la-belle-aurore',
  'LargoBEF-Light': 'cinzel',
  'LibreBaskerville-Regular': 'libre-baskerville',
  'Lora-Regular': 'lora',
  LoveYaLikeASister: 'love-ya-like-a-sister',
  'Monoton-Regular': 'monoton',
  'Montserrat-Regular': 'montserrat',
  MrsEavesAllPetiteCaps: 'baskervville-sc',
  MrsEavesItalic: 'libre-baskerville 400Regular_Italic',
  MrsEavesPetiteCaps: 'baskervville-sc',
  MrsEavesRoman: 'libre-baskerville',
  MrsEavesRomanLining: 'libre-baskerville',
  'NixieOne-Regular': 'nixie-one',
  'OpenSans-Regular': 'open-sans',
  'OptiscriptEF-Reg': 'yellowtail',
  'Oswald-Bold': 'oswald 700Bold',
  'Oswald-Regular': 'oswald',
  OtellaRegular: 'italiana',
  'Pacifico-Regular': 'pacifico',
  'Parisienne-Regular': 'parisienne',
  'PinyonScript-Regular': 'pinyon-script',
  'PlayfairDisplay-Black': 'playfair-display 900Black',
  'PlayfairDisplaySC-Regular': 'playfair-display-sc',
  'RundschriftEF-Regular': 'rochester',
  'Sacramento-Regular': 'sacramento',
  SaniesScript: 'allura',
  Tangerine_Regular: 'tangerine',
  'TechnoScriptEF-Regular': 'pacifico',
  'Teko-Regular': 'teko',
  TodaySans: 'cabin',
  Valledofas: 'alex-brush',
  Valledofas_second: 'satisfy',
  'ZillaSlab-Regular': 'zilla-slab',
};

/**
 * Checks own keys only, or inherited names such as `toString` would pass for typefaces.
 */
export const isFont = (name: string): boolean => Object.hasOwn(FILES, name);

/**
 * Kept for the whole process, as the canvas's own registry of fonts is.
 */
const loaded = new Set<string>();

/**
 * The file is looked for only if the family is new, which spares reading a folder on each call. A
 * family is remembered after it was registered, so a failed attempt is tried afresh next time.
 */
function load(family: string, findFile: () => string): string {
  if (!loaded.has(family)) {
    const file = findFile();
    if (!GlobalFonts.registerFromPath(file, family)) throw new Error(`${file} is no font`);
    loaded.add(family);
  }
  return family;
}

/** The family under which the canvas knows a cut; loads its file on first use. */
export const loadFont = (font: string, bold = false): string =>
  load(bold ? `${font} bold` : font, () => {
    // 'fira-sans 300Light' splits into package and cut, while 'lora' alone gets 400Regular. An
    // unknown typeface leaves the name empty and throws below.
    const [name = '', cut = '400Regular'] = (FILES[font] ?? '').split(' ');
    if (!name) throw new Error(`There is no typeface ${font}`);
    const folder = dirname(resolve(`@expo-google-fonts/${name}/package.json`));
    const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
    // The underscore and the ending pin down the whole cut: 400Regular does not match a file
    // ending in `_400Regular_Italic.ttf`.
    const find = (wanted: string) => files.find((file) => file.endsWith(`_${wanted}.ttf`));
    // A typeface without a 700Bold file falls back to its usual cut, still registered under the
    // bold name.
    return join(folder, (bold && find('700Bold')) || (find(cut) as string));
  });

/**
 * Finds pictographs, the letter pairs of flags and the mark that encloses a key such as 1 or #.
 * Without the `g` flag, `test` keeps no position between calls.
 */
const EMOJI = /\p{Extended_Pictographic}|\p{Regional_Indicator}|\u20e3/u;
/**
 * The files are numbered from 0, so this makes 0 to 10.
 */
const EMOJI_FILES = 11;

/** The family of a typeface, and those that lend it the characters that it lacks. */
export function familiesFor(words: string, font: string, bold = false): string {
  // Order matters: a character comes from the first family that has it, so the design's own
  // typeface leads.
  const families = [loadFont(font, bold), loadFont('OpenSans-Regular', bold)];
  if (EMOJI.test(words)) {
    const folder = dirname(resolve('@infolektuell/noto-color-emoji/package.json'));
    for (let part = 0; part < EMOJI_FILES; part++) {
      // Which part holds a given emoji is not known here, so all of them are registered and
      // listed, but only for words that contain one.
      families.push(load(`Emoji ${part}`, () => join(folder, 'files', `${part}.woff2`)));
    }
  }
  // Quoted because names such as `Lora-Regular bold` and `Emoji 0` contain spaces.
  return families.map((family) => `"${family}"`).join(', ');
}

/** The pins and signs in texts. */
export const loadIcons = (): string => {
  const icons = '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/FontAwesome.ttf';
  return load('fontawesome-webfont', () => resolve(icons));
};

const LINE_FACTORS: Record<string, number> = {
  'OpenSans-Regular': 1.35,
  'PlayfairDisplay-Black': 1.33,
  'GreatVibes-Regular': 1.25,
  'AmaticSC-Regular': 1.25,
  'Pacifico-Regular': 1.75,
  'JosefinSans-Regular': 1,
};

/** Height of a line as a multiple of the font size, as the app draws texts. */
export const lineFactor = (font: string): number => LINE_FACTORS[font] ?? 1.3;
