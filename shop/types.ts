import type { DatabaseSync } from 'node:sqlite';

/** What a handler gets of one request. */
export interface ShopRequest {
  method: string;
  /** Path without the leading "/be/fr" of a country and language. */
  path: string;
  /** Values of `:name` pieces of the route's path. */
  params: Record<string, string>;
  query: URLSearchParams;
  headers: Record<string, string | undefined>;
  /** Parsed JSON or form body; empty without one. */
  body: Record<string, unknown>;
  rawBody: Buffer;
  /** Country and language named by the path or by the `locale` query, e.g. "be", "fr-BE". */
  country: string;
  locale: string;
  /** Origin under which the caller reached this server, for addresses in answers. */
  origin: string;
  /** Where the shop reaches itself, whatever its caller calls it. */
  ownAddress: string;
  /** Whose bearer token came along; absent without a valid one. */
  customer?: Customer;
  /** The world's own data: journeys that run side by side never share it. */
  db: DatabaseSync;
  world: string;
  /** The world's own folder, for what is kept as files: letters, uploaded photos. */
  folder: string;
}

export interface Customer {
  customerId: number;
  /** 1 is a guest. */
  roleId: number;
  email: string;
  firstName: string;
  lastName: string;
}

/** Plain values become `{ data, requestId }`; throw a `ShopError` for the API's error record. */
export type ShopAnswer =
  /** `isLost`: all was done, but the answer never arrives. */
  | { data: unknown; headers?: Record<string, string>; isLost?: boolean }
  | { json: unknown; status?: number; headers?: Record<string, string> }
  | { bytes: Uint8Array; type: string; headers?: Record<string, string>; status?: number };

export interface Route {
  method: 'GET' | 'POST' | 'HEAD' | 'PUT' | 'DELETE';
  /** "/api/product/v1/price/list", "/do/:previewId/:view"; "/a/*" takes every path below "/a/". */
  path: string;
  /** `customer`: refused with NOT_LOGGED_IN unless a valid access token came along. */
  access?: 'open' | 'customer';
  /** Largest body that is read; 10 MB without one. */
  maxBodyBytes?: number;
  handle: (request: ShopRequest) => ShopAnswer | Promise<ShopAnswer>;
}

/**
 * A public design as basket, favourites, drafts and proposals speak of it. The catalogue makes it:
 * `summarizeDesign(encPublicDesignId, request)` in `catalogue/summarizeDesign.ts`, undefined for a
 * design that it doesn't have. Its `encPublicDesignId` is also its SKU.
 */
export interface DesignSummary {
  encPublicDesignId: string;
  designId: number;
  categoryId: number;
  productId: number;
  productUid: string;
  productTypeId: number;
  /** In the customer's language, like `description`. */
  name: string;
  description: string;
  /** Whole addresses of pictures on this server. */
  previewUrl: string;
  thumbnailUrl: string;
  orientationId: number;
  foldingType: string;
}

/** One subject of the shop: a folder with its routes and what it keeps. */
export interface Topic {
  routes: Route[];
  /** `CREATE TABLE IF NOT EXISTS …`, run whenever a world is opened. */
  tables?: string;
}

/** For routes that only customers may ask. */
export const customerIdOf = ({ customer }: ShopRequest) => (customer as Customer).customerId;

/** Refuses a request with the API's error record; nothing may have been changed before. */
export class ShopError extends Error {
  readonly code: string;
  readonly status: number;
  readonly details: { reference: string; message: string }[];

  constructor(
    code: string,
    message: string,
    status = 200,
    details: { reference: string; message: string }[] = [],
  ) {
    super(message);
    this.code = code;
    this.status = status;
    this.details = details;
  }
}
