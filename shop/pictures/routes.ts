/*
 * Serves the shop's pictures: photos, fixed art, views of designs and products cut out. A handler
 * checks the name in the address, settles the width, and draws inside `cached` under a key that
 * names what the picture depends on; an unknown name ends in a 404. The list `pictures` does
 * double duty, as routes of the server and as the source from which crops, foils and saved designs
 * load their images. The content pictures draw nothing of their own but pass their request on to
 * the product and photo handlers.
 */
import { readFile } from 'node:fs/promises';
import { type Canvas, createCanvas } from '@napi-rs/canvas';
import sharp from 'sharp';
import { type Design, findDesign } from '../catalogue/designs/designs.ts';
import { drawOptions } from '../catalogue/getPublicDesign.ts';
import { type Route, type ShopAnswer, ShopError, type ShopRequest } from '../types.ts';
import { uploadPictures } from '../uploads/showUpload.ts';
import { createPictureLoader } from './createPictureLoader.ts';
import { drawFace } from './drawing/drawFace.ts';
import { drawFixed } from './drawing/drawFixed.ts';
import { drawCutOut, drawScene } from './drawing/drawScene.ts';
import { layOnCloth } from './drawing/layOnCloth.ts';
import { PHOTOS, photoFile } from './photos.ts';
import { cached } from './pictureCache.ts';
import { createRenderingRoutes } from './rendering.ts';
import { createSavedDesignRoutes } from './savedDesigns.ts';
import { WIDEST, widthOf } from './widthOf.ts';

const HEADERS = { 'Cache-Control': 'public, max-age=86400' };
const noPicture = (path: string) =>
  new ShopError('PICTURE_NOT_FOUND', `There is no picture ${path}`, 404);

const jpeg = (bytes: Uint8Array): ShopAnswer => ({ bytes, type: 'image/jpeg', headers: HEADERS });

async function getPhoto({ params, query, path }: ShopRequest): Promise<ShopAnswer> {
  const id = (params.file ?? '').replace(/\.jpg$/, '');
  // An id must be on the list before it becomes a file name, so an address can't reach other
  // files.
  if (!PHOTOS.some((photo) => photo.id === id)) throw noPicture(path);
  // Without a width the file comes as it is, with its date and place.
  if (!query.has('w')) return jpeg(await readFile(photoFile(id)));
  const width = widthOf(query, WIDEST);
  // `rotate` without an angle turns the photo upright by its own orientation mark. That must
  // happen here, because sharp drops the mark on output, and it makes `width` the width of the
  // upright photo. Photos smaller than that keep their size.
  return jpeg(
    await cached(`photo ${id} ${width}`, () =>
      sharp(photoFile(id))
        .rotate()
        .resize({ width, withoutEnlargement: true })
        .jpeg({ quality: 84, mozjpeg: true })
        .toBuffer(),
    ),
  );
}

async function getFixed(request: ShopRequest): Promise<ShopAnswer> {
  // The rest of the path says what to draw: "/s/art/leaves/7d8f78/127x178.png" becomes
  // "art/leaves/7d8f78/127x178".
  const picture = request.path.replace(/^\/s\//, '').replace(/\.png$/, '');
  const bytes = await cached(`${picture} ${request.locale}`, async () => {
    try {
      return await drawFixed(picture, request.locale).encode('png');
    } catch {
      // Whatever `drawFixed` throws becomes a 404, which is how a month such as 2027-13 is
      // answered.
      throw noPicture(request.path);
    }
  });
  return { bytes, type: 'image/png', headers: HEADERS };
}

/** Views that show the product in a room or on a table; the others show the bare page. */
const SCENES: Record<string, number> = {
  small_3d: 400,
  medium_3d: 640,
  square_3d: 480,
  medium_perspective: 640,
  listing_large: 1080,
  preview_on_wall_medium: 1080,
  framed_natural: 640,
  framed_black: 640,
  framed_white: 640,
};
/**
 * "preview_page_spot_2-p3-en-GB" gives the view "preview_page", finish 2, page 3 and the locale
 * "en-GB". The name is matched lazily, or it would swallow "_spot_2" too. A trim is accepted in
 * the address but not used.
 */
const VIEW = /^([a-z0-9_]+?)(?:_spot_(\d+))?(?:_trim_(\d+))?-p(\d{1,3})-([a-z]{2}-[A-Z]{2})$/;

async function draw(
  design: Design,
  view: string,
  page: number,
  width: number,
  finish: number,
  locale: string,
) {
  const options = drawOptions(locale);
  // The scene is wider than it is high, so a square is cut from its middle. For a width of 480 it
  // is drawn 640 wide and placed at -80, which drops 80 pixels on each side.
  if (view === 'square_3d') {
    const scene = await drawScene(design, view, Math.round((width * 4) / 3), options, finish);
    const middle = createCanvas(width, scene.height);
    middle.getContext('2d').drawImage(scene, Math.round((width - scene.width) / 2), 0);
    return middle.encode('jpeg', 86);
  }
  // A scene is drawn without regard to the page number; the bare face is the one that needs it.
  // `hasOwn` keeps names that every object inherits, such as "constructor", from passing as
  // scenes.
  const canvas = Object.hasOwn(SCENES, view)
    ? await drawScene(design, view, width, options, finish)
    : await drawFace(design, page, width, options, finish);
  return layOnCloth(canvas, design.product).encode('jpeg', 86);
}

async function getDesignPicture({ params, query, path }: ShopRequest): Promise<ShopAnswer> {
  const design = findDesign(params.design ?? '');
  // When the name doesn't match, the empty list leaves all of these undefined and the next check
  // refuses the request. The gap in the middle is the trim.
  const [, view, spot, , page, locale] = VIEW.exec(params.view ?? '') ?? [];
  if (!design || !view || !locale || !(view === 'preview_page' || Object.hasOwn(SCENES, view))) {
    throw noPicture(path);
  }
  // `preview_page` has no entry among the scenes and so takes 1080.
  const width = widthOf(query, SCENES[view] ?? 1080);
  // Foil is seen where it was chosen, or where nothing can do without it.
  const [usual = 1] = design.spotFinishes;
  const finish = Number(spot ?? usual);
  // A long list has many names for one design.
  const key = `${design.id} ${view} ${page} ${width} ${finish} ${locale}`;
  return jpeg(await cached(key, () => draw(design, view, Number(page), width, finish, locale)));
}

/** Where something is drawn that can be seen; a faint shadow isn't. */
function findDrawn(picture: Canvas): [left: number, top: number, width: number, height: number] {
  const { width, height } = picture;
  const { data } = picture.getContext('2d').getImageData(0, 0, width, height);
  // The edges start on the wrong sides, so the first pixel that counts sets all four.
  let [left, top, right, bottom] = [width, height, 0, 0];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      // Each pixel has four bytes, the fourth being its opacity. Below 80 of 255, about a third,
      // it counts as empty.
      if ((data[4 * (y * width + x) + 3] as number) < 80) continue;
      // The right edge lies one past the last pixel, so a single pixel at 5 gives 5 to 6, a width
      // of 1.
      [left, right] = [Math.min(left, x), Math.max(right, x + 1)];
      [top, bottom] = [Math.min(top, y), Math.max(bottom, y + 1)];
    }
  }
  return [left, top, right - left, bottom - top];
}

/**
 * "/s/products/<design>.webp": the product cut out, three by two, to be laid on any colour. With
 * "?close" it fills a square, for small pictures.
 */
async function getProduct({ params, query, path, locale }: ShopRequest): Promise<ShopAnswer> {
  const design = findDesign((params.file ?? '').replace(/\.webp$/, ''));
  if (!design) throw noPicture(path);
  const width = widthOf(query, 640);
  const isClose = query.has('close');
  // The path is in the key, not the design's id, so a tile under "/content/" and the same product
  // under "/s/products/" are drawn separately.
  const bytes = await cached(`product ${path} ${width} ${isClose} ${locale}`, async () => {
    const height = isClose ? width : Math.round((width * 2) / 3);
    // A room fills the picture; everything else stands free in it.
    const drawn = design.scene === 'room' ? width : Math.round((height * 4) / 3);
    const cutOut = await drawCutOut(design, drawn, drawOptions(locale), 2);
    const canvas = createCanvas(width, height);
    const c = canvas.getContext('2d');
    if (isClose) {
      const [left, top, across, down] = findDrawn(cutOut);
      // The longer side takes nine tenths of the square. In a square of 480, a product of 300 by
      // 200 grows by 1.44 to 432 by 288 and is placed at 24, 96.
      const scale = (0.9 * width) / Math.max(across, down);
      const place = [(width - across * scale) / 2, (height - down * scale) / 2] as const;
      c.drawImage(cutOut, left, top, across, down, ...place, across * scale, down * scale);
    } else {
      c.drawImage(cutOut, (width - cutOut.width) / 2, (height - cutOut.height) / 2);
    }
    return canvas.encode('webp', 88);
  });
  return { bytes, type: 'image/webp', headers: HEADERS };
}

/** Pictures of the content that the app ships with, until it has heard from the shop. */
const SHIPPED_TILES: Record<string, string> = {
  'christmas-cards': 'christmas-snow-portrait-berry',
  calendars: 'calendar-lora-landscape-stone',
};
const SHIPPED_BANNERS: Record<string, string> = {
  welcome: 'beach',
  'christmas-cards-banner': 'cabin',
  'calendars-banner': 'lavender',
  'photo-books-banner': 'coast',
  'thank-you': 'pier',
};

function getShipped(request: ShopRequest): Promise<ShopAnswer> {
  const name = (request.params.file ?? '').replace(/\.jpg$/, '');
  if (Object.hasOwn(SHIPPED_TILES, name)) {
    // The request keeps its own query here, so a tile can be asked for in another width or close
    // up.
    return getProduct({ ...request, params: { file: SHIPPED_TILES[name] as string } });
  }
  const photo = Object.hasOwn(SHIPPED_BANNERS, name) ? SHIPPED_BANNERS[name] : undefined;
  if (!photo) throw noPicture(request.path);
  // The query is replaced, so a banner is 1080 at most whatever the address asks for. Without a
  // `w`, `getPhoto` would send the untouched file.
  return getPhoto({
    ...request,
    params: { file: photo },
    query: new URLSearchParams({ w: '1080' }),
  });
}

/**
 * A route added here can also be used as an image inside crops, foils and saved designs.
 * `listPhotos` stays outside because it answers with data.
 */
const pictures: Route[] = [
  { method: 'GET', path: '/content/:file', handle: getShipped },
  uploadPictures,
  { method: 'GET', path: '/s/products/:file', handle: getProduct },
  { method: 'GET', path: '/s/photos/:file', handle: getPhoto },
  { method: 'GET', path: '/s/art/*', handle: getFixed },
  { method: 'GET', path: '/s/months/*', handle: getFixed },
  { method: 'GET', path: '/s/planner/*', handle: getFixed },
  { method: 'GET', path: '/do/:design/:view', handle: getDesignPicture },
];

/** For browsers, which have no photo library: the sample photos take the place of the phone's. */
const listPhotos: Route = {
  method: 'GET',
  path: '/s/photos',
  handle: () => ({
    data: {
      photos: PHOTOS.map(({ id, width, height, taken, latitude, longitude }) => ({
        file: `${id}.jpg`,
        width,
        height,
        taken,
        latitude,
        longitude,
      })),
    },
  }),
};

export const routes: Route[] = [
  listPhotos,
  ...pictures,
  ...createRenderingRoutes(pictures),
  ...createSavedDesignRoutes(createPictureLoader(pictures).load),
];
