import { createAction, createReducer } from '@reduxjs/toolkit';
import type { AppLanding, CatalogItem } from '../products/AppLanding';
import { productTypeFromContentName } from '../products/contentProductNames';
import type { ProductType } from '../products/ProductType';
import { defaultCreateContent } from './defaultCreateContent';
import { mergeKnownFields } from './mergeKnownFields';

export interface ContentVoucher {
  /** Percent. */
  discount: number;
  name?: string;
  code: string;
  /** As it is shown. */
  expirationDate?: string;
  title?: string;
}

export interface CreateRowItem {
  /** One of the content product names. */
  name: string;
  title?: string;
  subTitle?: string;
  badgeText?: string;
  badgeColor?: string;
  imageUrl?: string;
  referenceAppLanding?: AppLanding | null;
  referenceDeepLink?: { name?: string; link: string; [field: string]: unknown } | null;
  productDetails?: Record<string, unknown> | null;
  voucher?: ContentVoucher | null;
  /** For members. */
  plusVoucher?: ContentVoucher | null;
  [field: string]: unknown;
}

/** Its tiles are read with `flattenRowItems`: the shop sends empty entries, too. */
export interface CreateRow {
  name?: string;
  items?: (CreateRowItem | null)[] | null;
  [field: string]: unknown;
}

export interface CreatePromotion {
  name?: string;
  text?: string;
  voucher?: ContentVoucher | null;
  bannerUrl?: string;
  fontStyle?: {
    color?: string | null;
    size?: number | null;
    colorHighlited?: string | null;
    sizeHighlited?: number | null;
    colorVoucher?: string | null;
  } | null;
  /** An app link or a web address. */
  referenceUrl?: string | null;
  [field: string]: unknown;
}

export interface ContentfulCreateState {
  rows: CreateRow[];
  promotions: CreatePromotion[];
  /** When the shop last answered; 0 for the content that ships with the app. */
  updatedAt: number;
}

export const flattenRowItems = (rows: readonly (CreateRow | null)[] | null | undefined) =>
  (rows ?? []).flatMap((row) => row?.items ?? []).filter((item) => item != null);

export const defaultState: ContentfulCreateState = { ...defaultCreateContent, updatedAt: 0 };

/** For who has just come from the shop of another country: what they know is gone, and more than that comes. */
export const awaitedContent: ContentfulCreateState = { rows: [], promotions: [], updatedAt: 0 };

export const setData = createAction<Partial<ContentfulCreateState>>(
  'contentfulCreateState/SET_DATA',
);
/** Replaces the catalog items of the same name, in whichever landing they are. */
export const setItem = createAction<CatalogItem>('contentfulCreateState/SET_ITEM');

export const contentfulCreateReducer = createReducer(defaultState, (builder) =>
  builder.addCase(setData, mergeKnownFields).addCase(setItem, (state, { payload }) => {
    if (!payload.name) return;
    for (const { referenceAppLanding } of flattenRowItems(state.rows)) {
      for (const { catalog } of referenceAppLanding?.contentItems ?? []) {
        if (!catalog?.items) continue;
        for (const [index, { name }] of catalog.items.entries()) {
          if (name === payload.name) catalog.items[index] = payload;
        }
      }
    }
  }),
);

/** The first tile whose name stands for the product family. */
export const getContentfulCreateRowWithProductType = (
  productType: ProductType,
  { rows }: Pick<ContentfulCreateState, 'rows'>,
) =>
  flattenRowItems(rows).find(
    ({ name }) => productTypeFromContentName((name ?? '').trim()) === productType,
  );
