import { pictureOfBackground } from '../catalogue/backgrounds.ts';
import { pictureOfClipArt } from '../clipArts/routes.ts';
import { type PhotoRow, previewOf } from './photos.ts';

type Fields = Record<string, unknown>;

/** By the shop's own id, or by the name that the phone gave the photo. */
function finder(photos: PhotoRow[]) {
  const byId = new Map(photos.map((photo) => [photo.photoId, photo]));
  const byName = new Map(photos.map((photo) => [photo.sourcePictureId, photo]));
  return (name: unknown, id?: unknown) => byId.get(Number(id)) ?? byName.get(String(name));
}

/** The part of a photo that fills a frame of this size, from its middle. */
function fill(frameWidth: unknown, frameHeight: unknown, photo: PhotoRow) {
  const [w, h] = [Number(frameWidth), Number(frameHeight)];
  const scale = Math.max(w / photo.width, h / photo.height);
  const [pw, ph] = [photo.width * scale, photo.height * scale];
  return { px: (w - pw) / 2, py: (h - ph) / 2, pw, ph, pr: 0 };
}

export type Page = { elements?: Record<string, Fields> };

export function mapPages(structure: unknown, change: (element: Fields) => Fields): unknown {
  const changePage = (page: Page): Page => ({
    ...page,
    elements: Object.fromEntries(
      Object.entries(page.elements ?? {}).map(([name, element]) => [name, change(element)]),
    ),
  });
  // Folded cards are a list of two pages, all others a record.
  if (Array.isArray(structure)) return structure.map(changePage);
  const pages = Object.entries(structure as Record<string, Page>);
  return Object.fromEntries(pages.map(([key, page]) => [key, changePage(page)]));
}

export interface SpreadDocument {
  spreads: {
    pages?: { width?: number; groups?: { media?: Fields[]; content?: object[] } }[];
  }[];
}

export function mapSpreads(document: SpreadDocument, change: (element: Fields) => Fields) {
  return {
    ...document,
    spreads: document.spreads.map((spread) => ({
      ...spread,
      pages: spread.pages?.map((page) =>
        page.groups?.media
          ? { ...page, groups: { ...page.groups, media: page.groups.media.map(change) } }
          : page,
      ),
    })),
  };
}

const inPage = (element: Fields, photo: PhotoRow): Fields => {
  const { is: _, ...rest } = element;
  const { photoId: id, width, height } = photo;
  return { ...rest, v: previewOf(photo), pid: id, cpi: id, spw: width, sph: height, iu: true };
};

const inSpread = (element: Fields, photo: PhotoRow, origin: string): Fields => ({
  ...element,
  url: new URL(previewOf(photo), origin).href,
  imageId: element.imageId ?? photo.photoId,
  sample: false,
});

/**
 * A design is saved while its photos are still on their way, and then knows them only as the phone
 * does. What has arrived since is put in, so that the design looks the same on every phone.
 */
export function showPhotosInPages(structure: unknown, photos: PhotoRow[], origin: string): unknown {
  const find = finder(photos);
  return mapPages(structure, (element) => {
    const id = element.cpi ?? element.pid;
    // Its id can also be a photo's.
    const paper = element.ib && element.v === 'dummy' && pictureOfBackground(id, origin);
    if (paper) return { ...element, v: paper };
    const photo = element.t === 'image' && find(element.spi, id);
    if (!photo) return element;
    // One that was on its way comes without a place, and the apps then fill the frame with it.
    return { ...inPage(element, photo), ...(!element.pw && fill(element.w, element.h, photo)) };
  });
}

export function showPhotosInSpreads(document: SpreadDocument, photos: PhotoRow[], origin: string) {
  const find = finder(photos);
  return mapSpreads(document, (element) => {
    if (element.url !== 'dummy') return element;
    if (element.type === 'addon') {
      return { ...element, url: pictureOfClipArt(Number(element.addonId), origin) ?? element.url };
    }
    const photo = find(element.imageId);
    return photo ? inSpread(element, photo, origin) : element;
  });
}

type Print = { width: number; height: number; bleed: number; foldedArea: number };

/** Of a print that an app has laid out itself, the document doesn't tell what is seen from ahead. */
export function showFront(document: SpreadDocument, { width, height, ...edges }: Print) {
  const edge = edges.bleed + edges.foldedArea;
  const front = { name: 'Content Front', type: 'area', x: edge, y: edge, width, height };
  const isSheet = (page: { width?: number }) => Math.abs(Number(page.width) - width - 2 * edge) < 1;
  return {
    ...document,
    spreads: document.spreads.map((spread) => ({
      ...spread,
      pages: spread.pages?.map((page) =>
        page.groups?.content || !isSheet(page)
          ? page
          : { ...page, groups: { ...page.groups, content: [front] } },
      ),
    })),
  };
}

/** Apps save lines that much farther apart than they show them, and the print closes them up again. */
export const LINE_ALLOWANCE = 0.25;

const asSaved = ({ extra, ...element }: Fields): Fields => {
  const { lineHeight } = extra as Fields;
  return {
    ...element,
    extra: { ...(extra as Fields), lineHeight: Number(lineHeight) + LINE_ALLOWANCE },
  };
};

/** Puts the customer's photos in place of a template's samples, from the given one on. */
export function replaceSamples(photos: PhotoRow[], first: number, origin: string) {
  let next = first;
  const take = () => photos[next++ % photos.length];
  return {
    inPages: (structure: unknown) =>
      mapPages(structure, (element) => {
        const photo = element.is ? take() : undefined;
        if (!photo) return element;
        return { ...inPage(element, photo), ...fill(element.w, element.h, photo) };
      }),
    inSpreads: (document: SpreadDocument) =>
      mapSpreads(document, (element) => {
        if (element.type === 'text') return asSaved(element);
        const photo = element.sample ? take() : undefined;
        if (!photo) return element;
        const place = fill(element.width, element.height, photo);
        return { ...inSpread({ ...element, imageId: undefined }, photo, origin), ...place };
      }),
  };
}
