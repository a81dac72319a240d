/*
 * Draws artwork from a short text that holds a name and colours. drawArt splits the text, looks
 * the name up in DRAWINGS, clips to the box and passes the colours on; isArt checks the form of
 * such a text beforehand. Lengths are millimetres, so the caller sets the scale. Drawings may
 * leave the canvas moved, scaled or restyled, because drawArt restores it after them. Those that
 * scatter things take their chance from `seeded`, where one call more or less shifts whatever is
 * drawn after it.
 */
import { Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import { loadFont } from './fonts.ts';

type Context = SKRSContext2D;

/** Draws into a box of `w` by `h` millimetres, whose top left corner is the origin. */
type Drawing = (c: Context, w: number, h: number, colors: string[]) => void;

/** The same leaf lies in the same place whenever a drawing is made. */
function seeded(seed: number): () => number {
  // The product can exceed 32 bits, as for seed 7; the bit operations below cut it down to them.
  let state = seed * 2654435761;
  return () => {
    // Math.imul keeps the low 32 bits exactly, which a plain product of this size would lose.
    state = (Math.imul(state ^ (state >>> 15), 2246822519) + 374761393) | 0;
    // `>>> 0` makes the number unsigned, so the result is at least 0 and below 1. An index made
    // with Math.floor therefore stays inside its list.
    return ((state ^ (state >>> 13)) >>> 0) / 4294967296;
  };
}

/**
 * A positive `by` moves each channel towards 255, a negative one towards 0: 200 becomes 211 with
 * 0.2, and 150 with -0.25. The colour must be written as "#rrggbb". The result is not, so it can't
 * be shaded again.
 */
function shade(color: string, by: number): string {
  const part = (at: number) => {
    const value = Number.parseInt(color.slice(at, at + 2), 16);
    return Math.round(by > 0 ? value + (255 - value) * by : value * (1 + by));
  };
  return `rgb(${part(1)}, ${part(3)}, ${part(5)})`;
}

function leaf(
  c: Context,
  x: number,
  y: number,
  angle: number,
  long: number,
  wide: number,
  color: string,
) {
  c.save();
  // From here the leaf's stalk is the origin and its length runs along the x axis, whatever way it
  // points.
  c.translate(x, y);
  c.rotate(angle);
  // Two halves, one lighter and one darker. The way back to the stalk bows a little to the half's
  // own side, which leaves a narrow gap along the middle, where the vein goes.
  for (const side of [-1, 1]) {
    c.beginPath();
    c.moveTo(0, 0);
    c.bezierCurveTo(long * 0.25, side * wide, long * 0.7, side * wide * 0.9, long, 0);
    c.quadraticCurveTo(long * 0.5, side * wide * 0.08, 0, 0);
    c.fillStyle = shade(color, side > 0 ? 0.1 : -0.07);
    c.fill();
  }
  c.strokeStyle = shade(color, 0.32);
  // The vein is never thinner than 0.08 mm, the width that a leaf with `wide` 1.6 gets.
  c.lineWidth = Math.max(wide * 0.05, 0.08);
  c.beginPath();
  c.moveTo(0, 0);
  c.lineTo(long * 0.93, 0);
  c.stroke();
  c.restore();
}

/** A twig along a curve, with leaves that grow smaller towards its tip. */
function twig(
  c: Context,
  random: () => number,
  [x0, y0]: [number, number],
  angle: number,
  long: number,
  bend: number,
  size: number,
  colors: string[],
) {
  // One step for each 0.42 of a leaf's size: a twig of 40 with leaves of 10 takes 10 steps, so it
  // has 11 points. Short twigs still get 4 steps.
  const steps = Math.max(4, Math.round(long / (size * 0.42)));
  const points: [number, number, number][] = [];
  let [x, y, a] = [x0, y0, angle];
  // Each point is kept before moving on, so the first is the start itself. By the last one the
  // direction has turned by the whole of `bend`.
  for (let i = 0; i <= steps; i++) {
    points.push([x, y, a]);
    x += (Math.cos(a) * long) / steps;
    y += (Math.sin(a) * long) / steps;
    a += bend / steps;
  }
  // The stem takes the first colour, so a twig needs at least one.
  c.strokeStyle = shade(colors[0]!, -0.18);
  c.lineWidth = size * 0.05;
  c.lineCap = 'round';
  c.beginPath();
  for (const [i, point] of points.entries()) {
    if (i === 0) c.moveTo(point[0], point[1]);
    else c.lineTo(point[0], point[1]);
  }
  c.stroke();
  for (const [i, [px, py, pa]] of points.entries()) {
    // Half a sine wave: with 10 steps the leaves at both ends get about 0.71 of the size, and the
    // middle one 1.15.
    const grown = 0.55 + 0.6 * Math.sin(((i + 1) / (steps + 2)) * Math.PI);
    const color = colors[Math.floor(random() * colors.length)]!;
    const side = i % 2 ? 1 : -1;
    // Leaves stand off by 40 to 60 degrees on alternate sides. The last one goes straight on as
    // the tip.
    const open = i === steps ? 0 : side * (0.7 + 0.35 * random());
    leaf(c, px, py, pa + open, size * grown, size * grown * (0.24 + 0.07 * random()), color);
  }
}

/** Paper with a hole: the photo behind shows through it. */
function windowed(c: Context, w: number, h: number, paper: string, hole: () => void) {
  c.fillStyle = paper;
  c.fillRect(0, 0, w, h);
  // From here a fill erases instead of painting, whatever its colour, and `hole` only has to lay
  // the path. Without the switch back below, a line drawn around the hole would erase as well.
  c.globalCompositeOperation = 'destination-out';
  c.fillStyle = '#000';
  hole();
  c.fill();
  c.globalCompositeOperation = 'source-over';
}

function sign(c: Context, w: number, h: number, ink = '#333333', boxes: number[][], corner = 0) {
  // Boxes are fractions of the shorter side, counted from the top left corner. The sign keeps its
  // proportions, but in a box that isn't square it doesn't sit in the middle.
  const side = Math.min(w, h);
  c.strokeStyle = ink;
  c.lineWidth = side * 0.045;
  for (const [x = 0, y = 0, wide = 0, tall = 0] of boxes) {
    c.beginPath();
    c.roundRect(x * side, y * side, wide * side, tall * side, corner * side);
    c.stroke();
  }
}

/** Five scenes for children, on a field of 100 by 140. */
const SKETCHES = [
  'M4 92 Q30 58 56 84 T98 72 M4 112 Q34 84 64 106 T98 98 M4 132 Q40 108 98 126 M70 26 a13 13 0 1 0 0.1 0 M70 18 V10 M70 60 V68 M49 39 H41 M91 39 H99 M55 24 L49 18 M85 24 L91 18 M20 92 L20 74 M20 74 l-9 14 h18 z M20 66 l-7 12 h14 z M40 98 V88 M40 70 l-8 18 h16 z M78 108 V96 M78 78 l-9 18 h18 z',
  'M4 96 q8 -8 16 0 t16 0 t16 0 t16 0 t16 0 t14 0 M4 112 q8 -8 16 0 t16 0 t16 0 t16 0 t16 0 t14 0 M4 128 q8 -8 16 0 t16 0 t16 0 t16 0 t16 0 t14 0 M24 76 H78 L68 92 H34 Z M50 74 V20 M48 26 L22 70 H48 Z M52 30 L74 70 H52 Z M80 24 q4 -6 8 0 q4 -6 8 0 M10 34 q4 -6 8 0 q4 -6 8 0 M62 118 q10 -9 20 0 q-10 9 -20 0 M82 118 l7 -5 v10 z M67 116 h1',
  'M50 12 C24 12 20 42 30 58 L42 74 H58 L70 58 C80 42 76 12 50 12 M50 12 C40 30 40 52 46 74 M50 12 C60 30 60 52 54 74 M42 74 L44 88 M58 74 L56 88 M43 88 H57 V99 H43 Z M12 40 q-8 0 -7 -8 q8 -8 12 0 q8 -2 6 8 z M84 92 q-8 0 -7 -8 q8 -8 12 0 q8 -2 6 8 z M20 112 q-9 0 -8 -9 q9 -9 14 0 q9 -2 7 9 z M72 118 C62 118 60 130 72 136 C84 130 82 118 72 118 M72 136 V139',
  'M50 132 V72 M50 58 m-7 0 a7 7 0 1 0 14 0 a7 7 0 1 0 -14 0 M50 51 q-10 -16 0 -20 q10 4 0 20 M50 65 q-10 16 0 20 q10 -4 0 -20 M43 58 q-16 -10 -20 0 q4 10 20 0 M57 58 q16 -10 20 0 q-4 10 -20 0 M50 112 q-22 -4 -24 -20 q20 0 24 20 M50 120 q22 -4 24 -20 q-20 0 -24 20 M18 132 V112 M18 106 m-5 0 a5 5 0 1 0 10 0 a5 5 0 1 0 -10 0 M84 132 V100 M84 92 q-8 -12 -4 -16 l4 5 l4 -5 q4 4 -4 16 M4 133 H96 M22 24 q-12 -12 -14 2 q2 10 14 4 q12 6 14 -4 q-2 -14 -14 -2 M22 22 V34',
  'M6 128 H96 M12 128 V70 L28 50 L44 70 V128 M44 128 V58 H70 V128 M70 128 V78 L82 64 L94 78 V128 M24 128 V108 H34 V128 M20 80 H27 V90 H20 Z M31 80 H38 V90 H31 Z M50 66 H56 V76 H50 Z M60 66 H66 V76 H60 Z M50 84 H56 V94 H50 Z M60 84 H66 V94 H60 Z M53 128 V106 H62 V128 M78 84 H88 V94 H78 Z M77 128 V108 H87 V128 M36 58 V44 H40 V64 M38 38 q5 -5 0 -10 q-5 -5 0 -10 M74 30 a9 9 0 1 0 0.1 0',
];

function sketch(c: Context, w: number, h: number, ink = '#222222', scene: number) {
  // Fits the whole field in and centres it: a box of 200 by 210 gives a scale of 1.5 and a margin
  // of 25 left and right. The line's width of 1 grows by the same scale.
  const scale = Math.min(w / 100, h / 140);
  c.translate((w - 100 * scale) / 2, (h - 140 * scale) / 2);
  c.scale(scale, scale);
  c.strokeStyle = ink;
  c.lineWidth = 1;
  c.lineCap = 'round';
  c.lineJoin = 'round';
  c.stroke(new Path2D(SKETCHES[scene]));
}

/** Where a blanket's pattern is, clear of its folds. */
const PATTERN = [
  [28, 118],
  [52, 128],
  [76, 108],
  [22, 148],
  [82, 146],
  [48, 176],
  [70, 186],
  [30, 206],
  [56, 226],
] as const;
/**
 * Path text in the units of the swaddled baby's field, 100 by 260, with the given point near the
 * star's middle.
 */
const STAR = (x: number, y: number) =>
  `M${x} ${y - 4} l1.2 2.8 3 .2 -2.3 2 .8 3 -2.7 -1.6 -2.7 1.6 .8 -3 -2.3 -2 3 -.2 Z`;
/**
 * A stem 10 units high, centred on the given point, with a leaf to either side.
 */
const SPRIG = (x: number, y: number) =>
  `M${x} ${y + 5} v-10 M${x} ${y + 2} c-4 0 -5 -2 -5 -4 c3 0 5 1 5 4 c0 -3 2 -4 5 -4 c0 2 -1 4 -5 4`;

/**
 * Face and hand share this colour, which the art text can't change.
 */
const SKIN = '#fbf0e6';

/** A newborn in its blanket, looking to one side or the other. */
const swaddled =
  (kind: 'plain' | 'bear' | 'stars' | 'leaf' = 'plain', isTurned = false): Drawing =>
  (c, w, h, [ink = '#4a4f4d', cloth = '#dfe4dc']) => {
    c.save();
    if (isTurned) {
      // Mirrors the field: what was at x lands at w - x. This must come before the scaling below,
      // because `w` is in millimetres and not in units of the field.
      c.translate(w, 0);
      c.scale(-1, 1);
    }
    // Width and height are stretched separately, so a box of other proportions than 100 to 260
    // distorts the baby.
    c.scale(w / 100, h / 260);
    c.lineWidth = 1.1;
    c.lineCap = 'round';
    c.lineJoin = 'round';
    c.strokeStyle = ink;
    // Filling comes before the outline, which would otherwise lose the inner half of its width.
    const line = (path: string, fill?: string) => {
      const shape = new Path2D(path);
      if (fill) {
        c.fillStyle = fill;
        c.fill(shape);
      }
      c.stroke(shape);
    };
    // The ears come before the head, whose fill then hides the part where they overlap.
    if (kind === 'bear') {
      for (const x of [27, 73]) {
        line(`M${x - 12} 18 a12 12 0 1 0 24 0 a12 12 0 1 0 -24 0 Z`, shade(cloth, 0.3));
        line(`M${x - 6} 18 a6 6 0 1 0 12 0 a6 6 0 1 0 -12 0 Z`, shade(cloth, 0));
      }
    }
    line('M50 5 C25 5 18 28 20 45 C21 62 33 75 50 75 C67 75 79 62 80 45 C82 28 75 5 50 5 Z', SKIN);
    line('M19 46 C14 42 13 52 20 57 M81 46 C86 42 87 52 80 57');
    // Closed eyes, nose and mouth; a curl on the forehead.
    line('M30 45 C33 49 39 49 42 45 M58 45 C61 49 67 49 70 45 M31 47 L29 49 M69 47 L71 49');
    line('M48 55 C49 57 51 57 52 55 M44 63 C47 66 53 66 56 63');
    line(
      'M50 6 C44 10 45 18 52 17 C57 16 55 11 51 12 M36 37 C38 35 41 35 43 37 M57 37 C59 35 62 35 64 37',
    );
    // The blanket comes after the head and closes over the chin: its upper edge sags to about 74,
    // while the head reaches 75.
    line(
      'M23 66 C6 82 4 118 8 160 C12 205 24 252 50 255 C76 252 88 205 92 160 C96 118 94 82 77 66 C70 77 30 77 23 66 Z',
      shade(cloth, 0.3),
    );
    line('M23 67 C38 92 66 112 92 126 M77 67 C66 84 58 92 51 97 M9 168 C30 150 58 132 88 122');
    line(
      'M13 186 C36 168 62 152 91 142 M20 214 C40 196 66 178 88 168 M31 236 C46 222 64 208 80 200',
    );
    // One small hand came free.
    line(
      'M57 93 C52 88 50 81 55 78 C58 76 61 78 62 81 C64 77 69 78 69 82 C72 80 76 83 74 87 C77 90 72 98 66 98 C62 98 59 96 57 93 Z',
      SKIN,
    );
    // Stars are filled with a darker shade of the cloth, sprigs are only lines. A plain blanket
    // and the bear's get neither.
    if (kind === 'stars') for (const [x, y] of PATTERN) line(STAR(x, y), shade(cloth, -0.25));
    if (kind === 'leaf') for (const [x, y] of PATTERN) line(SPRIG(x, y));
    c.restore();
  };

/**
 * Names may hold only the letters a to z, or isArt refuses them. Colours arrive in the order of
 * the art text, and a default in a drawing's parameters stands in for one that was left out.
 */
const DRAWINGS: Record<string, Drawing> = {
  /** Twigs in two corners. */
  leaves(c, w, h, colors) {
    const random = seeded(7);
    const size = Math.min(w, h) * 0.13;
    for (const [x, y, turn] of [
      [w, 0, Math.PI],
      [0, h, 0],
    ] as const) {
      // Five twigs fan out over a quarter turn. As y grows downwards, those from the top right
      // corner go from left to down, and those from the bottom left corner from right to up.
      for (let i = 0; i < 5; i++) {
        const angle =
          turn + (turn ? 0.12 : -0.12) * -1 + (i / 4) * (Math.PI / 2) * (turn ? -1 : -1);
        twig(
          c,
          random,
          [x, y],
          angle,
          Math.min(w, h) * (0.34 + 0.16 * random()),
          (random() - 0.5) * 0.9,
          size * (0.8 + 0.4 * random()),
          colors,
        );
      }
    }
  },
  /** A ring of leaves around the middle. */
  wreath(c, w, h, colors) {
    const random = seeded(3);
    // Two rings of 15 twigs on one circle. The second is turned by 0.2, about half the distance of
    // 0.42 between neighbours, so it fills the gaps.
    const r = Math.min(w, h) * 0.355;
    for (let ring = 0; ring < 2; ring++) {
      for (let i = 0; i < 15; i++) {
        const a = (i / 15) * Math.PI * 2 + ring * 0.2;
        const at: [number, number] = [w / 2 + r * Math.cos(a), h / 2 + r * Math.sin(a)];
        // Twigs follow the circle's direction, but those of the first ring lean inwards and those
        // of the second outwards.
        const out = ring ? 0.34 : -0.22;
        // The colours are copied before they are reversed, because `reverse` works in place and
        // would turn them round for the next twigs too.
        twig(
          c,
          random,
          at,
          a + Math.PI / 2 - out,
          r * 0.46,
          0.42,
          r * (0.21 - 0.04 * ring),
          ring ? [...colors].reverse() : colors,
        );
      }
    }
    const berry = colors.at(-1)!;
    for (let i = 0; i < 16; i++) {
      const a = random() * Math.PI * 2;
      // Berries lie between 0.94 and 1.1 of the radius. They are drawn last, so they sit on the
      // leaves.
      const d = r * (0.94 + 0.16 * random());
      c.fillStyle = shade(berry, 0.25 * random());
      c.beginPath();
      // An end angle of 7 is more than a full turn, about 6.28, and the canvas then draws just the
      // whole circle. Other drawings below use it in the same way.
      c.arc(w / 2 + d * Math.cos(a), h / 2 + d * Math.sin(a), r * 0.018, 0, 7);
      c.fill();
    }
  },
  /** One long twig from left to right. */
  sprig(c, w, h, colors) {
    const random = seeded(12);
    const size = Math.min(h * 0.34, w * 0.16);
    // Leaves room for the leaf at the tip: in a box of 100 by 100 the leaves' size is 16 and each
    // half 36.2 long, so the stem ends near 86 and its last leaf just before the edge.
    const long = w * 0.49 - size * 0.8;
    // Low pictures have room for a flat one.
    const rise = Math.min(1, (3.2 * h) / w);
    // `rise` stays 1 until the box is 3.2 times as wide as it is high; at 200 by 25 it is 0.4. The
    // two twigs start here, back to back, and climb towards their ends.
    const middle: [number, number] = [w * 0.5, h * 0.64];
    twig(c, random, middle, Math.PI + 0.1 * rise, long, 0.25 * rise, size, colors);
    twig(c, random, middle, -0.1 * rise, long, -0.25 * rise, size, colors);
  },
  arch(c, w, h, [paper = '#ffffff', line]) {
    const [x, y, ww] = [w * 0.17, h * 0.1, w * 0.66];
    const bottom = h * 0.66;
    // With `grow` 0 this is the hole; with more it runs around the hole at that distance, so the
    // line stays parallel to the edge. The arc goes over the top, from left to right.
    const path = (grow: number) => {
      c.beginPath();
      c.moveTo(x - grow, bottom + grow);
      c.lineTo(x - grow, y + ww / 2);
      c.arc(x + ww / 2, y + ww / 2, ww / 2 + grow, Math.PI, 0);
      c.lineTo(x + ww + grow, bottom + grow);
      c.closePath();
    };
    windowed(c, w, h, paper, () => path(0));
    // The line is only drawn when the art text gives a second colour.
    if (!line) return;
    c.strokeStyle = line;
    c.lineWidth = w * 0.0045;
    path(w * 0.028);
    c.stroke();
  },
  circle(c, w, h, [paper = '#ffffff', line]) {
    // A box of 100 by 140 gets a radius of 32.5 around a point 58.8 from the top, so more paper is
    // left below than above.
    const r = Math.min(w, h * 0.86) * 0.325;
    const disc = (grow: number) => {
      c.beginPath();
      c.arc(w / 2, h * 0.42, r + grow, 0, 7);
    };
    windowed(c, w, h, paper, () => disc(0));
    if (!line) return;
    c.strokeStyle = line;
    c.lineWidth = w * 0.0045;
    disc(w * 0.028);
    c.stroke();
  },
  /** A thin line all around, doubled with a second colour. */
  frame(c, w, h, [line = '#333333', second]) {
    const m = Math.min(w, h) * 0.075;
    c.strokeStyle = line;
    c.lineWidth = Math.min(w, h) * 0.004;
    c.strokeRect(m, m, w - 2 * m, h - 2 * m);
    if (!second) return;
    // The second line lies inside the first and is thinner: in a box of 100 by 150 they run 7.5
    // and 9.15 from the edge, 0.4 and 0.24 wide.
    const n = m * 1.22;
    c.strokeStyle = second;
    c.lineWidth *= 0.6;
    c.strokeRect(n, n, w - 2 * n, h - 2 * n);
  },
  confetti(c, w, h, colors) {
    const random = seeded(21);
    const s = Math.min(w, h) * 0.017;
    for (let i = 0; i < 130; i++) {
      // About 78 of 100 pieces fall in the upper 52 percent of the height, and the power crowds
      // them to the top: a draw of 0.5 lands at 0.16 of the height. The rest lie within 22 percent
      // of the floor.
      const x = random() * w;
      // Thick at the top, thin towards the middle, a few on the floor.
      const y = random() < 0.78 ? random() ** 1.7 * h * 0.52 : h - random() ** 2 * h * 0.22;
      c.save();
      c.translate(x, y);
      c.rotate(random() * 7);
      c.fillStyle = colors[i % colors.length]!;
      // Shape and colour both follow `i`: with four colours each shape keeps to one of them, with
      // three they mix.
      const kind = i % 4;
      if (kind === 0) c.fillRect(-s, -s * 0.35, s * 2, s * 0.7);
      else if (kind === 1) {
        c.beginPath();
        c.arc(0, 0, s * 0.62, 0, 7);
        c.fill();
      } else if (kind === 2) {
        c.strokeStyle = c.fillStyle;
        c.lineWidth = s * 0.34;
        c.lineCap = 'round';
        c.beginPath();
        c.moveTo(-s * 1.4, 0);
        c.bezierCurveTo(-s * 0.6, -s, s * 0.2, s, s * 1.4, -s * 0.1);
        c.stroke();
      } else {
        c.beginPath();
        c.moveTo(0, -s * 0.9);
        c.lineTo(s * 0.85, s * 0.6);
        c.lineTo(-s * 0.85, s * 0.6);
        c.fill();
      }
      c.restore();
    }
  },
  balloons(c, w, h, colors) {
    const random = seeded(4);
    const r = w * 0.115;
    for (let i = 0; i < 9; i++) {
      // Nine balloons at even distances, each moved by at most 0.35 of the radius. In a box 100
      // wide they stand between 16.1 and 83.9 before that. Every second one hangs 0.9 of the
      // radius lower.
      const x = 1.4 * r + ((w - 2.8 * r) * i) / 8 + (random() - 0.5) * r * 0.7;
      const y = h * (0.13 + 0.12 * random()) + (i % 2) * r * 0.9;
      const color = colors[i % colors.length]!;
      c.strokeStyle = shade(color, -0.25);
      c.lineWidth = r * 0.025;
      c.beginPath();
      // The string comes first; the knot, drawn at the end from 1.18 to 1.38 of the radius, covers
      // its upper end.
      c.moveTo(x, y + r * 1.25);
      c.bezierCurveTo(x + r * 0.3, y + r * 2.6, x - r * 0.35, y + r * 3.4, x + r * 0.1, y + r * 5);
      c.stroke();
      // The inner circle sits up and to the left of the middle, which puts the highlight there and
      // the darkest tone at the rim.
      const light = c.createRadialGradient(x - r * 0.35, y - r * 0.45, r * 0.1, x, y, r * 1.25);
      light.addColorStop(0, shade(color, 0.42));
      light.addColorStop(0.45, color);
      light.addColorStop(1, shade(color, -0.14));
      c.fillStyle = light;
      c.beginPath();
      c.moveTo(x, y + r * 1.24);
      c.bezierCurveTo(x - r * 0.65, y + r, x - r, y + r * 0.35, x - r, y - r * 0.1);
      c.bezierCurveTo(x - r, y - r * 1.42, x + r, y - r * 1.42, x + r, y - r * 0.1);
      c.bezierCurveTo(x + r, y + r * 0.35, x + r * 0.65, y + r, x, y + r * 1.24);
      c.fill();
      c.beginPath();
      c.moveTo(x, y + r * 1.18);
      c.lineTo(x + r * 0.12, y + r * 1.38);
      c.lineTo(x - r * 0.12, y + r * 1.38);
      c.fill();
    }
  },
  snow(c, w, h, colors) {
    const random = seeded(31);
    const flake = (x: number, y: number, r: number) => {
      c.save();
      c.translate(x, y);
      // A flake looks the same after every sixth of a turn, about 1.05, so a turn between 0 and 1
      // is enough to vary it.
      c.rotate(random());
      c.lineWidth = r * 0.11;
      c.lineCap = 'round';
      for (let arm = 0; arm < 6; arm++) {
        // The turns add up, so six arms go all the way round.
        c.rotate(Math.PI / 3);
        c.beginPath();
        c.moveTo(0, 0);
        c.lineTo(0, -r);
        // Where a pair of side branches starts on the arm, and how far they spread. The first pair
        // goes from 0.45 of the radius out to 0.69, the second from 0.72 to about 0.9, so the
        // arm's tip stays bare.
        for (const [at, long] of [
          [0.45, 0.3],
          [0.72, 0.22],
        ] as const) {
          c.moveTo(0, -r * at);
          c.lineTo(r * long, -r * (at + long * 0.8));
          c.moveTo(0, -r * at);
          c.lineTo(-r * long, -r * (at + long * 0.8));
        }
        c.stroke();
      }
      c.restore();
    };
    for (let i = 0; i < 70; i++) {
      // Decides between the top and the bottom: about 62 of 100 go to the upper 34 percent, the
      // others to the lowest 20 percent, and what lies between stays free.
      const edge = random();
      const x = random() * w;
      const y = edge < 0.62 ? random() ** 1.6 * h * 0.34 : h - random() ** 1.6 * h * 0.2;
      c.strokeStyle = colors[i % colors.length]!;
      c.fillStyle = c.strokeStyle;
      // Every third one is a flake, 24 of the 70; the others are small dots.
      if (i % 3 === 0) flake(x, y, Math.min(w, h) * (0.016 + 0.026 * random()));
      else {
        c.beginPath();
        c.arc(x, y, Math.min(w, h) * (0.0025 + 0.004 * random()), 0, 7);
        c.fill();
      }
    }
  },
  stars(c, w, h, colors) {
    const random = seeded(17);
    for (let i = 0; i < 46; i++) {
      // The cube keeps big stars rare: in a box of 100 they measure from 0.6 to 2.6, but half of
      // them stay under 0.85.
      const r = Math.min(w, h) * (0.006 + 0.02 * random() ** 3);
      const [x, y] = [random() * w, random() * h];
      c.fillStyle = colors[i % colors.length]!;
      c.beginPath();
      // Eight corners, by turns far out and close in, make four points. Those at the top and the
      // bottom are 1.35 times as long. The first lineTo after beginPath only sets the start.
      for (let k = 0; k < 8; k++) {
        const a = (k * Math.PI) / 4;
        const d = k % 2 ? r * 0.22 : r;
        c.lineTo(x + d * Math.sin(a), y - d * Math.cos(a) * (k % 4 === 0 ? 1.35 : 1));
      }
      c.fill();
    }
  },
  stripes(c, w, h, colors) {
    const wide = Math.min(w, h) / 9;
    // Goes on past the right edge, where the clip cuts it off. Each stripe is 0.05 wider than its
    // step, so no seam shows between two of them.
    for (let i = 0; i * wide < w + wide; i++) {
      c.fillStyle = colors[i % colors.length]!;
      c.fillRect(i * wide, 0, wide + 0.05, h);
    }
  },
  dots(c, w, h, [first = '#000000', ...more]) {
    const step = Math.min(w, h) / 11;
    // The default for the first keeps this list from being empty, which the remainder below relies
    // on.
    const colors = [first, ...more];
    for (let row = 0; row * step < h + step; row++) {
      for (let col = 0; col * step < w + step; col++) {
        // Two colours alternate like a chessboard, while three give each row a single colour,
        // since 3 times the column never changes the remainder.
        c.fillStyle = colors[(row * 7 + col * 3) % colors.length]!;
        c.beginPath();
        // Odd rows are shifted by half a step. Both loops run beyond the box, so dots cut by the
        // edge are there too.
        c.arc((col + (row % 2) / 2) * step, row * step, step * 0.13, 0, 7);
        c.fill();
      }
    }
  },
  terrazzo(c, w, h, colors) {
    const random = seeded(9);
    const s = Math.min(w, h) * 0.052;
    for (let i = 0; i < 150; i++) {
      const [x, y] = [random() * w, random() * h];
      const r = s * (0.25 + 0.8 * random() ** 2);
      const corners = 5 + Math.floor(random() * 3);
      c.fillStyle = colors[i % colors.length]!;
      c.beginPath();
      for (let k = 0; k < corners; k++) {
        // The shift of at most 0.5 is less than the distance between corners, about 0.9 even with
        // seven of them, so they stay in order and the outline doesn't cross itself.
        const a = (k / corners) * Math.PI * 2 + random() * 0.5;
        const d = r * (0.65 + 0.5 * random());
        c.lineTo(x + d * Math.cos(a), y + d * Math.sin(a));
      }
      c.closePath();
      c.fill();
    }
  },
  /** Soft hills, one behind the other, under a sun. */
  hills(c, w, h, [sun = '#e8b268', ...colors]) {
    c.fillStyle = sun;
    c.beginPath();
    c.arc(w * 0.64, h * 0.36, Math.min(w, h) * 0.15, 0, 7);
    c.fill();
    for (const [i, color] of colors.entries()) {
      // With three hills the base lines lie at 0.53, 0.7 and 0.87 of the height. Later colours are
      // drawn lower and over the earlier ones, so the art text lists hills from back to front.
      const base = h * (0.5 + (0.5 * (i + 0.2)) / colors.length);
      c.fillStyle = color;
      c.beginPath();
      c.moveTo(0, h);
      for (let k = 0; k <= 60; k++) {
        const x = k / 60;
        // Two waves of different length, together at most 0.073 of the height up or down. `i`
        // shifts them, so the hills don't run parallel.
        const y = Math.sin(x * 4.2 + i * 2.1) * 0.055 + Math.sin(x * 9.1 + i * 5) * 0.018;
        c.lineTo(x * w, base + y * h);
      }
      c.lineTo(w, h);
      c.fill();
    }
  },
  /** Cut-out shapes with a line drawing over them. */
  shapes(c, w, h, [one = '#d9a08b', two = '#8fa39a', three = '#e7cfa9', ink = '#38423f']) {
    c.fillStyle = three;
    c.beginPath();
    c.arc(w * 0.62, h * 0.3, w * 0.24, 0, 7);
    c.fill();
    c.fillStyle = one;
    c.beginPath();
    c.moveTo(w * 0.12, h * 0.92);
    c.bezierCurveTo(w * 0.02, h * 0.62, w * 0.2, h * 0.42, w * 0.42, h * 0.47);
    c.bezierCurveTo(w * 0.62, h * 0.52, w * 0.5, h * 0.72, w * 0.58, h * 0.92);
    c.fill();
    c.fillStyle = two;
    c.beginPath();
    c.moveTo(w * 0.46, h * 0.92);
    c.bezierCurveTo(w * 0.5, h * 0.6, w * 0.72, h * 0.55, w * 0.88, h * 0.66);
    c.bezierCurveTo(w * 0.98, h * 0.74, w * 0.92, h * 0.84, w * 0.92, h * 0.92);
    c.fill();
    c.strokeStyle = ink;
    c.lineWidth = w * 0.005;
    c.lineCap = 'round';
    // Draws a stem that leans by `lean` of the width, and then seven pairs of leaves along it.
    const stem = (x: number, top: number, lean: number) => {
      c.beginPath();
      c.moveTo(x, h * 0.92);
      c.quadraticCurveTo(x + lean * w * 0.2, h * (top + 0.3), x + lean * w, h * top);
      c.stroke();
      for (let k = 1; k < 8; k++) {
        const t = 0.25 + k * 0.09;
        // The formula of a quadratic curve. It must get the same three points as quadraticCurveTo
        // above, or the leaves come off the stem.
        const at = (a: number, b: number, d: number) =>
          (1 - t) ** 2 * a + 2 * t * (1 - t) * b + t * t * d;
        const px = at(x, x + lean * w * 0.2, x + lean * w);
        const py = at(h * 0.92, h * (top + 0.3), h * top);
        // The outer ends of both leaves point upwards. They get shorter towards the top, from
        // about 1 to 0.67 of their length.
        for (const side of [-1, 1]) {
          c.beginPath();
          c.ellipse(
            px + side * w * 0.035,
            py - h * 0.012,
            w * 0.034 * (1.2 - t * 0.6),
            w * 0.011,
            side * -0.6,
            0,
            7,
          );
          c.stroke();
        }
      }
    };
    stem(w * 0.34, 0.2, 0.09);
    stem(w * 0.48, 0.32, 0.16);
  },
  /** Light from above on plain paper. */
  wash(c, w, h, [top = '#ffffff', bottom = '#eeeeee']) {
    // The end lies a quarter of the width to the right, so the light falls at a slant.
    const fall = c.createLinearGradient(0, 0, w * 0.25, h);
    fall.addColorStop(0, top);
    fall.addColorStop(1, bottom);
    c.fillStyle = fall;
    c.fillRect(0, 0, w, h);
  },
  /** Darkens the lower part of a photo, so that white words can be read on it. */
  dusk(c, w, h, [color = '#000000']) {
    const fall = c.createLinearGradient(0, h * 0.35, 0, h);
    // The colour is taken apart because the gradient needs it with an opacity: none down to 35
    // percent of the height, 0.31 halfway from there, and 0.62 at the bottom.
    const [r, g, b] = [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));
    fall.addColorStop(0, `rgba(${r}, ${g}, ${b}, 0)`);
    fall.addColorStop(1, `rgba(${r}, ${g}, ${b}, 0.62)`);
    c.fillStyle = fall;
    c.fillRect(0, 0, w, h);
  },
  heart(c, w, h, [color = '#c0564b']) {
    c.fillStyle = color;
    c.beginPath();
    c.moveTo(w / 2, h * 0.9);
    // The outer control points lie beside the box, but the curve itself stays about 0.12 of the
    // width inside it.
    c.bezierCurveTo(-w * 0.12, h * 0.45, w * 0.12, -h * 0.02, w / 2, h * 0.3);
    c.bezierCurveTo(w * 0.88, -h * 0.02, w * 1.12, h * 0.45, w / 2, h * 0.9);
    c.fill();
  },
  /** Lines to write on. */
  lines(c, w, h, [color = '#c9c6bf']) {
    c.strokeStyle = color;
    c.lineWidth = 0.18;
    // The distance of 8 mm doesn't grow with the box: a height of 50 gets six lines, the last at
    // 48.
    for (let y = 8; y < h; y += 8) {
      c.beginPath();
      c.moveTo(0, y);
      c.lineTo(w, y);
      c.stroke();
    }
  },
  /** An envelope on a table, open when it has a lining to show. */
  envelope(c, w, h, [table = '#e8e2d8', paper = '#ffffff', lining]) {
    c.fillStyle = table;
    c.fillRect(0, 0, w, h);
    // An open envelope sits lower, since its flap rises by 0.27 of the height above it and ends at
    // 0.13.
    const [x, y, wide, tall] = [w * 0.14, h * (lining ? 0.4 : 0.26), w * 0.72, h * 0.48];
    const flap = tall * 0.56;
    c.shadowColor = 'rgba(60, 45, 30, 0.28)';
    c.shadowBlur = w * 0.05;
    c.shadowOffsetY = h * 0.012;
    c.fillStyle = paper;
    c.fillRect(x, y, wide, tall);
    if (lining) c.fill(new Path2D(`M${x} ${y} L${x + wide / 2} ${y - flap} L${x + wide} ${y} Z`));
    // The shadow belongs to the outline only; the folds that follow would each cast one of their
    // own.
    c.shadowColor = 'transparent';
    const side = (path: string, by: number, color = paper) => {
      c.fillStyle = shade(color, by);
      c.fill(new Path2D(path));
    };
    const middle = x + wide / 2;
    if (lining) {
      // The lining is a smaller triangle within the flap, so a rim of paper stays around it.
      const edge = wide * 0.05;
      side(
        `M${x + edge} ${y} L${middle} ${y - flap + edge * 0.8} L${x + wide - edge} ${y} Z`,
        0,
        lining,
      );
      // The inside of the envelope, darker than the lining on the flap. The folds below cover part
      // of it.
      side(`M${x} ${y} H${x + wide} L${middle} ${y + flap * 0.9} Z`, -0.12, lining);
    }
    // The folds differ slightly in tone, or they would melt into one surface. The lower one comes
    // last and laps over those at the sides.
    side(`M${x} ${y} L${middle} ${y + flap} L${x} ${y + tall} Z`, -0.03);
    side(`M${x + wide} ${y} L${middle} ${y + flap} L${x + wide} ${y + tall} Z`, -0.05);
    side(`M${x} ${y + tall} L${middle} ${y + flap * 0.86} L${x + wide} ${y + tall} Z`, -0.015);
    // The closed flap goes over all three folds, so it has to be the last.
    if (!lining) side(`M${x} ${y} H${x + wide} L${middle} ${y + flap * 1.06} Z`, -0.075);
  },
  /** Two sheets, close enough to see what they are made of. */
  sheets(c, w, h, [table = '#e8e2d8', paper = '#ffffff', grain = '#ffffff']) {
    c.fillStyle = table;
    c.fillRect(0, 0, w, h);
    const random = seeded(5);
    // Each sheet is drawn around its own middle and restored after it, so the second isn't turned
    // on top of the first one's turn. The second lies above.
    for (const turn of [-0.2, 0.08]) {
      c.save();
      c.translate(w * (0.5 - turn * 0.3), h * 0.56);
      c.rotate(turn);
      c.shadowColor = 'rgba(60, 45, 30, 0.3)';
      c.shadowBlur = w * 0.05;
      c.shadowOffsetY = h * 0.012;
      const [wide, tall] = [w * 0.62, h * 0.74];
      // From corner to corner, with a narrow band in the middle where the grain's colour passes
      // into the paper's.
      const light = c.createLinearGradient(-wide / 2, -tall / 2, wide / 2, tall / 2);
      light.addColorStop(0, shade(paper, 0.5));
      light.addColorStop(0.45, grain);
      light.addColorStop(0.55, paper);
      light.addColorStop(1, shade(paper, -0.06));
      c.fillStyle = light;
      c.fillRect(-wide / 2, -tall / 2, wide, tall);
      c.shadowColor = 'transparent';
      // Just this one grain gets specks. They come after the shadow was switched off, or each of
      // the 2600 would cast one.
      if (grain === '#f4ecdd') {
        for (let i = 0; i < 2600; i++) {
          c.fillStyle = random() > 0.5 ? 'rgba(120, 100, 70, 0.13)' : 'rgba(255, 255, 255, 0.5)';
          c.fillRect((random() - 0.5) * wide, (random() - 0.5) * tall, w * 0.012, h * 0.003);
        }
      }
      c.restore();
    }
  },
  panel(c, w, h, [color = '#ffffff']) {
    c.fillStyle = color;
    c.fillRect(0, 0, w, h);
  },
  /** Asleep in a blanket, seen from above, drawn with one pen. */
  // What holds a poster: around it, or above and below.
  moulding(c, w, h, [wood = '#c9a77c']) {
    // In millimetres whatever the size of the box, as are the shadow's 3 below.
    const thick = 18;
    // Four corners for each side, along the outer edge and back along the inner one, so neighbours
    // meet in a slanting joint. The last number is the shade: the top is the lightest, the bottom
    // the darkest.
    const sides = [
      [0, 0, w, 0, w - thick, thick, thick, thick, 0.12],
      [w, 0, w, h, w - thick, h - thick, w - thick, thick, -0.14],
      [0, h, w, h, w - thick, h - thick, thick, h - thick, -0.22],
      [0, 0, 0, h, thick, h - thick, thick, thick, 0.02],
    ] as const;
    for (const [x0, y0, x1, y1, x2, y2, x3, y3, light] of sides) {
      c.fillStyle = shade(wood, light);
      c.beginPath();
      c.moveTo(x0, y0);
      c.lineTo(x1, y1);
      c.lineTo(x2, y2);
      c.lineTo(x3, y3);
      c.fill();
    }
    // Its shadow on the paper.
    for (const [x, y, sw, sh] of [
      [thick, thick, w - 2 * thick, 3],
      [thick, thick, 3, h - 2 * thick],
    ] as const) {
      // The two strips overlap in the top left corner, where the shadow is darker.
      c.fillStyle = 'rgba(30, 24, 18, 0.16)';
      c.fillRect(x, y, sw, sh);
    }
  },
  rails(c, w, h, [wood = '#c9a77c']) {
    // The cord comes first: its ends at 78 disappear behind the upper rail, which starts at 76.
    c.strokeStyle = '#6d655c';
    c.lineWidth = 1.4;
    c.beginPath();
    c.moveTo(w * 0.2, 78);
    c.lineTo(w / 2, 6);
    c.lineTo(w * 0.8, 78);
    c.stroke();
    for (const y of [76, h - 22]) {
      c.fillStyle = shade(wood, 0.06);
      c.fillRect(0, y, w, 22);
      // A darker strip along the lowest 3 of the rail's 22 mm.
      c.fillStyle = shade(wood, -0.18);
      c.fillRect(0, y + 19, w, 3);
    }
  },
  baby: swaddled(),
  babyright: swaddled('plain', true),
  babybear: swaddled('bear'),
  babybearright: swaddled('bear', true),
  babystars: swaddled('stars'),
  babystarsright: swaddled('stars', true),
  babyleaf: swaddled('leaf'),
  babyleafright: swaddled('leaf', true),
  // Outlines to colour in.
  sketchhills: (c, w, h, [ink]) => sketch(c, w, h, ink, 0),
  // The number picks the scene from SKETCHES. Without a colour `ink` is undefined, and the default
  // of `sketch` takes over.
  sketchsea: (c, w, h, [ink]) => sketch(c, w, h, ink, 1),
  sketchsky: (c, w, h, [ink]) => sketch(c, w, h, ink, 2),
  sketchgarden: (c, w, h, [ink]) => sketch(c, w, h, ink, 3),
  sketchhouses: (c, w, h, [ink]) => sketch(c, w, h, ink, 4),
  // Signs for filters, drawn with one line.
  tall: (c, w, h, [ink]) => sign(c, w, h, ink, [[0.29, 0.16, 0.42, 0.68]]),
  // The box of `tall`, lying on its side.
  wide: (c, w, h, [ink]) => sign(c, w, h, ink, [[0.16, 0.29, 0.68, 0.42]]),
  picture: (c, w, h, [ink]) =>
    sign(c, w, h, ink, [
      [0.16, 0.06, 0.68, 0.88],
      [0.34, 0.26, 0.32, 0.48],
    ]),
  // Each box begins where the one before ends, so they share a line.
  lanes: (c, w, h, [ink]) =>
    sign(c, w, h, ink, [
      [0.08, 0.12, 0.28, 0.76],
      [0.36, 0.12, 0.28, 0.76],
      [0.64, 0.12, 0.28, 0.76],
    ]),
  even: (c, w, h, [ink]) => sign(c, w, h, ink, [[0.22, 0.22, 0.56, 0.56]]),
  leaflet: (c, w, h, [ink]) =>
    sign(c, w, h, ink, [
      [0.14, 0.2, 0.36, 0.6],
      [0.5, 0.2, 0.36, 0.6],
    ]),
  round: (c, w, h, [ink]) => sign(c, w, h, ink, [[0.24, 0.16, 0.52, 0.68]], 0.14),
  // The two small boxes, with the gap between them, are just as high as the tall one: 0.23 + 0.06
  // + 0.23 = 0.52.
  album: (c, w, h, [ink]) =>
    sign(c, w, h, ink, [
      [0.16, 0.24, 0.32, 0.52],
      [0.54, 0.24, 0.3, 0.23],
      [0.54, 0.53, 0.3, 0.23],
    ]),
  /** Nothing of it. */
  none(c, w, h, [ink = '#9a9892']) {
    const r = Math.min(w, h) * 0.4;
    c.translate(w / 2, h / 2);
    c.strokeStyle = ink;
    c.lineWidth = r * 0.14;
    c.beginPath();
    c.arc(0, 0, r, 0, 7);
    // moveTo starts anew, so no line joins the circle to the bar. At 0.7 both ways the bar's ends
    // lie almost exactly on the circle.
    c.moveTo(-r * 0.7, r * 0.7);
    c.lineTo(r * 0.7, -r * 0.7);
    c.stroke();
  },
  /** How wide (A) and how long (B) the sizes of a shirt are, in centimetres. */
  sizes(c, w, h, [ink = '#3a3a38', paper = '#ffffff']) {
    c.fillStyle = paper;
    c.fillRect(0, 0, w, h);
    // From here the box counts as 120 by 90; the paper above was filled in millimetres, so it must
    // come before.
    c.scale(w / 120, h / 90);
    c.strokeStyle = ink;
    c.fillStyle = ink;
    c.lineWidth = 0.5;
    c.lineJoin = 'round';
    const shirt =
      'M53 6 L42 10 L34 24 L41 28 L45 23 L45 53 L75 53 L75 23 L79 28 L86 24 L78 10 L67 6 C64 11 56 11 53 6 Z';
    c.stroke(new Path2D(shirt));
    c.setLineDash([1.2, 1.2]);
    c.stroke(new Path2D('M45 29 L75 29 M60 10 L60 53'));
    // Without this the lines of the table below would be dashed too.
    c.setLineDash([]);
    c.textAlign = 'center';
    c.font = `5px "${loadFont('OpenSans-Regular')}"`;
    c.fillText('A', 71, 27.5);
    c.fillText('B', 63, 48);
    // The empty first word keeps the sizes above their columns.
    const rows = [
      ['', 'S', 'M', 'L', 'XL', 'XXL'],
      ['A', '48', '52', '56', '60', '64'],
      ['B', '69', '72', '74', '76', '78'],
    ];
    for (const [i, row] of rows.entries()) {
      // Columns are 17 apart and rows 8, from 64 down. The line for row 1 lies at 66.5, between
      // the words at 64 and 72.
      for (const [j, word] of row.entries()) c.fillText(word, 18 + j * 17, 64 + i * 8);
      if (i > 0) c.stroke(new Path2D(`M10 ${58.5 + i * 8} L110 ${58.5 + i * 8}`));
    }
  },
  /** The screws of a print that stands off from the wall, 14 mm from its edges. */
  caps(c, w, h, [metal = '#b9bcc0']) {
    for (const [x, y] of [
      [14, 14],
      [w - 14, 14],
      [14, h - 14],
      [w - 14, h - 14],
    ] as const) {
      // Runs from the upper left to the lower right of each screw, so light falls on them all from
      // the same side.
      const shine = c.createLinearGradient(x - 7, y - 7, x + 7, y + 7);
      shine.addColorStop(0, shade(metal, 0.6));
      shine.addColorStop(1, shade(metal, -0.35));
      c.fillStyle = shine;
      c.beginPath();
      c.arc(x, y, 7.5, 0, 7);
      c.fill();
    }
  },
  /** The shop's name, on the back of what it prints. */
  brand(c, w, h, [ink = '#8a8780']) {
    // The size follows the height alone; in a box too narrow for the name, the clip cuts off its
    // ends.
    c.font = `${h * 0.8}px "${loadFont('JosefinSans-Regular')}"`;
    c.fillStyle = ink;
    c.textAlign = 'center';
    c.textBaseline = 'middle';
    c.fillText('BRIGHTMOOR', w / 2, h / 2);
  },
  /** The hill and the sun of the shop's sign. */
  logo(c, w, h, [ink = '#8a8780']) {
    // The sign is small on purpose of this number: it spans 2 `r`, a fifth of the shorter side,
    // around the middle of the box.
    const r = Math.min(w, h) * 0.1;
    c.translate(w / 2, h / 2);
    c.fillStyle = ink;
    c.beginPath();
    c.arc(r * 0.28, -r * 0.42, r * 0.3, 0, 7);
    c.fill();
    c.beginPath();
    c.moveTo(-r, r * 0.55);
    c.bezierCurveTo(-r * 0.55, -r * 0.5, -r * 0.15, -r * 0.35, r * 0.2, r * 0.1);
    c.bezierCurveTo(r * 0.5, r * 0.42, r * 0.75, r * 0.2, r, r * 0.55);
    c.fill();
  },
  /** A shirt that lies flat. */
  garment(c, w, h, [cloth = '#f1efea']) {
    const path = new Path2D(
      `M${w * 0.38} ${h * 0.04} Q${w * 0.5} ${h * 0.13} ${w * 0.62} ${h * 0.04}
       L${w * 0.78} ${h * 0.1} L${w * 0.98} ${h * 0.34} L${w * 0.84} ${h * 0.43}
       L${w * 0.78} ${h * 0.36} L${w * 0.79} ${h * 0.97} Q${w * 0.5} ${h * 0.99} ${w * 0.21} ${h * 0.97}
       L${w * 0.22} ${h * 0.36} L${w * 0.16} ${h * 0.43} L${w * 0.02} ${h * 0.34} L${w * 0.22} ${h * 0.1} Z`,
    );
    c.shadowColor = 'rgba(40, 38, 36, 0.35)';
    c.shadowBlur = w * 0.02;
    c.fillStyle = cloth;
    c.fill(path);
    // Only the cloth casts a shadow, not the seams drawn on it.
    c.shadowColor = 'transparent';
    c.strokeStyle = shade(cloth, -0.12);
    c.lineWidth = w * 0.003;
    c.stroke(path);
    for (const side of [0, 1]) {
      // Mirrors a position for the second sleeve: 0.22 becomes 0.78.
      const x = (at: number) => (side ? w * (1 - at) : w * at);
      c.stroke(new Path2D(`M${x(0.22)} ${h * 0.36} Q${x(0.25)} ${h * 0.22} ${x(0.22)} ${h * 0.1}`));
    }
    // The collar follows the same curve as the start of the outline, four times as thick as the
    // seams.
    c.lineWidth = w * 0.012;
    c.stroke(
      new Path2D(`M${w * 0.38} ${h * 0.04} Q${w * 0.5} ${h * 0.13} ${w * 0.62} ${h * 0.04}`),
    );
  },
  /** The shell of a phone, seen from behind. */
  phone(c, w, h, [shell = '#3a3a38']) {
    c.fillStyle = shell;
    c.beginPath();
    // Leaves 1 mm free all around, into which the buttons below stick out on both sides.
    c.roundRect(1, 1, w - 2, h - 2, 13);
    c.fill();
    c.fillStyle = shade(shell, -0.3);
    c.fillRect(0, h * 0.2, 1.4, 12);
    c.fillRect(w - 1.4, h * 0.24, 1.4, 18);
  },
  /** What lies over the picture on a phone's shell: its round corners, and the lenses. */
  lenses(c, w, h, [shell = '#3a3a38']) {
    const edge = 5;
    const [width, height] = [w - 2 * edge, h - 2 * edge];
    // Two outlines in one path: with "evenodd" only the ring between them is filled, and the
    // picture shows through the middle. The outer one must stay the same as in `phone`.
    const around = new Path2D();
    around.roundRect(1, 1, w - 2, h - 2, 13);
    around.roundRect(edge, edge, width, height, width * 0.12);
    c.fillStyle = shell;
    c.fill(around, 'evenodd');
    // As on the phone that previews show.
    const at = (x: number, y: number) => [edge + width * x, edge + height * y] as const;
    // `at` turns fractions of the picture into places in the box: 0.075 across a box 80 wide is 5
    // + 70 * 0.075 = 10.25.
    const [left, top] = at(0.075, 0.044);
    const [right, bottom] = at(0.435, 0.234);
    c.fillStyle = '#2b2c2f';
    c.beginPath();
    c.roundRect(left, top, right - left, bottom - top, width * 0.08);
    c.fill();
    for (const [x, y] of [at(0.177, 0.099), at(0.177, 0.18), at(0.337, 0.139)]) {
      // The wider disc comes first and remains as a rim around the darker one.
      for (const [radius, color] of [
        [0.066, '#4b4d52'],
        [0.05, '#15161a'],
      ] as const) {
        c.fillStyle = color;
        c.beginPath();
        c.arc(x, y, width * radius, 0, 2 * Math.PI);
        c.fill();
      }
    }
  },
  /** A wooden frame around what lies behind it. */
  framed(c, w, h, [wood = '#c9a77c']) {
    const edge = 19;
    // Each side is cut at a slant where it meets the next, and has its own tone, so that the
    // joints can be seen.
    const sides: [number, string][] = [
      [0, `M0 0 H${w} L${w - edge} ${edge} H${edge} Z`],
      [-0.14, `M${w} 0 V${h} L${w - edge} ${h - edge} V${edge} Z`],
      [-0.2, `M0 ${h} H${w} L${w - edge} ${h - edge} H${edge} Z`],
      [-0.07, `M0 0 V${h} L${edge} ${h - edge} V${edge} Z`],
    ];
    for (const [by, side] of sides) {
      c.fillStyle = shade(wood, by);
      c.fill(new Path2D(side));
    }
  },
  /** Two slats that hold a print above and below. */
  hanger(c, w, h, [wood = '#c9a77c']) {
    c.fillStyle = wood;
    c.fillRect(8, 2, w - 16, 22);
    // Ends 2 mm above the lower edge, as the upper slat begins 2 mm below the upper one.
    c.fillRect(8, h - 24, w - 16, 22);
    c.strokeStyle = '#6b6258';
    c.lineWidth = 1.2;
    c.stroke(new Path2D(`M${w * 0.3} 2 L${w / 2} 0 L${w * 0.7} 2`));
  },
  /** The two as a list offers them: small, with air around them. */
  framesample(c, w, h, colors) {
    // Calls the drawing itself, within the same clip. The frame stays 19 mm thick, so an opening
    // is left only if the box is more than 50 mm each way.
    c.translate(w * 0.12, h * 0.12);
    DRAWINGS.framed!(c, w * 0.76, h * 0.76, colors);
  },
  hangersample(c, w, h, colors) {
    c.translate(w * 0.05, h * 0.12);
    DRAWINGS.hanger!(c, w * 0.9, h * 0.76, colors);
  },
  /** A wire binding along the edge. */
  spiral(c, w, h, [wire = '#8d8f92']) {
    const step = 7.2;
    // A box 100 wide gets 12 loops, from 10.4 to 89.6: what is left over goes to both ends
    // equally.
    const count = Math.floor((w - 8) / step);
    const start = (w - (count - 1) * step) / 2;
    for (let i = 0; i < count; i++) {
      const x = start + i * step;
      c.fillStyle = 'rgba(40, 38, 36, 0.82)';
      c.beginPath();
      c.ellipse(x, h * 0.82, 1.15, 1.15, 0, 0, 7);
      c.ellipse(x, h * 0.18, 1.15, 1.15, 0, 0, 7);
      c.fill();
      const shine = c.createLinearGradient(x - 0.7, 0, x + 0.7, 0);
      shine.addColorStop(0, shade(wire, -0.35));
      shine.addColorStop(0.45, shade(wire, 0.7));
      shine.addColorStop(1, shade(wire, -0.2));
      c.fillStyle = shine;
      // Two wires for each pair of holes. They reach from 0.14 to 0.86 of the height, past the
      // holes at 0.18 and 0.82, and are drawn over them.
      for (const off of [-0.62, 0.62]) {
        c.beginPath();
        c.roundRect(x + off - 0.36, h * 0.14, 0.72, h * 0.72, 0.36);
        c.fill();
      }
    }
  },
};

/** "leaves/7d8f78,a8b5a2" draws leaves in those two colours. */
export function drawArt(c: Context, art: string, w: number, h: number): void {
  const [name = '', colors = ''] = art.split('/');
  // Only the table's own names count; a plain lookup would also find what every object inherits,
  // such as "constructor".
  const drawing = Object.hasOwn(DRAWINGS, name) ? DRAWINGS[name] : undefined;
  if (!drawing) throw new Error(`There is no drawing "${name}"`);
  c.save();
  c.beginPath();
  // Twigs, dots and stripes run past the box; the clip cuts them off there, and the restore below
  // lifts it again.
  c.rect(0, 0, w, h);
  c.clip();
  // Splitting an empty text would give one empty colour, "#", in place of none, and the defaults
  // would not take over.
  drawing(c, w, h, colors ? colors.split(',').map((each) => `#${each}`) : []);
  c.restore();
}

/**
 * The slash is needed even without colours: "wash/" passes, "wash" doesn't. Up to eight colours
 * may follow, in lower case and without "#".
 */
export const isArt = (art: string): boolean =>
  /^[a-z]+\/([0-9a-f]{6}(,[0-9a-f]{6}){0,7})?$/.test(art) &&
  Object.hasOwn(DRAWINGS, art.split('/')[0]!);
