/*
 * Answers requests for texts, crops and foils with pictures drawn on a canvas. Each GET handler
 * reads its order from the query, builds a cache key from it and draws inside `cached`, so equal
 * orders share one drawing. A posted text isn't stored: it is checked, packed into an address and
 * drawn when that address is asked for. Crops and foils get their source picture through `load`,
 * whose route table is widened here so that it finds drawn texts and crops as well.
 */
import { deflateSync, inflateSync } from 'node:zlib';
import { createCanvas } from '@napi-rs/canvas';
import { createRouteTable } from '../server/createRouteTable.ts';
import { type Route, type ShopAnswer, ShopError, type ShopRequest } from '../types.ts';
import { createPictureLoader } from './createPictureLoader.ts';
import { drawMarkup, type TextOrder } from './drawing/drawMarkup.ts';
import { foilOf } from './drawing/foils.ts';
import { cached } from './pictureCache.ts';

const HEADERS = { 'Cache-Control': 'public, max-age=86400' };
/**
 * Longest side of a crop in pixels. It caps the rate: a frame 2000 wide with a `scale_rate` of 3
 * is drawn at 4000 / 2000 = 2.
 */
const LARGEST = 4000;
const MOST_PIXELS = 40_000_000;
const LONGEST_ADDRESS = 10_000;

const badRequest = (message: string) => new ShopError('BAD_REQUEST', message, 400);

/**
 * A missing and an empty value both give `usual`, because `||` passes over the empty string. The
 * text "0" isn't empty, so a zero that was sent stays zero. Infinity is refused along with what is
 * no number.
 */
function numberOf(query: URLSearchParams, name: string, usual: number): number {
  const value = Number(query.get(name) || usual);
  if (!Number.isFinite(value)) throw badRequest(`${name} must be a number`);
  return value;
}

/**
 * The usual value of 0 makes a missing number fail the same check as a zero or a negative one.
 */
function positive(query: URLSearchParams, name: string): number {
  const value = numberOf(query, name, 0);
  if (value <= 0) throw badRequest(`${name} must be above 0`);
  return value;
}

function unpack(query: URLSearchParams): URLSearchParams {
  const packed = query.get('packed');
  if (packed === null) return query;
  try {
    // The limit holds for the unpacked size: a short address could otherwise grow to any length in
    // memory. Going over it throws, as bytes that aren't packed data do, and both end as a bad
    // request.
    const bytes = inflateSync(Buffer.from(packed, 'base64url'), { maxOutputLength: 1_000_000 });
    return new URLSearchParams(bytes.toString());
  } catch {
    throw badRequest('This text was never posted');
  }
}

function readTextOrder(query: URLSearchParams): TextOrder {
  const markup = query.get('text');
  if (!markup) throw badRequest('text is missing');
  const padding = numberOf(query, 'padding', 0);
  if (padding < 0 || padding > 1) throw badRequest('padding must be between 0 and 1');
  return {
    markup,
    width: positive(query, 'width'),
    scale: positive(query, 'scale'),
    rotate: numberOf(query, 'rotate', 0),
    padding,
  };
}

/** Draws parts of designs: texts, cropped pictures, and pictures printed in foil. */
export function createRenderingRoutes(pictures: Route[]): Route[] {
  const { load, table } = createPictureLoader(pictures);

  async function drawText({ query }: ShopRequest): Promise<ShopAnswer> {
    const order = readTextOrder(unpack(query));
    // The key is made from the order as read, not from the address, so a packed text and the same
    // text written out share one picture. `readTextOrder` sets the fields in a fixed order, which
    // keeps equal orders equal as JSON.
    const bytes = await cached(`text ${JSON.stringify(order)}`, async () => {
      try {
        return await drawMarkup(order, MOST_PIXELS).encode('png');
      } catch (error) {
        // A RangeError counts as the customer's mistake and becomes a 400; other errors pass
        // unchanged. Either way the cache drops the key, so the next request tries again.
        throw error instanceof RangeError ? badRequest(error.message) : error;
      }
    });
    return { bytes, type: 'image/png', headers: HEADERS };
  }

  /** Texts that are too long for an address are posted, and the answer says where they are drawn. */
  function postText({ rawBody, origin, headers }: ShopRequest): ShopAnswer {
    const type = headers['content-type'] ?? '';
    if (!type.includes('x-www-form-urlencoded')) throw badRequest('The text must come as a form');
    // The result isn't needed: the call is there to throw, so that a bad text is refused now and
    // not when its address is opened.
    readTextOrder(new URLSearchParams(rawBody.toString()));
    // Markup repeats itself: packed, ten pages of text fit into an address, and nothing is kept.
    const packed = deflateSync(rawBody).toString('base64url');
    // Base64 makes four characters of three bytes, so the limit leaves room for 7500 packed bytes.
    if (packed.length > LONGEST_ADDRESS) throw badRequest('The text is too long');
    return { json: { url: `${origin}/Draw/Canvas?packed=${packed}` } };
  }

  /** A picture in its frame: `w` by `h`, with the photo at `px`, `py` in the size `pw` by `ph`. */
  async function drawPicture(request: ShopRequest): Promise<ShopAnswer> {
    const { query } = request;
    const isJpeg = query.get('format') !== 'png';
    const bytes = await cached(`render ${query}`, async () => {
      const image = await load(query.get('src'), request);
      // The defaults build on each other: a frame without a size takes the image's, and a photo
      // box without one takes the frame's.
      const [w, h] = [numberOf(query, 'w', image.width), numberOf(query, 'h', image.height)];
      const [pw, ph] = [numberOf(query, 'pw', w), numberOf(query, 'ph', h)];
      if (w <= 0 || h <= 0 || pw <= 0 || ph <= 0) throw badRequest('A picture needs a size');
      const rate = Math.min(numberOf(query, 'scale_rate', 3), LARGEST / Math.max(w, h));
      // A quarter turn swaps the sides of the canvas: a frame of 60 by 40 at rate 3 becomes 120 by
      // 180. Other angles keep the canvas as it is, and corners that turn out of it are cut off.
      const turned = Math.abs(numberOf(query, 'rotate', 0)) % 180 === 90;
      const [width, height] = turned ? [h, w] : [w, h];
      const canvas = createCanvas(
        Math.max(1, Math.round(width * rate)),
        Math.max(1, Math.round(height * rate)),
      );
      const c = canvas.getContext('2d');
      c.imageSmoothingQuality = 'high';
      // JPEG has no transparency, so the ground must be painted before the photo.
      if (isJpeg) {
        c.fillStyle = '#ffffff';
        c.fillRect(0, 0, canvas.width, canvas.height);
      }
      // These steps work on the photo from the last to the first: the frame's middle moves to the
      // origin, is scaled and turned there, and then goes to the middle of the canvas. In another
      // order the frame would turn around a corner.
      c.translate(canvas.width / 2, canvas.height / 2);
      c.rotate((numberOf(query, 'rotate', 0) * Math.PI) / 180);
      c.scale(rate, rate);
      c.translate(-w / 2, -h / 2);
      // The picture keeps its shape and fills its box.
      const grown = Math.max(pw / image.width, ph / image.height);
      const [iw, ih] = [image.width * grown, image.height * grown];
      const [x, y] = [numberOf(query, 'px', 0), numberOf(query, 'py', 0)];
      // A square image in a box of 120 by 80 grows to 120 by 120 and starts 20 above the box.
      // Nothing clips it to the box, just the edge of the canvas.
      c.drawImage(image, x + (pw - iw) / 2, y + (ph - ih) / 2, iw, ih);
      return isJpeg ? canvas.encode('jpeg', 88) : canvas.encode('png');
    });
    return { bytes, type: isJpeg ? 'image/jpeg' : 'image/png', headers: HEADERS };
  }

  /** Whatever the picture covers shines in the foil; the rest stays empty. */
  async function drawFoil(request: ShopRequest): Promise<ShopAnswer> {
    const { query } = request;
    const bands = foilOf(query.get('texture') ?? '');
    if (!bands) throw badRequest('There is no such texture');
    const bytes = await cached(`foil ${query}`, async () => {
      const image = await load(query.get('object'), request);
      const canvas = createCanvas(image.width, image.height);
      const c = canvas.getContext('2d');
      c.drawImage(image, 0, 0);
      // From here on, paint stays only where the image already has some, and takes over its
      // transparency. The image must therefore be drawn first.
      c.globalCompositeOperation = 'source-in';
      const light = c.createLinearGradient(0, 0, image.width, image.height);
      // The bands spread evenly from corner to corner: five of them sit at 0, 0.25, 0.5, 0.75 and
      // 1. A foil needs at least two, since one would divide by zero.
      for (const [i, band] of bands.entries()) light.addColorStop(i / (bands.length - 1), band);
      c.fillStyle = light;
      c.fillRect(0, 0, image.width, image.height);
      return canvas.encode('png');
    });
    return { bytes, type: 'image/png', headers: HEADERS };
  }

  const text: Route = { method: 'GET', path: '/Draw/Canvas', handle: drawText };
  const picture: Route = { method: 'GET', path: '/render_image', handle: drawPicture };
  const drawn = createRouteTable([text, picture]);
  // The old `find` must be held before it is replaced, or the new one would call itself without
  // end. The foil route isn't in the added table, so foil isn't laid on foil.
  const findPicture = table.find;
  // Foil is laid on texts and crops, too.
  table.find = (method, path) => findPicture(method, path) ?? drawn.find(method, path);

  return [
    text,
    picture,
    { method: 'POST', path: '/Draw/Canvas', handle: postText },
    { method: 'GET', path: '/preview/compose/texture', handle: drawFoil },
  ];
}
