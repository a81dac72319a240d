/*
 * Describes the stages on which products are shown: the scene to draw, the camera, and the
 * surfaces that will carry the customer's picture. The measures appear twice in a stage, in
 * `variant` for the scene and in `surfaces` for the picture, and the two must agree or the picture
 * slips off its product. Helpers build the stages that come in several shapes, and all end up in
 * the one list `STAGES`. Other code reaches a stage through `findStage` and its two image layers
 * through `stageFile`, both by name. Height is the second coordinate, and the cameras stand on the
 * negative side of the third.
 */
import { fileURLToPath } from 'node:url';

type Vec = [x: number, y: number, z: number];

/** Where the customer's picture goes: from its upper left corner to the right and down. */
interface Plane {
  kind: 'plane';
  origin: Vec;
  right: Vec;
  down: Vec;
  /** The part of the picture that it shows; all of it without one. */
  part?: [left: number, top: number, right: number, bottom: number];
}

/** Around a mug, from one side of its handle to the other. */
interface Cylinder {
  /**
   * The picture takes what `free` leaves of the full turn. With 0.81 on each side of the handle
   * that is 6.28 - 1.62 = 4.66 radians, about 267 degrees.
   */
  kind: 'cylinder';
  radius: number;
  top: number;
  height: number;
  turn: number;
  /** Angle that stays free on each side of the handle. */
  free: number;
}

/** Two leaves that rise from the fold of an open book. */
interface Leaves {
  kind: 'leaves';
  width: number;
  height: number;
  turn: number;
}

/**
 * `kind` tells the three apart, so code that handles surfaces can branch on it.
 */
export type Surface = Plane | Cylinder | Leaves;

/** A product on its stage, ready to carry a picture; `image/darkroom/drawStages.ts` draws them. */
export interface Stage {
  name: string;
  scene: string;
  variant: Record<string, number | string>;
  eye: Vec;
  at: Vec;
  zoom: number;
  surfaces: Surface[];
  /** Brightness of a coloured cloth in full light, 0 to 255: ink covers it instead of mixing with it. */
  cloth?: number;
}

/**
 * The stage files on disk have this size, and a test holds them to it, so a change here needs all
 * of them drawn again.
 */
export const STAGE_WIDTH = 1200;
export const STAGE_HEIGHT = 900;

/** Back from the turned place of a thing to the stage's own directions. */
const turned = (turn: number, [x, y, z]: Vec): Vec => [
  Math.cos(turn) * x - Math.sin(turn) * z,
  y,
  Math.sin(turn) * x + Math.cos(turn) * z,
];
const plus = (a: Vec, b: Vec): Vec => [a[0] + b[0], a[1] + b[1], a[2] + b[2]];

/**
 * A sheet lying flat at height `y` with its middle at `at`. Its upper edge is the far one, since
 * down the page means towards the camera. For the shirts, 0.3 by 0.4 around a depth of 0.07
 * without a turn, it starts at -0.15, 0.018, 0.27 and ends at a depth of -0.13.
 */
const lying = (turn: number, at: Vec, w: number, h: number, y: number): Plane => ({
  kind: 'plane',
  origin: plus(at, turned(turn, [-w / 2, y, h / 2])),
  right: turned(turn, [w, 0, 0]),
  down: turned(turn, [0, 0, -h]),
});

/**
 * Width and height with the longer side near 1; the stages below shrink them to fit their scene.
 */
const SHAPES = { square: [0.82, 0.82], portrait: [0.72, 1], landscape: [1, 0.72] } as const;
const shapes = Object.entries(SHAPES) as [keyof typeof SHAPES, readonly [number, number]][];

/**
 * The camera stands left of the middle, which is why the left edge of a canvas or panel can be
 * seen.
 */
const WALL = { eye: [-0.62, 0.02, -2.7] as Vec, at: [0, 0, 0] as Vec, zoom: 4.1 };

/**
 * Gives one stage for each of the three shapes, named like "canvas-portrait".
 */
const onWall = (
  name: string,
  depth: number,
  more: Stage['variant'] & { EDGE: number; GAP?: number },
): Stage[] =>
  shapes.map(([shape, [W, H]]) => {
    const gap = more.GAP ?? 0;
    // The wall is at 0 and the front comes forward from it: a panel with a gap of 0.018 and a
    // depth of 0.008 has its front at -0.026.
    const z = -(gap + depth);
    const front: Plane = {
      kind: 'plane',
      origin: [-W / 2, H / 2, z],
      right: [W, 0, 0],
      down: [0, -H, 0],
    };
    // What was folded around the left edge.
    const side: Plane = {
      kind: 'plane',
      origin: [-W / 2, H / 2, -gap],
      right: [0, 0, -depth],
      down: [0, -H, 0],
      part: [0.05, 0, 0, 1],
    };
    // With an edge around it the picture shows on the front alone. Otherwise the side carries the
    // leftmost twentieth of the picture, mirrored: its `part` runs from 0.05 at the wall to 0 at
    // the front, so the two surfaces meet at the same line of the picture.
    return {
      ...WALL,
      name: `${name}-${shape}`,
      scene: 'stage-frame',
      variant: { W, H, DEPTH: depth, ...more },
      surfaces: more.EDGE > 0 ? [front] : [front, side],
    };
  });

const PAGES = { square: [0.62, 0.62], portrait: [0.56, 0.75], landscape: [0.68, 0.51] } as const;
const pageShapes = Object.entries(PAGES) as [keyof typeof PAGES, readonly [number, number]][];
/**
 * Used for the scene and for the surface of the flat cards, which must turn by the same angle.
 */
const FLAT_TURN = 0.14;

/**
 * Names must be unique, as `findStage` takes the first match and the image files are named after
 * them. A new entry also needs its two files.
 */
export const STAGES: Stage[] = [
  ...onWall('frame', 0.004, { EDGE: 0.022 }),
  ...onWall('frame-black', 0.004, { EDGE: 0.022, FRAME_COLOR: 'vec3(0.035, 0.034, 0.033)' }),
  ...onWall('frame-white', 0.004, { EDGE: 0.022, FRAME_COLOR: 'vec3(0.80, 0.79, 0.77)' }),
  ...onWall('poster', 0.002, { EDGE: 0, GAP: 0.002 }),
  ...onWall('canvas', 0.045, { EDGE: 0 }),
  ...onWall('panel', 0.008, { EDGE: 0, GAP: 0.018, GLOSS: 0.03 }),
  ...shapes.map(([shape, [w, h]]): Stage => {
    // A portrait card comes to 0.5616 by 0.78. The surface must use these values and not `w` and
    // `h`, because the scene is drawn from them.
    const [W, H] = [w * 0.78, h * 0.78];
    return {
      name: `card-${shape}`,
      scene: 'stage-card',
      variant: { W, H, FOLDED: 0, TURN_FRONT: FLAT_TURN },
      eye: [-0.02, 1.9, -1.35],
      at: [0.05, 0, 0.02],
      zoom: 4,
      surfaces: [lying(FLAT_TURN, [-0.06, 0.016, -0.02], W, H, 0.0025)],
    };
  }),
  ...(['square', 'portrait'] as const).map((shape): Stage => {
    const [W, H] = [SHAPES[shape][0] * 0.8, SHAPES[shape][1] * 0.8];
    // Shared by the scene and the surface, so that the picture turns with the card.
    const turn = 0.28;
    // Where the left edge of the front stands. Unlike a lying sheet, this card turns around that
    // edge and not around its middle.
    const at: Vec = [-0.13, 0, 0];
    return {
      name: `folded-${shape}`,
      scene: 'stage-card',
      variant: { W, H, FOLDED: 1, TURN_FRONT: turn },
      eye: [0.05, 0.95, -2.3],
      at: [0.17, H * 0.43, 0.05],
      zoom: 3.9,
      surfaces: [
        {
          kind: 'plane',
          origin: plus(at, turned(turn, [0, H, -0.002])),
          right: turned(turn, [W, 0, 0]),
          down: [0, -H, 0],
        },
      ],
    };
  }),
  ...pageShapes.flatMap(([shape, [W, H]]): Stage[] => [
    {
      name: `book-${shape}`,
      scene: 'stage-book',
      variant: {
        W: W * 1.3,
        H: H * 1.3,
        THICK: 0.07,
        OPENED: 0,
        TURN_FRONT: 0.32,
        COVER_COLOR: 'vec3(0.86, 0.84, 0.80)',
      },
      eye: [-0.1, 1.75, -1.55],
      at: [0, 0.02, 0],
      zoom: 3.8,
      surfaces: [lying(0.32, [0, 0, 0], W * 1.3, H * 1.3, 0.07)],
    },
    {
      name: `open-${shape}`,
      scene: 'stage-book',
      variant: {
        W,
        H,
        THICK: 0.05,
        OPENED: 1,
        TURN_FRONT: 0.12,
        COVER_COLOR: 'vec3(0.3, 0.33, 0.34)',
      },
      eye: [-0.05, 1.75, -1.5],
      at: [0, 0, 0.01],
      zoom: 3.6,
      surfaces: [{ kind: 'leaves', width: W, height: H, turn: 0.12 }],
    },
  ]),
  {
    name: 'notebook',
    scene: 'stage-book',
    variant: {
      W: 0.72,
      H: 1.02,
      THICK: 0.032,
      OPENED: 0,
      TURN_FRONT: 0.3,
      COVER_COLOR: 'vec3(0.80, 0.78, 0.74)',
    },
    eye: [-0.1, 1.85, -1.45],
    at: [0, 0.01, 0],
    zoom: 3.7,
    surfaces: [lying(0.3, [0, 0, 0], 0.72, 1.02, 0.032)],
  },
  ...(
    [
      // Opened upwards, bound in the middle; and hung from a hook.
      ['calendar-landscape', 0.7, 0.99, 0, 0.478],
      ['calendar-portrait', 0.7, 0.99, 0.485, 0.5],
    ] as const
  ).map(
    ([name, W, H, BINDING, HOOK]): Stage => ({
      ...WALL,
      name,
      scene: 'stage-calendar',
      variant: { W, H, BINDING, HOOK },
      surfaces: [
        {
          kind: 'plane',
          origin: [-W / 2 - 0.003, H / 2 + 0.004, -0.0122],
          right: [W, 0, 0],
          down: [0, -H, -0.01],
        },
      ],
    }),
  ),
  {
    name: 'mug',
    scene: 'stage-mug',
    variant: { TURN_FRONT: 0.5 },
    eye: [-0.1, 1.25, -3.1],
    at: [0.07, 0.45, 0],
    zoom: 4.6,
    surfaces: [
      { kind: 'cylinder', radius: 0.41, top: 0.907, height: 0.865, turn: 0.5, free: 0.81 },
    ],
  },
  {
    name: 'case',
    scene: 'stage-case',
    variant: { TURN_FRONT: 0.34 },
    eye: [-0.05, 1.9, -1.2],
    at: [0, 0.02, 0],
    zoom: 3.9,
    surfaces: [lying(0.34, [0, 0, 0], 0.51, 1.01, 0.056)],
  },
  ...(
    [
      ['white', 'vec3(0.90)', 243],
      ['grey', 'vec3(0.50, 0.50, 0.51)', 186],
      ['navy', 'vec3(0.055, 0.085, 0.15)', 84],
    ] as const
  ).map(
    ([color, SHIRT_COLOR, cloth]): Stage => ({
      name: `shirt-${color}`,
      scene: 'stage-shirt',
      variant: { SHIRT_COLOR },
      eye: [0, 3.2, -0.25],
      at: [0, 0, 0],
      zoom: 5.6,
      surfaces: [lying(0, [0, 0, 0.07], 0.3, 0.4, 0.018)],
      cloth,
    }),
  ),
  {
    name: 'room',
    scene: 'stage-room',
    variant: {},
    eye: [-0.35, 1.15, -3.6],
    at: [0.05, 0.98, 0],
    zoom: 3.4,
    surfaces: [{ kind: 'plane', origin: [-1.55, 2.4, 0], right: [3.1, 0, 0], down: [0, -2.4, 0] }],
  },
  ...(
    [
      ['left', Math.PI],
      ['center', Math.PI / 2],
      ['right', 0],
    ] as const
  ).map(
    ([side, turn]): Stage => ({
      name: `mug-${side}`,
      scene: 'stage-mug',
      variant: { TURN_FRONT: turn },
      eye: [0, 0.95, -5],
      at: [0, 0.46, 0],
      zoom: 6.6,
      surfaces: [{ kind: 'cylinder', radius: 0.41, top: 0.907, height: 0.865, turn, free: 0.81 }],
    }),
  ),
  ...[false, true].flatMap((isBare) =>
    shapes.map(([shape, [w, h]]): Stage => {
      // Here the shapes are shrunk to 0.82 of their size, so a portrait hangs 0.5904 wide and 0.82
      // high.
      const [W, H] = [w * 0.82, h * 0.82];
      // The middle of the picture hangs at 0.12, 1.27, so a portrait reaches up to 1.27 + 0.41 =
      // 1.68. A bare canvas stands 0.04 off the wall, the others 0.02.
      return {
        name: `${isBare ? 'canvas-room' : 'room'}-${shape}`,
        scene: 'stage-room',
        variant: { HUNG: 1, ...(isBare && { BARE: 1 }), W, H },
        eye: [-0.35, 1.15, -3.6],
        at: [0.05, 0.98, 0],
        zoom: 3.4,
        surfaces: [
          {
            kind: 'plane',
            origin: [0.12 - W / 2, 1.27 + H / 2, isBare ? -0.04 : -0.02],
            right: [W, 0, 0],
            down: [0, -H, 0],
          },
        ],
      };
    }),
  ),
];

export const findStage = (name: string): Stage => {
  const found = STAGES.find((stage) => stage.name === name);
  // An unknown name throws at once instead of giving undefined to the drawing code.
  if (!found) throw new Error(`There is no stage "${name}"`);
  return found;
};

/**
 * The path is taken from this module's own place, so the folder `stages` has to stay beside it.
 * Whether the file exists isn't checked here.
 */
export const stageFile = (name: string, layer: 'cut' | 'paper'): string =>
  fileURLToPath(new URL(`stages/${name}-${layer}.webp`, import.meta.url));
