import { act, render } from '@testing-library/react';
import { type CSSProperties, type ReactElement, useLayoutEffect } from 'react';
import { StyleSheet } from 'react-native';
import { Provider } from 'react-redux';
import { layOutText } from '../../../shop/pictures/drawing/drawMarkup';
import { type Piece, placeText, readSaved } from '../../../shop/pictures/drawing/drawSaved';
import { getRenderedPicture } from '../../design/formats/shortKey/buildImageRenderUrl';
import { getCoverOffset } from '../../design/formats/spread/contentBoxes';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import type { CachedImageProps, PictureSource } from '../../platform/pictures';
import type { AppStore } from '../../state/createStore';

type Box = [left: number, top: number, width: number, height: number];

/** Something on a page, and where, in millimetres from the corner at which the app begins to draw. */
export interface Seen {
  /** The lines of a text, or which picture it is. */
  what: string;
  /** Of the words themselves, or of a picture's frame. */
  box: Box;
  /** Of the whole picture, of which the frame shows a part. */
  picture?: Box;
  /** The colour that is seen where the picture is transparent. */
  ground?: string;
}

/** The customer's photos are called "photo-7", whatever copy of them is shown; all else by its address. */
function nameOf(address: string) {
  const picture = getRenderedPicture(address) ?? address;
  return /photo-\d+/.exec(picture)?.[0] ?? new URL(picture, 'http://localhost').pathname;
}

const linesOf = ({ lines }: Pick<ReturnType<typeof layOutText>, 'lines'>) =>
  lines.map(({ runs }) => runs.map(({ words }) => words).join('')).join('\n');

/** The picture that the shop's renderer makes of a text; nothing for other addresses. */
function measureTextPicture(address: string) {
  if (!address.includes('/Draw/Canvas?')) return undefined;
  const query = new URL(address, 'http://localhost').searchParams;
  const read = (name: string) => Number(query.get(name));
  const order = { markup: query.get('text') ?? '', width: read('width'), scale: read('scale') };
  const text = layOutText(order);
  const grown = 1 + 2 * read('padding');
  const [width, height] =
    read('rotate') % 180 ? [text.height, text.width] : [text.width, text.height];
  return { lines: linesOf(text), width: width * grown, height: height * grown, grown };
}

/** Stands for `CachedImage`, which shows nothing here. A text's picture has loaded at once. */
export function Picture({ source, style, onLoad }: CachedImageProps) {
  const { uri = '' } = source as PictureSource;
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each picture
  useLayoutEffect(() => {
    const size = measureTextPicture(uri);
    if (size) onLoad?.({ nativeEvent: { source: size } } as never);
  }, [uri]);
  const { left, top, width, height } = StyleSheet.flatten(style) as CSSProperties;
  return <img alt="" src={uri} style={{ position: 'absolute', left, top, width, height }} />;
}

const pixels = (text = '') => Number.parseFloat(text) || 0;

/** Where an element lies in one around it, in pixels. */
function placeIn(element: HTMLElement, around: HTMLElement): Box {
  let [left, top] = [0, 0];
  for (let each: HTMLElement | null = element; each && each !== around; each = each.parentElement) {
    const style = getComputedStyle(each);
    const moved = (axis: string) =>
      pixels(new RegExp(`translate${axis}\\((.*?)px`).exec(style.transform)?.[1]);
    left += pixels(style.left) + pixels(style.marginLeft) + moved('X');
    top += pixels(style.top) + pixels(style.marginTop) + moved('Y');
  }
  const { width, height } = getComputedStyle(element);
  return [left, top, pixels(width), pixels(height)];
}

/** The colour on which an element lies; on cloth there is none. */
function groundOf(element: HTMLElement, page: HTMLElement) {
  let each = element;
  let color = '';
  while (!color && each !== page) {
    each = each.parentElement!;
    color = getComputedStyle(each).backgroundColor.replace(/^rgba\(.*, 0\)$|^transparent$/, '');
  }
  return color;
}

/** Writes a colour as a browser tells it. */
function toComputedColor(color: string) {
  const element = document.createElement('i');
  element.style.color = color;
  return element.style.color.replace('transparent', '');
}

function frameOf(picture: HTMLElement) {
  let frame = picture.parentElement!;
  while (!pixels(getComputedStyle(frame).width)) frame = frame.parentElement!;
  return frame;
}

const isBeside = ([x, y, w, h]: Box, [left, top, width, height]: Box) =>
  x + w <= left || y + h <= top || x >= left + width || y >= top + height;

/** The part of a picture's frame that lies on the sheet; texts are whole, or not there. */
function cutOff(seen: Seen, [left, top, width, height]: Box): Seen | [] {
  const [x, y, w, h] = seen.box;
  if (isBeside(seen.box, [left, top, width, height])) return [];
  if (!seen.picture) return seen;
  const [from, to] = [
    [Math.max(x, left), Math.max(y, top)],
    [Math.min(x + w, left + width), Math.min(y + h, top + height)],
  ] as [number, number][];
  return { ...seen, box: [...from!, to![0] - from![0], to![1] - from![1]] };
}

/**
 * Reads a page that the app draws with that id, so many millimetres wide. Answers with what tells it from
 * the shop's drawing; a canvas may be shown without what is folded around its frame.
 */
export async function readScreen(store: AppStore, view: ReactElement, id: string, width: number) {
  const { container, unmount } = render(<Provider store={store}>{view}</Provider>);
  await act(async () => {});
  const area = container.querySelector<HTMLElement>(`#${id}`);
  if (!area) throw new Error('No page is drawn');
  const page = area.parentElement!;
  const sheet = placeIn(area, area);
  const scale = sheet[2] / width;
  const toMillimetres = (box: Box) => box.map((length) => length / scale) as Box;
  const seen = [...page.querySelectorAll('img')].map((image): Seen => {
    const address = image.getAttribute('src') ?? '';
    const place = placeIn(image, page);
    const text = measureTextPicture(address);
    if (text) {
      const [left, top, ...size] = place;
      const [w, h] = size.map((length) => length / text.grown) as [number, number];
      const words: Box = [left + (size[0] - w) / 2, top + (size[1] - h) / 2, w, h];
      return { what: text.lines, box: toMillimetres(words) };
    }
    const frame = placeIn(frameOf(image), page);
    return {
      what: nameOf(address),
      box: toMillimetres(frame),
      picture: toMillimetres(place),
      ground: groundOf(image, page),
    };
  });
  unmount();
  const paper = toMillimetres(sheet);
  return (print: readonly Seen[], fold = 0) =>
    findDifferences(
      seen.flatMap((each) => cutOff(each, paper)),
      print.flatMap((each) => cutOff(moveSeen(each, -fold, -fold), paper)),
    );
}

const move = ([x, y, w, h]: Box, left: number, top: number): Box => [x + left, y + top, w, h];

export const moveSeen = ({ box, picture, ...seen }: Seen, left: number, top: number): Seen => ({
  ...seen,
  box: move(box, left, top),
  ...(picture && { picture: move(picture, left, top) }),
});

/** Pixels for a millimetre, in which the shop lays texts out. */
const SCALE = 10;

function readPiece({ box, turn, photo, text }: Piece, color: string): Seen[] {
  const [x, y] = box;
  if (photo) {
    const ground = toComputedColor(color);
    return [{ what: nameOf(photo.address), box, picture: move(photo.place, x, y), ground }];
  }
  if (!text?.markup) return [];
  const { text: words, place } = placeText(box, turn, text, SCALE);
  return [{ what: linesOf(words), box: move(place, x, y) }];
}

/** What the shop draws of a saved design, page by page. */
export const readPrint = (structure: object, pages: readonly PageRecord[]): Seen[][] =>
  readSaved(structure).map(({ view, pieces, color }, index) => {
    const seen = pieces.flatMap((piece) => readPiece(piece, color));
    if ('spreads' in structure) {
      const { format: { bleed = 0 } = {}, groups, type } = pages[index] ?? {};
      const left = bleed + (type === 'cover' ? getCoverOffset(groups) : 0);
      return seen.map((each) => moveSeen(each, -left, -bleed));
    }
    return seen.map((each) => moveSeen(each, -view[0], -view[1]));
  });

/** Millimetres; of large things a share of their size. */
const NEAR = 0.7;
const NEAR_SHARE = 0.005;
/** The lines of a text on the screen are cut to whole pixels. */
const NEAR_LINE = 0.25;

function isNear(one: Box | undefined, other: Box | undefined, lines = 1) {
  if (!one || !other) return one === other;
  const most = Math.max(NEAR, NEAR_LINE * lines, NEAR_SHARE * Math.max(one[2], one[3]));
  return one.every((length, index) => Math.abs(length - other[index]!) < most);
}

const tell = ({ what, box, picture, ground }: Seen) =>
  [JSON.stringify(what), box.map(Math.round), picture?.map(Math.round) ?? ''].join(' ') +
  (ground ? ` on ${ground}` : '');

/** What only one of the two shows in its place. */
function findDifferences(screen: readonly Seen[], print: readonly Seen[]) {
  const hasWords = ({ what }: Seen) => what.trim() !== '';
  const left = print.filter(hasWords);
  const unprinted = screen.filter(hasWords).filter((seen) => {
    const at = left.findIndex(
      ({ what, box, picture, ground }) =>
        what === seen.what &&
        ground === seen.ground &&
        isNear(box, seen.box, what.split('\n').length) &&
        isNear(picture, seen.picture),
    );
    if (at >= 0) left.splice(at, 1);
    return at < 0;
  });
  return [
    ...unprinted.map((seen) => `only on the screen: ${tell(seen)}`),
    ...left.map((seen) => `only in print: ${tell(seen)}`),
  ];
}
