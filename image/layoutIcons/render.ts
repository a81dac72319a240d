/**
 * Draws the font of the layout icons from the names of its glyphs: `npx node image/layoutIcons/render.ts`.
 * A glyph shows the photos of a page as blocks; the page itself is what they leave.
 */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import svg2ttf from 'svg2ttf';
import { LAYOUT_ICON_FONT } from '../../app/common/icons/LAYOUT_ICON_FONT.ts';

/** In font units: a glyph is 1000 high and stands 150 below the line. */
const HEIGHT = 1000;
const ASCENT = 850;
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

function drawGlyph(name: string, codePoint: number) {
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
    const [top, bottom] = along(y, h, HEIGHT).map((at) => ASCENT - at);
    return `M${left} ${top}H${right}V${bottom}H${left}Z`;
  });
  return `<glyph glyph-name="${name}" unicode="&#${codePoint};" horiz-adv-x="${width}" d="${path.join('')}"/>`;
}

const font = `<svg xmlns="http://www.w3.org/2000/svg"><defs><font id="layoutIcons" horiz-adv-x="${HEIGHT}">
<font-face font-family="layoutIcons" units-per-em="${HEIGHT}" ascent="${ASCENT}" descent="${ASCENT - HEIGHT}"/>
<missing-glyph horiz-adv-x="${HEIGHT}"/>
${Object.entries(LAYOUT_ICON_FONT)
  .map((glyph) => drawGlyph(...glyph))
  .join('\n')}
</font></defs></svg>`;

// Without the time of day in it, the same glyphs give the same file.
writeFileSync(join(import.meta.dirname, 'layoutIcons.ttf'), svg2ttf(font, { ts: 0 }).buffer);
