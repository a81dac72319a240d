/*
 * Turns a request body into the `DesignContent` that is saved, after checking its shape.
 * `readPages` and `readSpreads` each check their own format and then share `contentOf`, which
 * keeps the structure as sent and gathers the remaining fields as details. A refused body throws
 * before there is any content to store.
 */
import { createHash } from 'node:crypto';
import {
  badField,
  optionalRecord,
  optionalText,
  requiredInteger,
  requiredList,
} from '../server/input.ts';
import { ShopError, type ShopRequest } from '../types.ts';
import { type DesignContent, PAGES, SPREADS } from './designs.ts';
import type { Page } from './showPhotos.ts';

type Body = ShopRequest['body'];

/** Fields that are kept elsewhere than beside the structure, or that only concern the request. */
const NOT_DETAILS = new Set([
  'clientInfo',
  'contentHash',
  'customerDesignId',
  'encPublicDesignId',
  'isDesignCompleted',
  'productTypeId',
  'structure',
]);

const contentOf = (body: Body, format: number, productTypeId: number): DesignContent => ({
  format,
  encPublicDesignId: optionalText(body, 'encPublicDesignId'),
  productTypeId,
  isComplete: body.isDesignCompleted === true,
  structure: body.structure,
  details: Object.fromEntries(Object.entries(body).filter(([name]) => !NOT_DETAILS.has(name))),
});

const isRecord = (value: unknown) =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Pages by their numbers; folded cards send a list of two. */
export function readPages(body: Body): DesignContent {
  // Entries of a list have the keys '0' and '1', so folded cards pass the same test as a record; a
  // missing structure gives no entries and is refused.
  const pages = Object.entries(body.structure ?? {});
  const isPage = ([key, page]: [string, Page | null]) =>
    /^\d+$/.test(key) && isRecord(page) && Object.values(page?.elements ?? {}).every(isRecord);
  if (pages.length === 0 || !pages.every(isPage)) {
    throw badField('structure', 'must hold pages by their numbers');
  }
  return contentOf(body, PAGES, requiredInteger(body, 'productTypeId', 1));
}

export function readSpreads(body: Body): DesignContent {
  const structure = optionalRecord(body, 'structure') ?? {};
  const spreads = requiredList(structure, 'spreads');
  if (spreads.length === 0 || !spreads.every(isRecord)) {
    throw badField('structure', 'must have spreads');
  }
  const hash = optionalText(body, 'contentHash');
  // The hash is compared only if one was sent. It covers the parsed structure written again by
  // `JSON.stringify`, so a client must hash that compact form, keys in the same order.
  if (hash && hash !== createHash('md5').update(JSON.stringify(structure)).digest('hex')) {
    throw new ShopError('INVALID_CONTENT_HASH', 'The structure is not the one that was hashed');
  }
  // Here the type stands inside the structure, not beside it as for pages.
  return contentOf(body, SPREADS, requiredInteger(structure, 'productTypeId', 1));
}
