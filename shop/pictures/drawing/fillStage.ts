/*
 * Lays a flat picture onto a product by following a ray from the stage's eye through each pixel
 * that the paper mask marks. The stage's surfaces become functions that report where a ray meets
 * them; the nearest hit within the picture's edges decides which point of the picture is seen
 * there. That colour is blended into the product's pixels in place, dimmed by the light already in
 * them. All surfaces write to one shared buffer, so a hit must be read before the next surface is
 * asked.
 */
import { type Canvas, createCanvas, type Image, loadImage } from '@napi-rs/canvas';
import { findStage, type Stage, type Surface, stageFile } from '../stages.ts';

type Vec = [number, number, number];
const minus = (a: Vec, b: Vec): Vec => [a[0] - b[0], a[1] - b[1], a[2] - b[2]];
const dot = (a: Vec, b: Vec) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
const cross = (a: Vec, b: Vec): Vec => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
];
const unit = (a: Vec): Vec => {
  const long = Math.hypot(...a);
  return [a[0] / long, a[1] / long, a[2] / long];
};

/**
 * Follows a ray to a surface: writes its distance and the place in the picture, from 0 to 1, into
 * `hit`. It runs for every point of a picture, hence the bare numbers.
 */
type Meet = (x: number, y: number, z: number, hit: Float64Array) => boolean;

function meetPlane(
  { origin, right, down, part = [0, 0, 1, 1] }: Extract<Surface, { kind: 'plane' }>,
  eye: Vec,
): Meet {
  // Need not have unit length: it stands in both the gap and the divisor, and cancels out.
  const normal = cross(right, down);
  const away = minus(origin, eye);
  const gap = dot(away, normal);
  // Dividing by the squared length makes a projection onto the edge a share of it, which `part`
  // narrows to its piece of the picture. For an edge of length 2 and a part from 0 to 0.5, the far
  // end gives 0.5. Right and down must be perpendicular, as each share is read without regard to
  // the other.
  const across = right.map((each) => (each * (part[2] - part[0])) / dot(right, right)) as Vec;
  const along = down.map((each) => (each * (part[3] - part[1])) / dot(down, down)) as Vec;
  const [u0, v0] = [part[0] - dot(away, across), part[1] - dot(away, along)];
  return (x, y, z, hit) => {
    const distance = gap / (x * normal[0] + y * normal[1] + z * normal[2]);
    hit[0] = distance;
    hit[1] = u0 + distance * (x * across[0] + y * across[1] + z * across[2]);
    hit[2] = v0 + distance * (x * along[0] + y * along[1] + z * along[2]);
    // Refuses what lies behind the eye. A ray parallel to the plane can give an infinite distance,
    // which `print` drops because it is not nearer than its starting value.
    return distance > 0;
  };
}

function meetCylinder(
  { radius, top, height, turn, free }: Extract<Surface, { kind: 'cylinder' }>,
  eye: Vec,
): Meet {
  const [c, s] = [Math.cos(turn), Math.sin(turn)];
  // Turns the eye into the cylinder's own frame, whose axis is the vertical line through the
  // origin; the rays get the same turn below.
  const [ox, oz] = [c * eye[0] + s * eye[2], -s * eye[0] + c * eye[2]];
  return (x, y, z, hit) => {
    const [dx, dz] = [c * x + s * z, -s * x + c * z];
    const a = dx * dx + dz * dz;
    const b = ox * dx + oz * dz;
    const inside = b * b - a * (ox * ox + oz * oz - radius * radius);
    if (inside < 0) return false;
    // Of the two crossings, the smaller root is the wall that faces the eye.
    const distance = (-b - Math.sqrt(inside)) / a;
    const angle = Math.atan2(oz + dz * distance, ox + dx * distance);
    hit[0] = distance;
    // Angles run from 0 to a full turn, with a strip of `free` left unprinted on both sides of
    // angle 0. With 0.3 free, the angle 0.3 gives 0 and half a turn gives 0.5, the picture's
    // middle.
    hit[1] = ((angle < 0 ? angle + 2 * Math.PI : angle) - free) / (2 * Math.PI - 2 * free);
    hit[2] = (top - eye[1] - y * distance) / height;
    return true;
  };
}

function meetLeaves({ width, height, turn }: Extract<Surface, { kind: 'leaves' }>, eye: Vec): Meet {
  const [c, s] = [Math.cos(turn), Math.sin(turn)];
  const [ox, oz] = [c * eye[0] + s * eye[2], -s * eye[0] + c * eye[2]];
  return (x, y, z, hit) => {
    const [dx, dz] = [c * x + s * z, -s * x + c * z];
    // The height of the paper depends on where the ray lands, and that depends on the height. So
    // it starts from a guess of 0.04 and corrects it four times; the paper stands at 0.026 in the
    // fold and at about 0.038 at the outer edge.
    let distance = (0.04 - eye[1]) / y;
    for (let i = 0; i < 4; i++) {
      const off = Math.abs(ox + dx * distance) / width;
      const rise = 0.026 + 0.022 * (1 - Math.exp(-off * 9)) - 0.01 * off * off;
      distance = (rise - eye[1]) / y;
    }
    hit[0] = distance;
    // The width is that of one leaf, so both together span twice as much and the fold falls on
    // 0.5.
    hit[1] = (ox + dx * distance + width) / (2 * width);
    hit[2] = (height / 2 - oz - dz * distance) / height;
    return true;
  };
}

const meetOf = (surface: Surface, eye: Vec): Meet => {
  switch (surface.kind) {
    case 'plane':
      return meetPlane(surface, eye);
    case 'cylinder':
      return meetCylinder(surface, eye);
    case 'leaves':
      return meetLeaves(surface, eye);
  }
};

/** Slightly beyond the edge still counts, where a point lies half on the paper. */
const MARGIN = 0.012;

function print(
  data: Uint8ClampedArray,
  paper: Uint8ClampedArray,
  width: number,
  height: number,
  stage: Stage,
  picture: Canvas,
) {
  const { eye, at, zoom, surfaces, cloth } = stage;
  const ahead = unit(minus(at, eye));
  // The eye must not look straight up or down: the cross product would be zero, and `unit` would
  // divide by it.
  const right = unit(cross([0, 1, 0], ahead));
  const up = cross(ahead, right);
  const meets = surfaces.map((surface) => meetOf(surface, eye));
  const [w, h] = [picture.width, picture.height];
  const art = picture.getContext('2d').getImageData(0, 0, w, h).data;
  const hit = new Float64Array(3);
  for (let y = 0; y < height; y++) {
    const py = -(2 * (y + 0.5) - height) / height;
    for (let x = 0; x < width; x++) {
      const to = 4 * (y * width + x);
      const covered = paper[to]! / 255;
      if (covered < 0.02) continue;
      // Both directions are divided by the height, which keeps pixels square: at 900 by 600, this
      // runs from about -1.5 to 1.5 and `py` from about 1 to -1.
      const px = (2 * (x + 0.5) - width) / height;
      const rx = px * right[0] + py * up[0] + zoom * ahead[0];
      const ry = px * right[1] + py * up[1] + zoom * ahead[1];
      const rz = px * right[2] + py * up[2] + zoom * ahead[2];
      let [nearest, u, v] = [Number.POSITIVE_INFINITY, 0, 0];
      for (const meet of meets) {
        if (!meet(rx, ry, rz, hit) || hit[0]! >= nearest) continue;
        const [across, along] = [hit[1]!, hit[2]!];
        if (across < -MARGIN || across > 1 + MARGIN || along < -MARGIN || along > 1 + MARGIN)
          continue;
        [nearest, u, v] = [hit[0]!, across, along];
      }
      if (nearest === Number.POSITIVE_INFINITY) continue;
      // Shifts to pixel centres and stops short of the last one, since the blend below also reads
      // the next column and row. In a picture 900 wide, the right edge becomes 898.999, so columns
      // 898 and 899 are read. The picture needs at least two pixels each way.
      u = Math.min(Math.max(u * w - 0.5, 0), w - 1.001);
      v = Math.min(Math.max(v * h - 0.5, 0), h - 1.001);
      const [i, j] = [Math.floor(u), Math.floor(v)];
      const [a, b] = [u - i, v - j];
      const p = 4 * (j * w + i);
      const q = p + 4 * w;
      const [nw, ne, sw, se] = [(1 - a) * (1 - b), a * (1 - b), (1 - a) * b, a * b];
      const solid =
        (covered * (art[p + 3]! * nw + art[p + 7]! * ne + art[q + 3]! * sw + art[q + 7]! * se)) /
        255;
      // On cloth only the brightness counts, measured against that of the plain cloth, so its
      // colour does not tint the print: 100 on a cloth of 200 halves the colour. Elsewhere each
      // channel is darkened by its own value.
      const lit = cloth && (data[to]! * 0.3 + data[to + 1]! * 0.59 + data[to + 2]! * 0.11) / cloth;
      for (let k = 0; k < 3; k++) {
        const color =
          art[p + k]! * nw + art[p + 4 + k]! * ne + art[q + k]! * sw + art[q + 4 + k]! * se;
        const under = data[to + k]!;
        // Alpha is left as it was, which preserves the outline and the shadow of the cut-out.
        data[to + k] = under * (1 - solid) + solid * color * (lit ?? under / 255);
      }
    }
  }
}

/** The product with the customer's picture on it, cut out, with its shadow. */
export async function fillStage(name: string, picture: Canvas, width: number): Promise<Canvas> {
  const stage = findStage(name);
  const [cut, paper] = await Promise.all([
    loadImage(stageFile(name, 'cut')),
    loadImage(stageFile(name, 'paper')),
  ]);
  const height = Math.round((width * cut.height) / cut.width);
  const scaled = (image: Image) => {
    const canvas = createCanvas(width, height);
    const c = canvas.getContext('2d');
    c.imageSmoothingQuality = 'high';
    c.drawImage(image, 0, 0, width, height);
    return { canvas, c };
  };
  const { canvas, c } = scaled(cut);
  const pixels = c.getImageData(0, 0, width, height);
  // Scaled to the same size as the product, so one index serves both pixel arrays.
  const mask = scaled(paper).c.getImageData(0, 0, width, height).data;
  print(pixels.data, mask, width, height, stage, picture);
  c.putImageData(pixels, 0, 0);
  return canvas;
}
