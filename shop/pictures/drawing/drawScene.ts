import { type Canvas, createCanvas } from '@napi-rs/canvas';
import type { Design, DrawOptions } from '../../catalogue/designs/designs.ts';
import { drawArt } from './art.ts';
import { drawFace } from './drawFace.ts';
import { fillStage } from './fillStage.ts';

const HANGING: string[] = ['frame', 'poster', 'canvas', 'wood'];

/** Pages that show a product best: a calendar by one of its months, a book by its cover. */
function stageOf({
  scene,
  folded,
  product: { shape, productUid },
}: Design): [stage: string, page: number] {
  switch (scene) {
    case 'card':
      return [folded ? `folded-${shape}` : `card-${shape}`, 1];
    case 'calendar':
      return [`calendar-${shape}`, 7];
    case 'frame': {
      const color = /^frame_(black|white)/.exec(productUid)?.[1];
      return [`frame${color ? `-${color}` : ''}-${shape}`, 1];
    }
    case 'wood':
      return [`panel-${shape}`, 1];
    case 'shirt':
      return [`shirt-${productUid.split('_')[1]}`, 1];
    case 'mug':
    case 'notebook':
    case 'case':
    case 'room':
      return [scene, 1];
    default:
      return [`${scene}-${shape}`, 1];
  }
}

/** The product alone with its shadow; everything else shines through. */
export async function drawCutOut(
  design: Design,
  width: number,
  options: DrawOptions,
  finish = 0,
): Promise<Canvas> {
  const [stage, page] = stageOf(design);
  const face = await drawFace(design, page, Math.min(width, 900), options, finish);
  return fillStage(stage, fitWall(stage, fasten(design, face)), width);
}

const SPIRAL_NOTEBOOK = 98;
const ACRYLIC = [104, 131];
const HANGER = 101;

/**
 * Puts on what holds the product: a notebook's wire along its left edge, the caps of an acrylic print's
 * screws, the slats of a poster's hanger.
 */
function fasten({ product: { productTypeId, width, height } }: Design, face: Canvas): Canvas {
  const c = face.getContext('2d');
  c.save();
  // A customer's page comes in millimetres, as it was drawn.
  c.setTransform(face.width / width, 0, 0, face.height / height, 0, 0);
  if (productTypeId === SPIRAL_NOTEBOOK) {
    c.translate(0, height);
    c.rotate(-Math.PI / 2);
    drawArt(c, 'spiral/8d8f92', height, 10);
  }
  if (ACRYLIC.includes(productTypeId)) drawArt(c, 'caps/b9bcc0', width, height);
  if (productTypeId === HANGER) drawArt(c, 'hanger/c9a77c', width, height);
  c.restore();
  return face;
}

/** Of the wall that wallpaper is shown on. */
const WALL_SHAPE = 3.1 / 2.4;

/** Of a print, what may lie beyond the wall's edges. */
const MOST_CUT = 1.12;

/** A wall of another shape covers a part of it, or everything would be squeezed. */
function fitWall(stage: string, face: Canvas): Canvas {
  if (stage !== 'room') return face;
  const wall = createCanvas(Math.round(face.height * WALL_SHAPE), face.height);
  const across = wall.width / face.width;
  const scale = Math.min(Math.max(across, 1), MOST_CUT * Math.min(across, 1));
  const [w, h] = [face.width * scale, face.height * scale];
  wall.getContext('2d').drawImage(face, (wall.width - w) / 2, wall.height - h, w, h);
  return wall;
}

/** Where a product is shown, if not by itself: in a room, or a mug from one of its sides. */
export type Place = 'room' | 'left' | 'center' | 'right';

function stageIn(design: Design, place?: Place): string {
  const [stage] = stageOf(design);
  if (!place || (place === 'room') !== HANGING.includes(design.scene)) return stage;
  if (place !== 'room') return `mug-${place}`;
  return `${design.scene === 'frame' ? 'room' : 'canvas-room'}-${design.product.shape}`;
}

/** A page that a customer made, on the product that it belongs to. */
export async function presentFace(design: Design, face: Canvas, width: number, place?: Place) {
  const stage = stageIn(design, place);
  return onBackdrop(await fillStage(stage, fitWall(stage, fasten(design, face)), width));
}

function onBackdrop(cutOut: Canvas): Canvas {
  const { width, height } = cutOut;
  const canvas = createCanvas(width, height);
  const c = canvas.getContext('2d');
  const light = c.createLinearGradient(0, 0, width * 0.35, height);
  light.addColorStop(0, '#f4f2ee');
  light.addColorStop(1, '#dfdad2');
  c.fillStyle = light;
  c.fillRect(0, 0, width, height);
  c.drawImage(cutOut, 0, 0);
  return canvas;
}

/** A product as a photographer would show it: on a table or a wall, in the light of a window. */
export async function drawScene(
  design: Design,
  view: string,
  width: number,
  options: DrawOptions,
  finish = 0,
): Promise<Canvas> {
  const { scene, product } = design;
  if (view === 'preview_on_wall_medium' && HANGING.includes(scene)) {
    const face = fasten(design, await drawFace(design, 1, 700, options, finish));
    return fillStage(stageIn(design, 'room'), face, width);
  }
  const frame = /^framed_(\w+)$/.exec(view)?.[1];
  if (frame) {
    const color = frame === 'natural' ? '' : `-${frame}`;
    const face = await drawFace(design, 1, Math.min(width, 900), options, finish);
    return onBackdrop(await fillStage(`frame${color}-${product.shape}`, face, width));
  }
  // An open book shows a photo on each side.
  if (view === 'medium_perspective' && scene === 'book') {
    return onBackdrop(
      await fillStage(`open-${product.shape}`, await drawOpened(design, options), width),
    );
  }
  return onBackdrop(await drawCutOut(design, width, options, finish));
}

async function drawOpened(design: Design, options: DrawOptions): Promise<Canvas> {
  if (design.isSpread) return drawFace(design, 2, 1200, options);
  const [left, right] = [
    await drawFace(design, 18, 600, options),
    await drawFace(design, 15, 600, options),
  ];
  const canvas = createCanvas(left.width + right.width, left.height);
  const c = canvas.getContext('2d');
  c.drawImage(left, 0, 0);
  c.drawImage(right, left.width, 0);
  return canvas;
}
