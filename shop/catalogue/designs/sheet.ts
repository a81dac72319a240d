/**
 * What a public design is made of, before it takes one of the API's two forms. Its pictures are
 * drawn from the same records, so a preview shows what the editor opens. Lengths are millimetres.
 */
export interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** Panel of a folded card: 1 front, 2 inside left, 3 inside right, 4 back. */
export type Panel = 1 | 2 | 3 | 4;

interface Named extends Box {
  name: string;
  panel?: Panel;
}

export interface PhotoPiece extends Named {
  kind: 'photo';
  /** Id of a sample photo. */
  photo: string;
  /** Which part stays in view when the photo is wider or taller than its frame: 0 to 1. */
  focus: [number, number];
  /** 1 just fills the frame. */
  zoom: number;
}

export interface TextPiece extends Named {
  kind: 'text';
  text: string;
  font: Font;
  /** Points. */
  size: number;
  color: string;
  align: 'left' | 'center' | 'right';
  valign: 'top' | 'center' | 'bottom';
  /** Percent. */
  lineHeight: number;
  bold: boolean;
  italic: boolean;
  foil: boolean;
  /** Degrees, clockwise. */
  turn: number;
  /** A text that is put together from fields: "{{ name_1 }}", with each field's words. */
  template?: { text: string; fields: Record<string, string> };
}

/** Artwork that belongs to the design: behind the photos, or before them with holes to see through. */
export interface ArtPiece extends Named {
  kind: 'art';
  /** Name of a drawing in `pictures/drawing/art.ts`, with its colours: "leaves/7d8f78". */
  art: string;
  layer: 'background' | 'foreground';
}

/** The drawing of a newborn, as tall as the child was long; the customer picks side and drawing. */
export interface BabyPiece extends Named {
  kind: 'baby';
  art: string;
  sketchKey: string;
  babies: number;
  centimetres: number;
}

export type Piece = PhotoPiece | TextPiece | ArtPiece | BabyPiece;

export interface Sheet {
  /** "front", "page", "dates" …, for people who read the structure. */
  name: string;
  /** With the bleed on every side. */
  width: number;
  height: number;
  bleed: number;
  color: string;
  layout?: string;
  pieces: Piece[];
}

/** The families that the app's own text drawing knows. */
export type Font =
  | 'AmaticSC-Regular'
  | 'BerkshireSwash-Regular'
  | 'Cinzel-Regular'
  | 'GreatVibes-Regular'
  | 'JosefinSans-Regular'
  | 'LibreBaskerville-Regular'
  | 'Lora-Regular'
  | 'Monoton-Regular'
  | 'NixieOne-Regular'
  | 'OpenSans-Regular'
  | 'Pacifico-Regular'
  | 'PlayfairDisplay-Black'
  | 'Sacramento-Regular'
  | 'Teko-Regular';

export function photo(
  name: string,
  id: string,
  [x, y, w, h]: [number, number, number, number],
  more: Partial<PhotoPiece> = {},
): PhotoPiece {
  return { kind: 'photo', name, photo: id, x, y, w, h, focus: [0.5, 0.5], zoom: 1, ...more };
}

export function text(
  name: string,
  words: string,
  [x, y, w, h]: [number, number, number, number],
  font: Font,
  size: number,
  more: Partial<TextPiece> = {},
): TextPiece {
  return {
    kind: 'text',
    name,
    text: words,
    x,
    y,
    w,
    h,
    font,
    size,
    color: '#3a3a38',
    align: 'center',
    valign: 'center',
    lineHeight: 100,
    bold: false,
    italic: false,
    foil: false,
    turn: 0,
    ...more,
  };
}

export function art(
  name: string,
  drawing: string,
  [x, y, w, h]: [number, number, number, number],
  layer: ArtPiece['layer'] = 'background',
  panel?: Panel,
): ArtPiece {
  return { kind: 'art', name, art: drawing, x, y, w, h, layer, ...(panel && { panel }) };
}
