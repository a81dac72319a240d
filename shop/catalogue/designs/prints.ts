import type { Product } from '../products.ts';
import type { Word } from '../words.ts';
import { PALETTES, type Palette } from './palettes.ts';
import { art, type Piece, photo, type Sheet } from './sheet.ts';

type PaletteName = keyof typeof PALETTES;

/** A drawing in one colour scheme, printed on clothes and phone cases, and sold as it is. */
export interface Print {
  slug: string;
  name: string;
  author: string;
  style: Word;
  art?: string;
  photo?: string;
  paletteName: PaletteName;
}

const MOTIFS: [slug: string, name: string, author: string, style: Word, drawing: string][] = [
  ['wreath', 'Garland', 'Ida Lund', 'botanical', 'wreath'],
  ['sprig', 'Olive', 'Ida Lund', 'botanical', 'sprig'],
  ['garden', 'Allotment', 'Studio Brightmoor', 'nature', 'sketchgarden'],
  ['sea', 'Out to sea', 'Marta Pons', 'nature', 'sketchsea'],
  ['ridge', 'Ridge walk', 'Marta Pons', 'nature', 'sketchhills'],
  ['cuttings', 'Cuttings', 'Studio Brightmoor', 'graphic', 'shapes'],
  ['terrazzo', 'Terrazzo', 'Studio Brightmoor', 'graphic', 'terrazzo'],
  ['horizon', 'Horizon', 'Yanis Amrani', 'graphic', 'hills'],
  ['balloon', 'Up and away', 'Yanis Amrani', 'playful', 'sketchsky'],
  ['street', 'Our street', 'Yanis Amrani', 'playful', 'sketchhouses'],
  ['balloons', 'Party', 'Studio Brightmoor', 'playful', 'balloons'],
  ['heart', 'Heart', 'Studio Brightmoor', 'minimal', 'heart'],
];

const PHOTOS: [slug: string, name: string, author: string, photo: string, palette: PaletteName][] =
  [
    ['aurora', 'Green hour', 'Ida Lund', 'aurora', 'forest'],
    ['lavender', 'Late July', 'Marta Pons', 'lavender', 'berry'],
    ['sailing', 'Force four', 'Marta Pons', 'sailing', 'navy'],
    ['lemons', 'Lemons', 'Studio Brightmoor', 'lemons', 'honey'],
  ];

const COLOURS: PaletteName[] = ['sage', 'blush', 'navy', 'clay', 'honey', 'stone'];

/** Drawings in ink have one colour; the others use all of a scheme. */
const inkOf = (drawing: string, { tones, accent }: Palette) =>
  drawing.startsWith('sketch') ? accent.slice(1) : tones;

export const PRINTS: Print[] = [
  ...COLOURS.flatMap((paletteName) =>
    MOTIFS.map(([slug, name, author, style, drawing]) => ({
      slug: `${slug}-${paletteName}`,
      name,
      author,
      style,
      art: `${drawing}/${inkOf(drawing, PALETTES[paletteName])}`,
      paletteName,
    })),
  ),
  ...PHOTOS.map(([slug, name, author, id, paletteName]) => ({
    slug,
    name,
    author,
    style: 'landscapes' as const,
    photo: id,
    paletteName,
  })),
];

/** On the chest, and on cloth of any colour. */
export function drawShirtPrint({ art: drawing, photo: id }: Print, product: Product): Sheet {
  const { width: w, height: h } = product;
  const place: [number, number, number, number] = [0, 0, w, h * 0.8];
  // Dark lines would be lost on dark cloth.
  const isLight = product.productUid.startsWith('shirt_navy') && drawing?.startsWith('sketch');
  const seen = isLight ? drawing?.replace(/\/.*/, '/f4f2ee') : drawing;
  const piece: Piece = id ? photo('picture', id, place) : art('picture', seen as string, place);
  return {
    name: 'front',
    width: w,
    height: h,
    bleed: 0,
    color: '#ffffff00',
    pieces: [piece],
  };
}

/** Over the whole back of the phone. */
export function drawCasePrint(print: Print, { width, height, bleed: b }: Product): Sheet {
  const [w, h] = [width + 2 * b, height + 2 * b];
  return {
    name: 'back',
    width: w,
    height: h,
    bleed: b,
    // A case is saved without its page's colour, so any other would not be printed.
    color: '#ffffff',
    pieces: print.photo
      ? [photo('picture', print.photo, [0, 0, w, h])]
      : [art('picture', print.art as string, [w * 0.06, h * 0.24, w * 0.88, h * 0.7])],
  };
}
