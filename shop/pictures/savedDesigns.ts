/*
 * Shows designs that customers have saved, and lists the addresses under which their previews are
 * found. The listing handlers need a signed-in customer and look a design up among that customer's
 * own; they draw nothing and just build addresses. The picture itself is drawn when such an
 * address is opened, and there the encrypted id in the path is all it takes. Options travel from
 * the lists to the drawing as query parameters: `in`, `back` and `product`.
 */
import { createHash } from 'node:crypto';
import { createCanvas } from '@napi-rs/canvas';
import { findDesign as findTemplate, startingDesign } from '../catalogue/designs/designs.ts';
import { findProduct } from '../catalogue/products.ts';
import { type DesignRow, findDesign, PAGES } from '../designs/designs.ts';
import { photosOfDesign } from '../designs/photos.ts';
import {
  type SpreadDocument,
  showFront,
  showPhotosInPages,
  showPhotosInSpreads,
} from '../designs/showPhotos.ts';
import { soldWith } from '../designs/soldWith.ts';
import { optionalInteger, requiredList } from '../server/input.ts';
import {
  type Customer,
  type Route,
  type ShopAnswer,
  ShopError,
  type ShopRequest,
} from '../types.ts';
import { savedDesignAddress } from './addresses.ts';
import { withDays } from './calendarDays.ts';
import type { LoadPicture } from './createPictureLoader.ts';
import { drawSaved } from './drawing/drawSaved.ts';
import { type Place, presentFace } from './drawing/drawScene.ts';
import { layOnCloth } from './drawing/layOnCloth.ts';
import { cached } from './pictureCache.ts';
import { showTurntable, turntableAddress } from './turntable.ts';
import { widthOf } from './widthOf.ts';

/** A garment's back may have nothing on it. */
const blank = (width: number) => createCanvas(width, width);

/** The design with the photos that have arrived since it was saved. */
export function structureOf(
  { db, origin }: Pick<ShopRequest, 'db' | 'origin'>,
  design: DesignRow,
): unknown {
  const photos = photosOfDesign(db, design.customerDesignId);
  const saved = JSON.parse(design.structure);
  // The two formats keep their photos in different places, so each has its own way to fill them
  // in. Only spread documents go on to `showFront`, and they stay as they are when their product
  // is no longer found.
  if (design.format === PAGES) return showPhotosInPages(saved, photos, origin);
  const document = showPhotosInSpreads(saved as SpreadDocument, photos, origin);
  const product = findProduct(Number(JSON.parse(design.details).productId));
  return product ? showFront(document, product) : document;
}

const getSaved =
  (load: LoadPicture) =>
  async (request: ShopRequest): Promise<ShopAnswer> => {
    const { db, params, path, query, world } = request;
    const design = db
      .prepare('SELECT * FROM customerDesigns WHERE encryptedDesignId = ?')
      .get(params.design ?? '') as DesignRow | undefined;
    // A view is "scene" or a page number of up to three digits; with anything else `view` is
    // undefined and the answer is a 404.
    const [, view] = /^(scene|\d{1,3})\.jpg$/.exec(params.view ?? '') ?? [];
    const missing = new ShopError('PICTURE_NOT_FOUND', `There is no picture ${path}`, 404);
    if (!design || !view) throw missing;
    const width = widthOf(query, 640);
    const finish = Number(JSON.parse(design.details).spotFinishId);
    // Without `product` this looks up number 0, so that number must stay free in the catalogue.
    const frame = findProduct(Number(query.get('product')));
    // The template that a design began with may have another shape.
    const own = soldWith(design).product;
    const plain = own ? startingDesign(own) : findTemplate(design.encPublicDesignId ?? '');
    // The product asked for in the address comes first, then the one the design is sold as, and
    // last the template it began with.
    const template = frame ? startingDesign(frame) : plain;
    const isBack = query.has('back');
    // Photos may arrive after the design was saved.
    const structure = withDays(structureOf(request, design), design, request.origin);
    // The digest is taken after photos and days are filled in. A photo that arrives later changes
    // it, so the picture is drawn anew and the older one isn't found again.
    const digest = createHash('sha256').update(JSON.stringify(structure)).digest('base64url');
    // The whole query is part of the key, because `product`, `back` and `in` all change the
    // picture.
    const bytes = await cached(`saved ${world} ${digest} ${view} ${width} ${query}`, async () => {
      // In a scene the front is page 1 and the back is page 2.
      const page = view === 'scene' ? 1 + Number(isBack) : Number(view);
      const show = (address: string) => load(address, request);
      const drawn = await drawSaved(structure, page, width, show, finish);
      // `drawSaved` gives nothing for a page that isn't there. That is a 404, except for a back,
      // which is shown empty.
      const face = drawn ?? (isBack ? blank(width) : undefined);
      if (!face) throw missing;
      // Calendars, and designs without a template, are shown as the bare page even when a scene is
      // asked for.
      const isScene = view === 'scene' && template && !template.calendar;
      const place = (query.get('in') ?? undefined) as Place | undefined;
      const picture = isScene
        ? await presentFace(template, face, width, place)
        : layOnCloth(face, own);
      return picture.encode('jpeg', 86);
    });
    // The address stays the same when photos arrive later, so a browser may keep the picture for
    // just a minute, and shared caches not at all.
    return { bytes, type: 'image/jpeg', headers: { 'Cache-Control': 'private, max-age=60' } };
  };

const WALL_ART = [88, 89, 90, 130, 131, 132, 136, 137, 138, 173, 174];
const isMug = ({ productTypeId }: DesignRow) => [91, 92, 127].includes(productTypeId);

/**
 * The cast holds because the routes that use this ask for `access: 'customer'`. A design of
 * someone else is answered like one that doesn't exist.
 */
const ownDesign = ({ db, customer, body }: ShopRequest, field: string) =>
  findDesign(db, (customer as Customer).customerId, body[field]);

/** Pictures of the kinds that the shop can draw; models to turn around are none of them. */
function listPictures({ body, origin }: ShopRequest, design: DesignRow) {
  const scene = savedDesignAddress(origin, design, 'scene');
  // A kind that can't be drawn gives an empty list, which `flatMap` drops, so the answer may be
  // shorter than the question. The rest keep their order.
  return requiredList(body, 'previewTypes', 20).flatMap((type) => {
    // "preview_mug_left_side_medium" gives "left", which becomes "&in=left" on the scene's
    // address.
    const side = /^preview_mug_(left|center|right)(_side)?_medium$/.exec(String(type))?.[1];
    if (side) return { type, url: `${scene}&in=${side}` };
    if (/^(ar-viewer|3d-camera-viewer)$/.test(String(type)) && isMug(design))
      return { type, url: turntableAddress(origin, design) };
    return type === 'design_preview_default' || type === 'default' ? { type, url: scene } : [];
  });
}

/**
 * The values are added to the end of an address that already has a query, so each one is empty or
 * begins with `&`.
 */
const SCENES = {
  shirt: { 'editor/front': '', 'editor/back': '&back' },
  mug: { default: '', left: '&in=left', center: '&in=center', right: '&in=right' },
  wall: { default: '', noscene: '', 'living-room': '&in=room' },
  other: { default: '', noscene: '' },
};

function scenesOf(design: DesignRow) {
  if (isMug(design)) return SCENES.mug;
  if ([108, 109].includes(design.productTypeId)) return SCENES.shirt;
  return WALL_ART.includes(design.productTypeId) ? SCENES.wall : SCENES.other;
}

function listScenes(request: ShopRequest) {
  const design = ownDesign(request, 'designId');
  const product = optionalInteger(request.body, 'decorateWithProductId');
  // A product of 0 counts as none.
  const decorated = product ? `&product=${product}` : '';
  const url = savedDesignAddress(request.origin, design, 'scene') + decorated;
  const items = Object.entries(scenesOf(design)).map(([sceneType, more]) => ({
    sceneType,
    url: url + more,
  }));
  return { data: { items } };
}

/**
 * Spread into each customer route below; without the access the handlers would have no customer to
 * look up designs for.
 */
const own = { method: 'POST', access: 'customer' } as const;

export const createSavedDesignRoutes = (load: LoadPicture): Route[] => [
  { method: 'GET', path: '/s/turntable/:design', handle: showTurntable },
  { method: 'GET', path: '/s/designs/:design/:view', handle: getSaved(load) },
  {
    ...own,
    path: '/api/customer/design/preview/v1/get',
    handle: (request) => {
      const pictures = listPictures(request, ownDesign(request, 'customerDesignId'));
      // This answer calls the address `image`, where the other one calls it `url`.
      return { data: { previews: pictures.map(({ type, url }) => ({ type, image: url })) } };
    },
  },
  {
    ...own,
    path: '/api/customer/design/v3/get-preview-types',
    handle: (request) => ({
      data: { items: listPictures(request, ownDesign(request, 'designId')) },
    }),
  },
  { ...own, path: '/api/customer/design/v3/scene-previews', handle: listScenes },
];
