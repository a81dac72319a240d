/**
 * Draws the sample photos anew: `node image/darkroom/drawPhotos.ts [--draft] [id …]`.
 * A good print takes some minutes, a draft some seconds.
 */
import sharp from 'sharp';
import { PHOTOS, photoFile, type SamplePhoto } from '../../shop/pictures/photos.ts';
import { type Development, drawPhoto, openDarkroom } from './drawPhoto.ts';

interface Shot {
  scene: string;
  /**
   * Samples are divided by three for a draft and rounded up, so that even the smallest count here,
   * 4, still gives 2.
   */
  samples: number;
  /** Long side of the negative as a share of the print's. */
  scale?: number;
  /**
   * Lets one scene serve several photos: `beach-dusk` is drawn plain for `beach` and with
   * `FRIENDS` set for `friends`.
   */
  variant?: Record<string, number>;
  development?: Development;
}

/**
 * Keys are the ids of `PHOTOS`. Each photo that gets drawn needs an entry, as the loop below takes
 * its shot apart without a check.
 */
const SHOTS: Record<string, Shot> = {
  'snow-peaks': { scene: 'snow-peaks', samples: 4 },
  cabin: { scene: 'cabin', samples: 12, scale: 0.6, development: { glow: 0.09 } },
  aurora: { scene: 'night-sky', samples: 6, variant: { AURORA: 1 }, development: { glow: 0.08 } },
  coffee: { scene: 'coffee', samples: 20, scale: 0.72 },
  blossom: {
    scene: 'daisies',
    samples: 44,
    variant: { BLOSSOM: 1 },
    development: { saturation: 1.25, contrast: 1.16 },
  },
  daisies: { scene: 'daisies', samples: 44 },
  forest: { scene: 'forest-path', samples: 6 },
  pines: { scene: 'pines', samples: 4 },
  balloons: { scene: 'balloons', samples: 5, development: { saturation: 1.2, warmth: 0.04 } },
  harbour: {
    scene: 'harbour',
    samples: 10,
    development: { exposure: 0.82, contrast: 1.2, saturation: 0.92, warmth: 0.05, vignette: 0.5 },
  },
  lavender: { scene: 'lavender', samples: 6 },
  'above-clouds': { scene: 'above-clouds', samples: 6 },
  coast: { scene: 'coast', samples: 5 },
  lemons: { scene: 'lemons', samples: 22, scale: 0.7 },
  sailing: { scene: 'sailing', samples: 6 },
  beach: { scene: 'beach-dusk', samples: 8 },
  friends: { scene: 'beach-dusk', samples: 8, variant: { FRIENDS: 1 } },
  cat: { scene: 'cat', samples: 22, scale: 0.7 },
  market: { scene: 'market', samples: 16 },
  dunes: { scene: 'dunes', samples: 5 },
  lake: { scene: 'mountain-lake', samples: 5 },
  'lake-evening': {
    scene: 'mountain-lake',
    samples: 5,
    variant: { EVENING: 1 },
    development: { exposure: 1.25, warmth: 0.05 },
  },
  tent: { scene: 'night-sky', samples: 7, development: { glow: 0.08 } },
  pier: { scene: 'pier', samples: 8 },
  hills: { scene: 'hills', samples: 5 },
  kite: { scene: 'kite', samples: 8 },
  autumn: { scene: 'forest-path', samples: 6, variant: { AUTUMN: 1 } },
  cake: { scene: 'cake', samples: 22, scale: 0.7, development: { glow: 0.1 } },
  skyline: { scene: 'skyline', samples: 8, development: { glow: 0.09 } },
  fireworks: {
    scene: 'skyline',
    samples: 8,
    variant: { FIREWORKS: 1 },
    development: { glow: 0.12 },
  },
};

/**
 * Writes an angle as EXIF wants it: degrees, minutes and seconds as fractions. The sign is lost
 * here, so the caller has to tell the hemisphere by the matching `Ref` field.
 */
const degrees = (value: number): string => {
  // Counts in hundredths of a second and rounds before splitting, so that no part can come out as
  // 60. 51.5074 becomes 18542664, hence `51/1 30/1 2664/100`, which is 51° 30′ 26.64″.
  const seconds = Math.round(Math.abs(value) * 360_000);
  return `${Math.floor(seconds / 360_000)}/1 ${Math.floor(seconds / 6000) % 60}/1 ${seconds % 6000}/100`;
};

/**
 * IFD2 holds the EXIF fields and IFD3 those of the place. EXIF separates dates by colons and a
 * space: `2024-05-01T10:20:30` turns into `2024:05:01 10:20:30`.
 */
const exif = (photo: SamplePhoto) => ({
  IFD0: { Make: 'Brightmoor', Model: 'Darkroom', ImageDescription: photo.title },
  IFD2: { DateTimeOriginal: photo.taken.replaceAll('-', ':').replace('T', ' ') },
  IFD3: {
    GPSLatitudeRef: photo.latitude < 0 ? 'S' : 'N',
    GPSLatitude: degrees(photo.latitude),
    GPSLongitudeRef: photo.longitude < 0 ? 'W' : 'E',
    GPSLongitude: degrees(photo.longitude),
  },
});

const isDraft = process.argv.includes('--draft');
const wanted = process.argv.slice(2).filter((each) => each !== '--draft');
const darkroom = await openDarkroom();
// Without ids all photos are drawn; an id that no photo has is passed over silently.
for (const photo of PHOTOS.filter(({ id }) => !wanted.length || wanted.includes(id))) {
  const start = Date.now();
  const { scene, samples, scale = 0.75, variant, development } = SHOTS[photo.id]!;
  const png = await drawPhoto(darkroom.page, {
    scene,
    width: photo.width,
    height: photo.height,
    scale: isDraft ? scale * 0.35 : scale,
    samples: isDraft ? Math.ceil(samples / 3) : samples,
    variant,
    development,
  });
  // A turned photo is stored a quarter turn anticlockwise, and orientation 6 tells viewers to turn
  // it clockwise again, so it shows upright. Both values have to change together.
  await sharp(png)
    .rotate(photo.turned ? 270 : 0)
    .withExif(exif(photo))
    .withMetadata({ orientation: photo.turned ? 6 : 1 })
    .jpeg({ quality: 80, mozjpeg: true })
    .toFile(photoFile(photo.id));
  console.log(`${photo.id}: ${Math.round((Date.now() - start) / 1000)} s`);
}
await darkroom.close();
