/*
 * How the shop keeps cards, calendars, photo books and mugs, and their templates: pages of elements
 * with short keys. Lengths are millimetres, angles degrees.
 */

/** Numbers come as numbers or as text. */
export type Numeric = number | string | null;
/** Flags come as 0 and 1, also as text, or as true and false. */
export type Flag = boolean | Numeric;

export interface ShortKeyElement {
  t: 'image' | 'text' | (string & {});
  /** Its name, by which the page keeps it. */
  n?: string | null;
  x?: Numeric;
  y?: Numeric;
  w?: Numeric;
  h?: Numeric;
  /** Stacking order. */
  zi?: Numeric;
  r?: Numeric;
  foil?: Flag;
  /** Panel of a folded card: 1 front, 2 inside left, 3 inside right, 4 back. */
  fpnr?: Numeric;
  /** A picture's address, or a text as markup. */
  v?: string | null;

  // Pictures: their box in the frame, and their rotation
  px?: Numeric;
  py?: Numeric;
  pw?: Numeric;
  ph?: Numeric;
  pr?: Numeric;
  /** Picture id in the shop's gallery; templates have either. */
  pid?: Numeric;
  cpi?: Numeric;
  /** The source picture's type, width and height. */
  spt?: Numeric;
  spw?: Numeric;
  sph?: Numeric;
  /** Id, address and source of the photo that it was made from. */
  spi?: Numeric;
  spu?: string | null;
  psi?: Numeric;
  /** Kind of file, such as "jpg". */
  it?: string | null;
  /** A sample, a background, a foreground, a customer's upload. */
  is?: Flag;
  ib?: Flag;
  ifg?: Flag;
  iu?: Flag;
  imageTimestamp?: Numeric;
  imageCaption?: string | null;
  /** Data of the baby on a birth poster. */
  bpbd?: {
    n?: number;
    k?: string;
    o?: number;
    ifr?: boolean;
    l?: number | string;
    lu?: string;
  } | null;

  // Texts: alignments, fixed width, default text, and the fields of a birth poster's text
  ha?: string | null;
  va?: string | null;
  fw?: Flag;
  dv?: string | null;
  plv?: unknown;
  plva?: { p: string; v: unknown }[] | null;
}

export interface ShortKeyPage {
  colorTypeId?: number;
  /** With the bleed. */
  width: Numeric;
  height: Numeric;
  bleed: Numeric;
  /** What stays clear of text. */
  margin?: Numeric;
  color?: string;
  colorRgb?: string;
  paperFormatId?: Numeric;
  paperTypeId?: Numeric;
  layoutName?: string | null;
  type?: string;
  elements?: Record<string, ShortKeyElement> | ShortKeyElement[];
}

/** Pages by their numbers from 0, or a list of them. */
export type ShortKeyPages = Record<string, ShortKeyPage> | readonly ShortKeyPage[];

export const isSet = (flag: Flag | undefined) => !!Number(flag);

export const listElements = ({ elements }: Pick<ShortKeyPage, 'elements'>): ShortKeyElement[] =>
  Object.values(elements ?? {});
