/**
 * Turns glyphs of a TrueType font into SVG paths by reading the bytes of its tables directly.
 * Opening a font finds its tables, scale and character groups once; the function it returns then
 * looks up a code point, decodes the outline and joins its contours into one path. Offsets into
 * the glyphs are read as four bytes each, so the font needs the long form of `loca`.
 */
const ON_CURVE = 1;
const REPEATED = 8;

type Point = { x: number; y: number; isOn: boolean };

const between = (a: Point, b: Point) => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2, isOn: true });

/** Between two points that lie beside the curve one lies on it, halfway. */
function drawContour(points: Point[]) {
  // The first point is compared with the last, as a contour is closed. Points beside the curve at
  // x 0 and 10 get one on it at 5.
  const whole = points.flatMap((point, at) => {
    const before = points.at(at - 1)!;
    return point.isOn || before.isOn ? [point] : [between(before, point), point];
  });
  const first = whole.findIndex(({ isOn }) => isOn);
  // Starts at a point on the curve and repeats it at the end, so that a curve leading back to the
  // start has its end point.
  const [start, ...rest] = [...whole.slice(first), ...whole.slice(0, first + 1)];
  const steps = rest.map(({ x, y, isOn }, at) => {
    if (!isOn) return `Q${x} ${y}`;
    // After a point beside the curve this one completes the `Q`; otherwise a straight line leads
    // here.
    return rest[at - 1]?.isOn === false ? ` ${x} ${y}` : `L${x} ${y}`;
  });
  return `M${start!.x} ${start!.y}${steps.join('')}Z`;
}

/** Reads glyphs from a TrueType font: each as the path of an SVG, so high and standing on the line. */
export function openFont(font: Buffer, height: number) {
  const table = (tag: string) => {
    for (let at = 12; at < 12 + 16 * font.readUInt16BE(4); at += 16) {
      if (font.toString('latin1', at, at + 4) === tag) return font.readUInt32BE(at + 8);
    }
    throw new Error(`The font has no table "${tag}"`);
  };
  const [head, hhea, cmap, loca, glyf, hmtx] = ['head', 'hhea', 'cmap', 'loca', 'glyf', 'hmtx'].map(
    table,
  ) as [number, number, number, number, number, number];

  /** Where the glyphs of all planes stand. */
  function findGroups() {
    for (let at = cmap + 4; at < cmap + 4 + 8 * font.readUInt16BE(cmap + 2); at += 8) {
      const groups = cmap + font.readUInt32BE(at + 4);
      // Format 12 is the one with code points of four bytes, which icons beyond the first plane
      // need.
      if (font.readUInt16BE(groups) === 12) return groups;
    }
    throw new Error('The font does not say where its glyphs are');
  }
  const groups = findGroups();
  const scale = height / font.readUInt16BE(head + 18);
  // Lifts the glyphs until the ascender is at `height`. With 512 units per em, an ascender of 448
  // and a height of 1000 it lands at 875, so the rise is 125.
  const rise = height - font.readInt16BE(hhea + 4) * scale;

  function indexOf(codePoint: number) {
    for (let at = groups + 16; at < groups + 16 + 12 * font.readUInt32BE(groups + 12); at += 12) {
      const first = font.readUInt32BE(at);
      if (codePoint >= first && codePoint <= font.readUInt32BE(at + 4)) {
        // Glyphs of a group follow one another: if it starts at E000 with glyph 10, E005 is glyph
        // 15.
        return font.readUInt32BE(at + 8) + codePoint - first;
      }
    }
    throw new Error(`The font lacks ${codePoint.toString(16)}`);
  }

  return (codePoint: number) => {
    const index = indexOf(codePoint);
    let at = glyf + font.readUInt32BE(loca + 4 * index);
    const contours = font.readInt16BE(at);
    if (contours < 0) throw new Error('It is made of other glyphs');
    at += 10;
    const ends = Array.from({ length: contours }, (_, i) => font.readUInt16BE(at + 2 * i));
    at += 2 * contours;
    at += 2 + font.readUInt16BE(at); // what is said to the printer
    const count = ends.at(-1)! + 1;
    const flags: number[] = [];
    while (flags.length < count) {
      const flag = font[at++]!;
      // A repeated flag is followed by the number of further points that share it: 3 means four
      // points in all.
      const times = flag & REPEATED ? font[at++]! + 1 : 1;
      for (let i = 0; i < times; i++) flags.push(flag);
    }
    /** Each is told by its distance from the one before: in one byte, in two, or not at all. */
    function readAlong(isShort: number, isSameOrPositive: number) {
      let place = 0;
      return flags.map((flag) => {
        if (flag & isShort) place += flag & isSameOrPositive ? font[at++]! : -font[at++]!;
        else if (!(flag & isSameOrPositive)) {
          place += font.readInt16BE(at);
          at += 2;
        }
        return place;
      });
    }
    // Both calls move `at` on, and the file has all x before all y, so their order matters.
    const xs = readAlong(2, 16);
    const ys = readAlong(4, 32);
    const points = flags.map((flag, i) => ({
      x: xs[i]! * scale,
      y: ys[i]! * scale + rise,
      isOn: !!(flag & ON_CURVE),
    }));
    // Glyphs past the last listed width share that one.
    const widths = font.readUInt16BE(hhea + 34);
    return {
      width: font.readUInt16BE(hmtx + 4 * Math.min(index, widths - 1)) * scale,
      path: ends
        .map((end, i) => drawContour(points.slice((ends[i - 1] ?? -1) + 1, end + 1)))
        .join(''),
    };
  };
}
