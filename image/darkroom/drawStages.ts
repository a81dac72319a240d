/** Draws the stages of the product pictures anew: `node image/darkroom/drawStages.ts [name …]`. */
import sharp from 'sharp';
import { STAGE_HEIGHT, STAGE_WIDTH, STAGES, stageFile } from '../../shop/pictures/stages.ts';
import { drawPhoto, openDarkroom } from './drawPhoto.ts';

/**
 * Gives fractions five digits and leaves whole numbers and strings as they are: 0.5 becomes
 * `0.50000`, 1 stays 1.
 */
const decimal = (value: number | string) =>
  typeof value === 'number' && !Number.isInteger(value) ? value.toFixed(5) : value;
const vec3 = (values: number[]) => `vec3(${values.map((value) => value.toFixed(5)).join(', ')})`;

/** Switches are whole numbers; everything that is measured needs its decimal point. */
const SWITCHES = ['FOLDED', 'OPENED', 'HUNG', 'BARE'];

const wanted = process.argv.slice(2);
const darkroom = await openDarkroom();
// Names that no stage has are skipped without a word; no names at all means every stage.
for (const stage of STAGES.filter(({ name }) => !wanted.length || wanted.includes(name))) {
  const start = Date.now();
  // The stage's own entries come last, so they win over the ones above when a key is the same. A
  // measured 2 becomes `2.00000`, while a switch such as `FOLDED` stays 1.
  const variant = {
    STAGE: 1,
    EYE: vec3(stage.eye),
    AT: vec3(stage.at),
    ZOOM: stage.zoom.toFixed(5),
    ...Object.fromEntries(
      Object.entries(stage.variant).map(([key, value]) => [
        key,
        typeof value === 'number' && !SWITCHES.includes(key) ? value.toFixed(5) : decimal(value),
      ]),
    ),
  };
  // Shared by both drawings, so that cut and paper have the same size and cover each other point
  // by point.
  const order = { scene: stage.scene, width: STAGE_WIDTH, height: STAGE_HEIGHT, scale: 1 };
  const cut = await drawPhoto(darkroom.page, { ...order, samples: 10, variant });
  await sharp(cut).webp({ quality: 86, alphaQuality: 90 }).toFile(stageFile(stage.name, 'cut'));
  const paper = await drawPhoto(darkroom.page, {
    ...order,
    samples: 6,
    variant: { ...variant, MASK: 1 },
  });
  // Only brightness counts in this picture, so alpha and colour are dropped.
  await sharp(paper)
    .removeAlpha()
    .greyscale()
    .webp({ quality: 90 })
    .toFile(stageFile(stage.name, 'paper'));
  console.log(`${stage.name}: ${Math.round((Date.now() - start) / 1000)} s`);
}
await darkroom.close();
