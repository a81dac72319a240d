/*
 * Lays out the faces of cards and pages: each drawing function takes a face and its content and
 * returns the photos, art and words to be placed on the sheet. All of them work through a pen made
 * for that face, which turns shares of the face into places on the sheet and picks letter sizes.
 * Sizes come from one calculation that shrinks letters until the longest line fits, and titles
 * reserve room for longer names than the sample shows. Nothing is kept between calls, so a layout
 * depends only on its arguments.
 */
import type { Palette } from './palettes.ts';
import {
  type ArtPiece,
  art,
  type Font,
  type Panel,
  type Piece,
  photo,
  type TextPiece,
  text,
} from './sheet.ts';

/** One side of a card or one page: where it lies on its sheet, and what may run over its edge. */
export interface Face {
  /**
   * Measured on the sheet and not from the face, so two faces on one sheet differ here.
   */
  x: number;
  y: number;
  w: number;
  h: number;
  /** The face with the bleed of its outer edges. */
  full: [number, number, number, number];
  /**
   * Handed on to every piece of the face when set.
   */
  panel?: Panel;
}

/**
 * A face uses only what it has room for: photoFace, stripFace, gridFace and snowFace leave out the
 * detail, and wreathFace, leavesFace and partyFace the photos.
 */
export interface Content {
  title: string;
  /** Smaller words beside the title. */
  line: string;
  detail: string;
  /**
   * The first is the main picture, and backFace shows the second if there is one. Faces that read
   * photos[0] need at least one, as the assertion there checks nothing when the code runs.
   */
  photos: string[];
  palette: Palette;
}

export type FaceDrawing = (face: Face, content: Content) => Piece[];

/**
 * Shares of the face from 0 to 1 before at() in the pen, and lengths on the sheet after it.
 */
type Part = [x: number, y: number, w: number, h: number];

/** Pieces whose places are shares of the face, and whose letters grow with it. */
function pen(face: Face, palette: Palette) {
  // The base for letter heights. A face of 100 by 150 gives min(100, 127.5) = 100 and one of 150
  // by 100 gives min(150, 85) = 85, so wide faces do not get letters too tall for them.
  const size = Math.min(face.w, face.h * 0.85);
  // With a face at x 10 that is 100 wide, a share of 0.12 lands at 22. Widths and heights are
  // scaled but not shifted.
  const at = ([x, y, w, h]: Part): Part => [
    face.x + x * face.w,
    face.y + y * face.h,
    w * face.w,
    h * face.h,
  ];
  // Without a panel nothing is spread, so the pieces carry no empty panel field.
  const panel = face.panel ? { panel: face.panel } : {};
  return {
    photo: (name: string, id: string, part: Part, focus?: [number, number]) =>
      photo(name, id, at(part), { ...panel, ...(focus && { focus }) }),
    /** Runs over the edges. */
    fullPhoto: (name: string, id: string, focus?: [number, number]) =>
      photo(name, id, face.full, { ...panel, ...(focus && { focus }) }),
    /** In ink; `letters` is the height of the letters as a share of the face. */
    text: (
      name: string,
      words: string,
      part: Part,
      font: Font,
      letters: number,
      more: Partial<TextPiece> = {},
    ) => {
      // The size follows the words as given, with no room held back for longer ones. The caller's
      // extras come last and may replace the ink colour.
      const box = at(part);
      const points = lettersFor(words, box, font, letters * size, more);
      return text(name, words, box, font, points, { color: palette.ink, ...panel, ...more });
    },
    /** Has room for `atLeast` letters on a line, and grows upwards when it gets more than one. */
    title: (
      words: string,
      part: Part,
      font: Font,
      letters: number,
      { atLeast = longTitle(words), ...more }: Partial<TextPiece> & { atLeast?: number } = {},
    ) => {
      // atLeast is taken out of the extras because it serves the calculation only and must not end
      // up on the piece.
      const box = at(part);
      const { lineHeight } = more;
      // A missing lineHeight arrives as undefined and becomes 100 in lettersFor.
      const points = lettersFor(words, box, font, letters * size, { lineHeight, atLeast });
      // Standing on the bottom of its box, a title that wraps grows away from the line below it.
      // Faces with room on both sides override this with 'center'.
      const looks = { color: palette.ink, valign: 'bottom', ...panel, ...more } as const;
      return text('title', words, box, font, points, looks);
    },
    art: (name: string, drawing: string, part: Part, layer?: ArtPiece['layer']) =>
      art(name, drawing, at(part), layer, face.panel),
    fullArt: (name: string, drawing: string, layer?: ArtPiece['layer']) =>
      art(name, drawing, face.full, layer, face.panel),
  };
}

/** How wide a letter is beside its height. */
const WIDTHS: Partial<Record<Font, number>> = {
  'AmaticSC-Regular': 0.34,
  'Cinzel-Regular': 0.66,
  'GreatVibes-Regular': 0.39,
  'Sacramento-Regular': 0.43,
};
/**
 * Applied when words equal their own upper case, which includes words of digits alone.
 */
const CAPITALS = 1.15;

/** Names and titles of customers are longer than ours: "Charlotte & Maximilian", "Rezepte von Oma". */
const LONG_PAIR = 26;
/**
 * Counted in letters, like the other two. It holds for titles without '&'.
 */
const LONG_TITLE = 18;
/**
 * For titles set one word to a line, where a single name decides the width.
 */
const LONG_WORD = 15;

const longTitle = (words: string) => (words.includes('&') ? LONG_PAIR : LONG_TITLE);

/** Points for letters of that height, or less where so many have to fit on a line. */
export function lettersFor(
  words: string,
  [, , w, h]: Part,
  font: Font,
  millimetres: number,
  { lineHeight = 100, atLeast = 1 } = {},
) {
  const lines = words.split('\n');
  const width = (WIDTHS[font] ?? 0.54) * (words === words.toUpperCase() ? CAPITALS : 1);
  // atLeast also keeps this at 1 or more, so empty words do not lead to a division by zero.
  const longest = Math.max(...lines.map((line) => line.length), atLeast);
  // The tallest letters whose longest line still fits the width.
  const wide = w / (longest * width);
  // The height of the box limits only words that already contain line breaks; a single line is
  // held by the wanted height and the width.
  const tall = lines.length > 1 ? h / (lines.length * 1.33 * (lineHeight / 100)) : millimetres;
  // Takes the strictest limit, turns millimetres into points and rounds to half points. 'Lena &
  // Tom' in GreatVibes at 13.5 mm, in a box 84 wide with room for 26 letters: 84 / (26 × 0.39) =
  // 8.28 mm, or 23.48 points, gives 23.5. Sized by its own 10 letters it would get 38.5, and a
  // longer couple would not fit.
  return Math.round((Math.min(millimetres, wide, tall) / 0.3528) * 2) / 2;
}

/**
 * Names of drawings carry colours without the leading '#', as in 'panel/ffffff', so the palette's
 * colours must start with one.
 */
const hex = (color: string) => color.slice(1);
/** Of so many letters each, where no word is longer. */
const inLines = (words: string, letters: number) =>
  words.replace(new RegExp(`(.{1,${letters}})(?: |$)`, 'g'), '$1\n').trim();
/**
 * Changes the case and adds no spaces. lettersFor then counts the line as capitals and allows for
 * their greater width.
 */
const spaced = (words: string) => words.toUpperCase();

/** A photo behind an arch, a name in script below it. */
export const archFace: FaceDrawing = (face, { title, line, detail, photos, palette }) => {
  const p = pen(face, palette);
  return [
    p.photo('photo', photos[0]!, [0.12, 0.06, 0.76, 0.64]),
    p.fullArt('arch', `arch/${hex(palette.paper)},${hex(palette.accent)}`, 'foreground'),
    p.title(title, [0.08, 0.725, 0.84, 0.115], 'GreatVibes-Regular', 0.135, {
      foil: true,
    }),
    p.text('line', spaced(line), [0.1, 0.835, 0.8, 0.045], 'JosefinSans-Regular', 0.036, {
      color: palette.accent,
    }),
    p.text('detail', detail, [0.1, 0.885, 0.8, 0.04], 'JosefinSans-Regular', 0.034),
  ];
};

/**
 * The small line stands above the picture here, so the photo starts lower than the line's end at
 * 0.071, and title and detail share the strip from 0.765 down.
 */
export const circleFace: FaceDrawing = (face, { title, line, detail, photos, palette }) => {
  const p = pen(face, palette);
  return [
    p.photo('photo', photos[0]!, [0.1, 0.08, 0.8, 0.68]),
    p.fullArt('circle', `circle/${hex(palette.paper)},${hex(palette.accent)}`, 'foreground'),
    p.text('line', spaced(line), [0.1, 0.026, 0.8, 0.045], 'JosefinSans-Regular', 0.036, {
      color: palette.accent,
    }),
    p.title(title, [0.06, 0.765, 0.88, 0.115], 'PlayfairDisplay-Black', 0.105, { foil: true }),
    p.text('detail', detail, [0.1, 0.89, 0.8, 0.045], 'JosefinSans-Regular', 0.034),
  ];
};

/** The photo is the card; the words stand on it. */
export const photoFace: FaceDrawing = (face, { title, line, photos, palette }) => {
  // The words are white whatever the palette, since they lie on the photo and not on paper.
  const p = pen(face, palette);
  return [
    p.fullPhoto('photo', photos[0]!),
    p.fullArt('dusk', 'dusk/141414', 'foreground'),
    p.title(title, [0.06, 0.72, 0.88, 0.15], 'GreatVibes-Regular', 0.17, {
      color: '#ffffff',
      foil: true,
    }),
    p.text('line', spaced(line), [0.08, 0.875, 0.84, 0.05], 'JosefinSans-Regular', 0.038, {
      color: '#ffffff',
    }),
  ];
};

/** Wide margins, one photo, a heavy title. */
export const marginFace: FaceDrawing = (face, { title, line, detail, photos, palette }) => {
  // All pieces share the left edge at 0.09; moving one means moving the rest. Both colours of the
  // wash are the paper, which snowFace uses with two different ones.
  const p = pen(face, palette);
  return [
    p.fullArt('paper', `wash/${hex(palette.paper)},${hex(palette.paper)}`),
    p.photo('photo', photos[0]!, [0.09, 0.065, 0.82, 0.64]),
    p.title(title, [0.09, 0.74, 0.82, 0.1], 'PlayfairDisplay-Black', 0.1, {
      align: 'left',
    }),
    p.text('line', line, [0.09, 0.84, 0.82, 0.05], 'Lora-Regular', 0.042, {
      color: palette.accent,
      align: 'left',
    }),
    p.text('detail', spaced(detail), [0.09, 0.895, 0.82, 0.04], 'JosefinSans-Regular', 0.03, {
      align: 'left',
    }),
  ];
};

export const stripFace: FaceDrawing = (face, { title, line, photos, palette }) => {
  const p = pen(face, palette);
  // Height of one photo. With the gap of 0.0535 the three start at 0.055, 0.3705 and 0.686, and
  // the last ends at 0.948.
  const each = 0.262;
  // Fewer than three photos are repeated in turn: two give first, second, first. The title gets
  // one word to a line, and the small line is broken after at most 14 letters, so 'Come and
  // celebrate' becomes 'Come and' above 'celebrate'.
  return [
    p.fullArt('paper', `wash/${hex(palette.paper)},${hex(palette.paper)}`),
    ...[0, 1, 2].map((i) =>
      p.photo(`photo_${i + 1}`, photos[i % photos.length]!, [
        0.075,
        0.055 + i * (each + 0.0535),
        0.42,
        each,
      ]),
    ),
    p.title(title.replaceAll(' ', '\n'), [0.52, 0.2, 0.45, 0.42], 'GreatVibes-Regular', 0.135, {
      color: palette.accent,
      foil: true,
      lineHeight: 90,
      valign: 'center',
      atLeast: LONG_WORD,
    }),
    p.text('line', inLines(line, 14), [0.55, 0.66, 0.4, 0.2], 'JosefinSans-Regular', 0.034, {
      lineHeight: 130,
    }),
  ];
};

export const gridFace: FaceDrawing = (face, { title, line, photos, palette }) => {
  const p = pen(face, palette);
  // Left and top of each photo. With a height of 0.335 the rows end at 0.38 and 0.955, which
  // leaves the band from 0.38 to 0.62 for the words.
  const at = [
    [0.06, 0.045],
    [0.515, 0.045],
    [0.06, 0.62],
    [0.515, 0.62],
  ] as const;
  return [
    p.fullArt('paper', `wash/${hex(palette.paper)},${hex(palette.paper)}`),
    ...at.map(([x, y], i) =>
      p.photo(`photo_${i + 1}`, photos[i % photos.length]!, [x, y, 0.425, 0.335]),
    ),
    p.title(title, [0.05, 0.41, 0.9, 0.12], 'GreatVibes-Regular', 0.13, {
      color: palette.accent,
      foil: true,
    }),
    p.text('line', spaced(line), [0.08, 0.54, 0.84, 0.045], 'JosefinSans-Regular', 0.035),
  ];
};

/**
 * The words keep to the middle half or so of the face, clear of its edges. Any name of up to 15
 * letters gets the same size.
 */
export const wreathFace: FaceDrawing = (face, { title, line, detail, palette }) => {
  const p = pen(face, palette);
  return [
    p.fullArt('paper', `wash/${hex(palette.paper)},${hex(palette.paper)}`),
    p.fullArt('wreath', `wreath/${palette.tones}`),
    p.text('line', spaced(line), [0.24, 0.35, 0.52, 0.045], 'JosefinSans-Regular', 0.031, {
      color: palette.accent,
    }),
    // Long names take two lines.
    p.title(title, [0.23, 0.395, 0.54, 0.21], 'GreatVibes-Regular', 0.1, {
      foil: true,
      lineHeight: 85,
      valign: 'center',
      atLeast: LONG_WORD,
    }),
    p.text('detail', detail, [0.24, 0.61, 0.52, 0.04], 'JosefinSans-Regular', 0.033),
  ];
};

/**
 * Only an '&' between spaces breaks the title: 'Anna & Ben' becomes three lines. On a face of 100
 * by 150 the 18 reserved letters then allow 88 / (18 × 0.66) = 7.41 mm, or 21 points.
 */
export const leavesFace: FaceDrawing = (face, { title, line, detail, palette }) => {
  const p = pen(face, palette);
  return [
    p.fullArt('paper', `wash/${hex(palette.paper)},${hex(palette.paper)}`),
    p.fullArt('leaves', `leaves/${palette.tones}`),
    p.text('line', spaced(line), [0.16, 0.335, 0.68, 0.05], 'Cinzel-Regular', 0.033, {
      color: palette.accent,
    }),
    p.title(title.replace(' & ', '\n&\n'), [0.06, 0.39, 0.88, 0.24], 'Cinzel-Regular', 0.085, {
      foil: true,
      lineHeight: 92,
      valign: 'center',
      atLeast: LONG_WORD + 3,
    }),
    p.text('detail', detail, [0.16, 0.645, 0.68, 0.04], 'Cinzel-Regular', 0.033),
  ];
};

/** Balloons, a big number and the child. */
export const numberFace: FaceDrawing = (face, { title, line, detail, photos, palette }) => {
  // The balloons have fixed colours, so only the paper, the title and the other words follow the
  // palette.
  const p = pen(face, palette);
  return [
    p.fullArt('paper', `wash/${hex(palette.paper)},${hex(palette.paper)}`),
    p.photo('photo', photos[0]!, [0.14, 0.31, 0.72, 0.42]),
    p.fullArt('balloons', 'balloons/e0ac4b,d9745f,6fa3a0,f0cf8c,8c7fb0', 'foreground'),
    p.title(title, [0.05, 0.745, 0.9, 0.115], 'AmaticSC-Regular', 0.14, {
      color: palette.accent,
      bold: true,
    }),
    p.text('line', line, [0.08, 0.87, 0.84, 0.05], 'AmaticSC-Regular', 0.068, {
      bold: true,
    }),
    p.text('detail', detail, [0.08, 0.925, 0.84, 0.035], 'JosefinSans-Regular', 0.03),
  ];
};

/**
 * The words stay inside the paper panel, which covers 0.2 to 0.8 of the height; moving a line past
 * that puts it on the pattern.
 */
export const partyFace: FaceDrawing = (face, { title, line, detail, palette }) => {
  const p = pen(face, palette);
  return [
    p.fullArt('terrazzo', `terrazzo/${palette.tones}`),
    p.art('panel', `panel/${hex(palette.paper)}`, [0.08, 0.2, 0.84, 0.6]),
    p.text('line', spaced(line), [0.17, 0.27, 0.66, 0.06], 'JosefinSans-Regular', 0.042, {
      color: palette.accent,
    }),
    p.title(title.replaceAll(' ', '\n'), [0.1, 0.34, 0.8, 0.3], 'PlayfairDisplay-Black', 0.13, {
      lineHeight: 80,
      valign: 'center',
      atLeast: LONG_WORD,
    }),
    p.text('detail', detail, [0.17, 0.66, 0.66, 0.07], 'JosefinSans-Regular', 0.036),
  ];
};

/**
 * palette.tones goes in as it is, without hex(), and a fixed yellow is added to the list.
 */
export const confettiFace: FaceDrawing = (face, { title, line, detail, photos, palette }) => {
  const p = pen(face, palette);
  return [
    p.fullArt('paper', `wash/${hex(palette.paper)},${hex(palette.paper)}`),
    p.fullArt('confetti', `confetti/${palette.tones},e0ac4b`),
    p.photo('photo', photos[0]!, [0.13, 0.1, 0.74, 0.56]),
    p.title(title, [0.06, 0.69, 0.88, 0.12], 'Pacifico-Regular', 0.085, {
      color: palette.accent,
    }),
    p.text('line', line, [0.08, 0.81, 0.84, 0.05], 'JosefinSans-Regular', 0.043),
    p.text('detail', detail, [0.08, 0.865, 0.84, 0.04], 'JosefinSans-Regular', 0.033),
  ];
};

/** Snowflakes around a photo with a white edge. */
export const snowFace: FaceDrawing = (face, { title, line, photos, palette }) => {
  // The panel sticks out 0.025 of the width at the sides and 0.017 of the height above and below
  // the photo. On a face of 100 by 150 that is 2.5 and 2.55, an edge that looks even; change panel
  // and photo together.
  const p = pen(face, palette);
  return [
    p.fullArt('ground', `wash/${hex(palette.accent)},${hex(palette.ink)}`),
    p.fullArt('snow', 'snow/ffffff,e9eef2,cfd9df'),
    p.art('edge', 'panel/ffffff', [0.115, 0.135, 0.77, 0.545]),
    p.photo('photo', photos[0]!, [0.14, 0.152, 0.72, 0.511]),
    p.title(title, [0.05, 0.71, 0.9, 0.13], 'GreatVibes-Regular', 0.14, {
      color: '#ffffff',
      foil: true,
    }),
    p.text('line', spaced(line), [0.08, 0.845, 0.84, 0.045], 'JosefinSans-Regular', 0.033, {
      color: '#ffffff',
    }),
  ];
};

/** What stands inside and on the back of folded cards. Long letters have room below the twig. */
export function insideFace(face: Face, words: string, palette: Palette): Piece[] {
  // The message begins at 0.22, just under the twig that ends at 0.19, and has room down to 0.86.
  const p = pen(face, palette);
  return [
    p.art('sprig', `sprig/${palette.tones}`, [0.28, 0.1, 0.44, 0.09]),
    p.text('message', words, [0.12, 0.22, 0.76, 0.64], 'Lora-Regular', 0.05, {
      lineHeight: 130,
    }),
  ];
}

export const backFace = (face: Face, { photos, palette }: Content): Piece[] => {
  const p = pen(face, palette);
  const mark = p.art('back', `brand/${hex(palette.accent)}`, [0.3, 0.9, 0.4, 0.03]);
  // The mark is always there, the photo only when the content has a second one. Its height is
  // multiplied by w / h so that it follows the width: on a face 100 wide it measures 36 by 33.6,
  // however tall the face is.
  return photos[1]
    ? [p.photo('back_photo', photos[1], [0.32, 0.38, 0.36, 0.24 * (face.w / face.h) * 1.4]), mark]
    : [mark];
};
