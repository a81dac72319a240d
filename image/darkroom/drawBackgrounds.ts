/** Draws what the previews show designs on: `node image/darkroom/drawBackgrounds.ts [name …]`. */
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';
import { drawPhoto, openDarkroom, type Variant } from './drawPhoto.ts';

interface Background {
  scene: string;
  /** In points, of which phones show up to three pixels each. */
  size: [width: number, height: number];
  variant: Variant;
}

/**
 * `ZOOM` grows with the distance: 8 / 0.648 gives 12.34568. `toFixed` keeps a decimal point in
 * each number, without which the shading language would read an integer.
 */
const MUG_AWAY = 8;
/** Its body has to be where `previewPositions` says. */
const mug = (turn: number, aside: number): Background => ({
  scene: 'stage-mug',
  size: [370, 343],
  variant: {
    TURN_FRONT: turn.toFixed(5),
    EYE: `vec3(${aside.toFixed(5)}, 0.82, ${(-MUG_AWAY).toFixed(1)})`,
    AT: `vec3(${aside.toFixed(5)}, 0.475, 0.0)`,
    ZOOM: (MUG_AWAY / 0.648).toFixed(5),
  },
});

const ROOM_AWAY = 6;
/** A wall of so many metres from side to side, seen from straight ahead. */
const room = (across: number, low: number, variant: Variant): Background => {
  const size: Background['size'] = [400, 600];
  // Half the height of the view, from its width and the shape of the picture: 2 m across 400 by
  // 600 points are 3 m high, so half is 1.5. With `low` at -0.35 the eye is at 1.15, and `ZOOM` is
  // 6 / 1.5 = 4.
  const half = (across * size[1]) / size[0] / 2;
  return {
    scene: 'stage-room',
    size,
    variant: {
      EYE: `vec3(0.25, ${(low + half).toFixed(5)}, ${(-ROOM_AWAY).toFixed(1)})`,
      AT: `vec3(0.25, ${(low + half).toFixed(5)}, 0.0)`,
      ZOOM: (ROOM_AWAY / half).toFixed(5),
      ...variant,
    },
  };
};

/**
 * The keys are paths below `image`, without density and ending.
 */
const BACKGROUNDS: Record<string, Background> = {
  'mug/preview_background/handleLeft': mug(Math.PI, -0.104),
  'mug/preview_background/middle': mug(Math.PI / 2, 0),
  'mug/preview_background/handleRight': mug(0, 0.104),
  'canvas/preview_background/large_formats': room(2, -0.35, { WALL: 'vec3(0.80, 0.78, 0.73)' }),
  'canvas/preview_background/small_formats': room(1.2, 0.1, { WALL: 'vec3(0.80, 0.78, 0.73)' }),
  'birthPoster/previewBackground/bg_preview': room(1.5, -0.15, {
    WALL: 'vec3(0.74, 0.77, 0.72)',
    TOYS: 1,
  }),
};

const wanted = process.argv.slice(2);
const darkroom = await openDarkroom();
for (const [name, { scene, size, variant }] of Object.entries(BACKGROUNDS)) {
  // Names are compared by their end: `middle` draws one picture, `formats` both of the canvas, and
  // no name at all draws everything.
  if (wanted.length && !wanted.some((each) => name.endsWith(each))) continue;
  const [width, height] = size;
  // Drawn once at the highest density, 1200 by 1800 for a room; the smaller files are shrunk from
  // the same picture.
  const order = { scene, width: 3 * width, height: 3 * height, scale: 1, samples: 8 };
  const picture = await drawPhoto(darkroom.page, { ...order, variant: { STAGE: 1, ...variant } });
  for (const density of [1, 2, 3]) {
    const suffix = density === 1 ? '' : `@${density}x`;
    const file = fileURLToPath(new URL(`../${name}${suffix}.png`, import.meta.url));
    await sharp(picture)
      .resize(density * width, density * height)
      .png({ palette: true, quality: 90, effort: 10 })
      .toFile(file);
  }
  console.log(name);
}
await darkroom.close();
