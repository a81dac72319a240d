import { createHash } from 'node:crypto';
import { type Canvas, createCanvas } from '@napi-rs/canvas';
import { findDesign as findTemplate, startingDesign } from '../catalogue/designs/designs.ts';
import { findProduct } from '../catalogue/products.ts';
import { type DesignRow, findDesign, PAGES } from '../designs/designs.ts';
import { photosOfDesign } from '../designs/photos.ts';
import {
  type SpreadDocument,
  showPhotosInPages,
  showPhotosInSpreads,
} from '../designs/showPhotos.ts';
import { optionalInteger, requiredList } from '../server/input.ts';
import {
  type Customer,
  type Route,
  type ShopAnswer,
  ShopError,
  type ShopRequest,
} from '../types.ts';
import { savedDesignAddress } from './addresses.ts';
import type { LoadPicture } from './createPictureLoader.ts';
import { drawSaved } from './drawing/drawSaved.ts';
import { presentFace } from './drawing/drawScene.ts';
import { cached } from './pictureCache.ts';
import { widthOf } from './widthOf.ts';

/** What is printed on a mug goes all around it: its sides are thirds of the picture. */
const SIDES: Record<string, number> = { left: 0, center: 1, right: 2 };

function cutSide(picture: Canvas, side: number): Canvas {
  const canvas = createCanvas(Math.round(picture.width / 3), picture.height);
  canvas.getContext('2d').drawImage(picture, -side * canvas.width, 0);
  return canvas;
}

function structureOf({ db, origin }: ShopRequest, design: DesignRow): unknown {
  const photos = photosOfDesign(db, design.customerDesignId);
  const saved = JSON.parse(design.structure);
  return design.format === PAGES
    ? showPhotosInPages(saved, photos)
    : showPhotosInSpreads(saved as SpreadDocument, photos, origin);
}

const getSaved =
  (load: LoadPicture) =>
  async (request: ShopRequest): Promise<ShopAnswer> => {
    const { db, params, path, query, world } = request;
    const design = db
      .prepare('SELECT * FROM customerDesigns WHERE encryptedDesignId = ?')
      .get(params.design ?? '') as DesignRow | undefined;
    const [, view] = /^(scene|\d{1,3})\.jpg$/.exec(params.view ?? '') ?? [];
    const missing = new ShopError('PICTURE_NOT_FOUND', `There is no picture ${path}`, 404);
    if (!design || !view) throw missing;
    const width = widthOf(query, 640);
    const finish = Number(JSON.parse(design.details).spotFinishId);
    const product = findProduct(Number(query.get('product')));
    const template = product
      ? startingDesign(product)
      : findTemplate(design.encPublicDesignId ?? '');
    const side = SIDES[query.get('side') ?? ''];
    // Photos may arrive after the design was saved.
    const structure = structureOf(request, design);
    const digest = createHash('sha256').update(JSON.stringify(structure)).digest('base64url');
    const bytes = await cached(`saved ${world} ${digest} ${view} ${width} ${query}`, async () => {
      const page = view === 'scene' ? 1 : Number(view);
      const show = (address: string) => load(address, request);
      const face = await drawSaved(structure, page, width, show, finish);
      if (!face) throw missing;
      const isScene = view === 'scene' && template && !template.calendar;
      const picture = isScene ? await presentFace(template, face, width) : face;
      return (side === undefined ? picture : cutSide(picture, side)).encode('jpeg', 86);
    });
    return { bytes, type: 'image/jpeg', headers: { 'Cache-Control': 'private, max-age=60' } };
  };

const ownDesign = ({ db, customer, body }: ShopRequest, field: string) =>
  findDesign(db, (customer as Customer).customerId, body[field]);

/** Pictures of the kinds that the shop can draw; models to turn around are none of them. */
function listPictures(request: ShopRequest, design: DesignRow) {
  return requiredList(request.body, 'previewTypes', 20).flatMap((type) => {
    const side = /^preview_mug_(left|center|right)(_side)?_medium$/.exec(String(type))?.[1];
    if (side) return { type, url: `${savedDesignAddress(request.origin, design)}&side=${side}` };
    const isScene = type === 'design_preview_default' || type === 'default';
    return isScene ? { type, url: savedDesignAddress(request.origin, design, 'scene') } : [];
  });
}

function listScenes(request: ShopRequest) {
  const design = ownDesign(request, 'designId');
  const product = optionalInteger(request.body, 'decorateWithProductId');
  const decorated = product ? `&product=${product}` : '';
  const url = savedDesignAddress(request.origin, design, 'scene') + decorated;
  const items = ['default', 'noscene'].map((sceneType) => ({ sceneType, url }));
  return { data: { items } };
}

const own = { method: 'POST', access: 'customer' } as const;

export const createSavedDesignRoutes = (load: LoadPicture): Route[] => [
  { method: 'GET', path: '/s/designs/:design/:view', handle: getSaved(load) },
  {
    ...own,
    path: '/api/customer/design/preview/v1/get',
    handle: (request) => {
      const pictures = listPictures(request, ownDesign(request, 'customerDesignId'));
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
