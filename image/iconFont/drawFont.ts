import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import svg2ttf from 'svg2ttf';
import { LAYOUT_ICON_FONT } from '../../app/common/icons/LAYOUT_ICON_FONT.ts';
import { COMMUNITY_ICONS, MATERIAL_ICONS } from '../../app/platform/icons/ICONS.ts';
import { openFont } from './openFont.ts';

/** Of a glyph, in font units. All of it stands on the line, so that no browser rounds its place. */
const HEIGHT = 1000;
const WIDTHS: Record<string, number> = { horizontal: 1333, square: 1000, vertical: 750 };
/** From the page's edge to the photos, and between them. */
const MARGIN = 150;
const GAP = 70;

/** In fractions of the area that the photos take. */
type Block = [left: number, top: number, width: number, height: number];

const grid = (columns: number, rows: number) =>
  Array.from({ length: columns * rows }, (_, index): Block => {
    const [column, row] = [index % columns, Math.floor(index / columns)];
    return [column / columns, row / rows, 1 / columns, 1 / rows];
  });

const LARGEST: Record<string, Block[]> = {
  left: [[0, 0, 0.5, 1], ...grid(2, 2).filter(([left]) => left > 0)],
  right: [[0.5, 0, 0.5, 1], ...grid(2, 2).filter(([left]) => left === 0)],
  top: [[0, 0, 1, 0.5], ...grid(2, 2).filter(([, top]) => top > 0)],
  bottom: [[0, 0.5, 1, 0.5], ...grid(2, 2).filter(([, top]) => top === 0)],
};

function getBlocks(shape: string, count: number, arrangement: string): Block[] {
  const largest = /largest-block-(\w+)/.exec(arrangement)?.[1];
  if (largest) return LARGEST[largest]!;
  if (arrangement.endsWith('bars-horizontal')) return grid(1, 2);
  if (arrangement.endsWith('bars-vertical')) return grid(2, 1);
  // The photo keeps its proportions, and touches the page at two sides or at none.
  if (arrangement === 'fit' || arrangement === 'normal') {
    return shape === 'horizontal' ? [[0.125, 0, 0.75, 1]] : [[0, 0.125, 1, 0.75]];
  }
  if (count === 6) return shape === 'vertical' ? grid(2, 3) : grid(3, 2);
  return grid(Math.sqrt(count), Math.sqrt(count));
}

/** The photos of a page as blocks; the page itself is what they leave. */
function drawLayout(name: string) {
  const [, shape, count, arrangement] = /^(\w+)-(\d)-(.+)$/.exec(name)!;
  const width = WIDTHS[shape!]!;
  const margin = /full|fit/.test(arrangement!) ? 0 : MARGIN;
  /** Where a block begins and ends along one side of the page. */
  const along = (start: number, share: number, side: number) => {
    const whole = side - 2 * margin + GAP;
    return [start, start + share].map((at, end) => Math.round(margin + at * whole - end * GAP));
  };
  const path = getBlocks(shape!, Number(count), arrangement!).map(([x, y, w, h]) => {
    const [left, right] = along(x, w, width);
    const [top, bottom] = along(y, h, HEIGHT).map((at) => HEIGHT - at);
    return `M${left} ${top}H${right}V${bottom}H${left}Z`;
  });
  return { width, path: path.join('') };
}

const require = createRequire(import.meta.url);

/** Takes glyphs over from one of the sets that come as a package. */
function openSet(set: string) {
  const folder = '@expo/vector-icons/build/vendor/react-native-vector-icons';
  const codePoints: Record<string, number> = require(`${folder}/glyphmaps/${set}.json`);
  const read = openFont(readFileSync(require.resolve(`${folder}/Fonts/${set}.ttf`)), HEIGHT);
  return (name: string) => read(codePoints[name]!);
}

const sets: [glyphs: Record<string, number>, draw: typeof drawLayout][] = [
  [MATERIAL_ICONS, openSet('MaterialIcons')],
  [COMMUNITY_ICONS, openSet('MaterialCommunityIcons')],
  [LAYOUT_ICON_FONT, drawLayout],
];

/** A flag by which browsers put air between lines; without it an icon is as high as its size says. */
const USES_LINE_GAP = 0x80;

function withoutLineGap(font: Buffer) {
  const tables = Array.from({ length: font.readUInt16BE(4) }, (_, index) => 12 + 16 * index);
  const find = (tag: string) => tables.find((at) => font.toString('latin1', at, at + 4) === tag)!;
  /** Sums over the table, and over the whole file, tell whether it arrived unharmed. */
  const add = (at: number, change: number) =>
    font.writeUInt32BE((font.readUInt32BE(at) + change) >>> 0, at);
  const os2 = find('OS/2');
  add(font.readUInt32BE(os2 + 8) + 60, -USES_LINE_GAP);
  add(os2 + 4, -USES_LINE_GAP);
  add(font.readUInt32BE(find('head') + 8) + 8, 2 * USES_LINE_GAP);
  return font;
}

/** The font of all icons. */
export function drawFont() {
  const glyphs = sets.flatMap(([table, draw], set) =>
    Object.entries(table).map(([name, codePoint]) => {
      const { width, path } = draw(name);
      return `<glyph glyph-name="${set}-${name}" unicode="&#${codePoint};" horiz-adv-x="${width}" d="${path}"/>`;
    }),
  );
  const font = `<svg xmlns="http://www.w3.org/2000/svg"><defs><font id="icons" horiz-adv-x="${HEIGHT}">
<font-face font-family="icons" units-per-em="${HEIGHT}" ascent="${HEIGHT}" descent="0"/>
<missing-glyph horiz-adv-x="${HEIGHT}"/>
${glyphs.join('\n')}
</font></defs></svg>`;
  const drawn = svg2ttf(font, {
    // Without the time of day in it, the same glyphs give the same file.
    ts: 0,
    copyright: 'Material Icons: Google. Material Design Icons: Pictogrammers. Apache License 2.0.',
  });
  return withoutLineGap(Buffer.from(drawn.buffer));
}
