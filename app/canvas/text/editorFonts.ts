/** A typeface that the customer can choose. */
export interface EditorFontEntry {
  /** As texts name it. */
  fontName: string;
  /** Shown to the customer, in the typeface itself. */
  displayName: string;
}

/**
 * Lets a row leave out its second string, in which case the fontName is shown unchanged:
 * ['Allexis'] becomes an entry with 'Allexis' in both fields. nameOfFont returns the displayName
 * of an entry it finds as it stands; it cuts the suffix and splits the words just for names that
 * the given list lacks.
 */
const fonts = (rows: [fontName: string, displayName?: string][]): EditorFontEntry[] =>
  rows.map(([fontName, displayName = fontName]) => ({ fontName, displayName }));

/** For photo books with pages that are bound one by one. */
export const photoBookFonts = fonts([
  ['OpenSans-Regular', 'Open Sans'],
  ['PlayfairDisplaySC-Regular', 'Playfair Display SC'],
  ['BallantinesScrEF-Med', 'Ballantines Scr EF'],
  ['BauerBodoniEF-Regular', 'Bauer Bodoni EF'],
  ['BernhardSchoenEF-Regular', 'Bernhard Schoen EF'],
  ['CaesarDressing-Regular', 'Caesar Dressing'],
  ['EuropaGroSBOP-Reg', 'Europa Gro SBOP'],
  ['FuturaEF-Medium', 'Futura EF'],
  ['GaramontAmstEFOP-Rom', 'Garamont Amst EFOP'],
  ['HogarthScriptEFOP', 'Hogarth Script EFOP'],
  ['JotiOne-Regular', 'Joti One'],
  ['KaffeesatzEF-Schwarz', 'Kaffeesatz EF'],
  ['LargoBEF-Light', 'Largo BEF'],
  ['OptiscriptEF-Reg', 'Optiscript EF'],
  ['RundschriftEF-Regular', 'Rundschrift EF'],
  ['TechnoScriptEF-Regular', 'Techno Script EF'],
  ['TodaySans', 'Today Sans'],
  ['Parisienne-Regular', 'Parisienne'],
]);

/**
 * The fontName is the key that nameOfFont looks up, so it has to stay as texts hold it, while the
 * displayName may change freely. The same key can read differently in the two lists:
 * 'BallantinesScrEF-Med' is 'Ballantines Script EF' here and 'Ballantines Scr EF' in
 * photoBookFonts, so pass the list that the customer is choosing from. 'JotiOne-Regular' has no
 * row here, and nameOfFont then makes 'Joti One' of it. The three FiraSans rows keep their
 * suffixes, which tell them apart.
 */
export const editorFonts = fonts([
  ['AbrilFatface-Regular'],
  ['AlegreyaSansSC-Regular'],
  ['Allexis'],
  ['AmaticSC-Regular'],
  ['Arapey-Regular'],
  ['BallantinesScrEF-Med', 'Ballantines Script EF'],
  ['BauerBodoniEF-Regular', 'Bauer Bodoni EF'],
  ['BernhardSchoenEF-Regular', 'Bernhard Schönschrift EF'],
  ['BillyOhio'],
  ['Cookie-Regular'],
  ['Courgette-Regular'],
  ['DancingScript-Regular'],
  ['DidactGothic-Regular'],
  ['Esteh'],
  ['EuropaGroSBOP-Reg', 'Europa Grotesk SB'],
  ['Federo-Regular'],
  ['FiraSans-Light'],
  ['FiraSans-Regular'],
  ['FiraSans-Thin'],
  ['FuturaEF-Medium', 'Futura® EF'],
  ['GaramontAmstEFOP-Rom', 'Garamont Amsterdam EF'],
  ['HogarthScriptEFOP', 'Hogarth Script EF'],
  ['KaffeesatzEF-Schwarz', 'Kaffeesatz EF'],
  ['LaBelleAurore'],
  ['LargoBEF-Light', 'Largo EF'],
  ['LoveYaLikeASister'],
  ['Montserrat-Regular'],
  ['MrsEavesAllPetiteCaps'],
  ['MrsEavesItalic'],
  ['MrsEavesPetiteCaps'],
  ['MrsEavesRoman'],
  ['MrsEavesRomanLining'],
  ['OptiscriptEF-Reg', 'Optiscript EF'],
  ['OpenSans-Regular', 'Open Sans'],
  ['Oswald-Bold'],
  ['Oswald-Regular'],
  ['OtellaRegular'],
  ['Parisienne-Regular'],
  ['PinyonScript-Regular'],
  ['PlayfairDisplaySC-Regular'],
  ['RundschriftEF-Regular', 'Rundschrift EF'],
  ['SaniesScript'],
  ['Tangerine_Regular'],
  ['TechnoScriptEF-Regular', 'Techno Script EF'],
  ['TodaySans', 'Today Sans EF'],
  ['Valledofas'],
  ['Valledofas_second', 'Valledofas Second'],
  ['ZillaSlab-Regular'],
]);

/** As the customer reads it; a template may use one that can't be chosen: "Cinzel-Regular". */
export const nameOfFont = (choice: readonly EditorFontEntry[], wanted = '') =>
  choice.find(({ fontName }) => fontName === wanted)?.displayName ??
  wanted.replace(/-.*/, '').replace(/([a-z])([A-Z])/g, '$1 $2');
